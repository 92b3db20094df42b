/*
 * Seeds the recall announcements and each customer's case in them. A case is worked out from a
 * short seed: the statuses it went through decide its current status, whether the boxes have
 * arrived and whether there is a refund, while the boxes returned decide whether there is a
 * parcel. The refund refers to an order, so the orders must be there before the cases are built.
 */
import dayjs from 'dayjs'
import { longId, records } from '../records'
import { daysAgo, inDays } from '../times'
import { customerNamed } from './customers'
import { goodsNamed } from './goods'
import { orders } from './orders'

export const RecallStatus = { unanswered: -1, saved: 0, sent: 1, received: 2, finished: 100 } as const
export type RecallStatus = (typeof RecallStatus)[keyof typeof RecallStatus]

export interface Announcement {
  id: string
  goodsId: string
  name: string
  /** Markup; without it the announcement is a PDF file. */
  text?: string
  endTime: string
}

export interface RecalledBatch {
  batchNo: string
  ableReturnQuantity: number
  /**
   * Null until the customer has said how many he returns; 0 is an answer too.
   */
  quantity: number | null
  /**
   * Null until the boxes have arrived.
   */
  actualQuantity: number | null
}

/** One customer's part in a recall. He has one for each announcement. */
export interface RecallCase {
  id: string
  announcementId: string
  customerId: string
  status: RecallStatus
  batches: RecalledBatch[]
  courier: { logisticsName: string; logisticsNo: string; logisticsNoUrl: string } | null
  /** When it came into each status. */
  history: { orderStatus: RecallStatus; createTime: string }[]
  refunds: { orderNo: string; refundAmount: number; refundAccountType: number }[]
}

const textAbout = (goods: string) =>
  `<p>各位客户：</p><p>因部分批次的<strong>${goods}</strong>包装标签印刷有误，现主动召回。请立即停止销售，并在截止时间前寄回，运费到付。</p>`

/**
 * The ids follow the place in this list, and the seeds below name an announcement by that place,
 * counted from 1. The last one ended two days ago.
 */
export const announcements = records(() =>
  ([['感冒灵颗粒', 14, true], ['藿香正气水', 30, false], ['六味地黄丸', -2, true]] as const).map(([goods, daysLeft, isText], place): Announcement => ({
    id: longId(97, place + 1),
    goodsId: goodsNamed(goods).id,
    name: `${goods}召回公告`,
    text: isText ? textAbout(goods) : undefined,
    endTime: `${inDays(daysLeft)} 23:59:59`,
  })),
)

const { unanswered, saved, sent, received, finished } = RecallStatus

/** The statuses that it went through, and for each batch the boxes that he holds and those that he returns. */
const seeds: [customer: string, announcement: number, history: RecallStatus[], batches: [held: number, returned?: number][]][] = [
  ['康宁诊所', 1, [], [[12], [8]]],
  ['益民大药房', 2, [], Array.from({ length: 18 }, (_, place) => [5 + place])],
  ['惠民诊所', 3, [], [[20]]],
  ['绿洲诊所', 1, [saved], [[12, 3], [8]]],
  ['康宁诊所', 2, [saved, sent], [[30, 24]]],
  ['益民大药房', 1, [sent, received], [[10, 10], [20, 6]]],
  ['百姓缘大药房（学院路店）', 1, [sent, received, finished], [[4, 4]]],
  ['和平里中医诊所', 3, [sent, finished], [[10, 0]]],
]

/**
 * The status is the last one in the history. It falls back to unanswered with ?? because saved is
 * 0 and must not count as missing. The steps lie three days apart, the first nine days ago. A
 * batch number joins year and month eight months back, announcement and place: in March 2026 the
 * first batch of announcement 1 is 2507101.
 */
export const recallCases = records(() =>
  seeds.map(([name, number, history, batches], place): RecallCase => {
    const announcement = announcements.current[number - 1]!
    const customerId = customerNamed(name).id
    // A batch without an answer counts as 0. With no boxes in all there is no courier either.
    const boxes = batches.reduce((sum, [, returned = 0]) => sum + returned, 0)
    // Looks at the whole history and not at the status: a finished case has a refund if it passed
    // through received, and none if it went there straight from sent.
    const isReceived = history.includes(received)
    // The one added last, whatever its status. Every seeded customer needs an order, even where no
    // refund follows, because the next line reads its lines.
    const order = orders.current.filter(order => order.customerId === customerId).at(-1)!
    // Falls back to 12 where that order doesn't contain the recalled goods; 10 and 6 boxes would
    // then refund 192.
    const price = order.lines.find(line => line.commodityId === announcement.goodsId)?.actualPrice ?? 12
    return {
      id: longId(98, place + 1),
      announcementId: announcement.id,
      customerId,
      status: history.at(-1) ?? unanswered,
      batches: batches.map(([held, returned = null], at) => ({
        batchNo: `${dayjs().subtract(8, 'month').format('YYMM')}${number}${String(at + 1).padStart(2, '0')}`,
        ableReturnQuantity: held,
        quantity: returned,
        actualQuantity: isReceived ? returned : null,
      })),
      courier: boxes ? { logisticsName: '顺丰速运', logisticsNo: `SF150000000000${place}`, logisticsNoUrl: '/parcel-photos/2.svg' } : null,
      history: history.map((orderStatus, at) => ({ orderStatus, createTime: daysAgo(9 - 3 * at) })),
      refunds: isReceived ? [{ orderNo: order.orderNo, refundAmount: Math.round(price * boxes * 100) / 100, refundAccountType: 1 }] : [],
    }
  }),
)
