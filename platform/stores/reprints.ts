/*
 * Keeps the salesmen's requests for reprinted bills and the mail orders that send the reprints
 * out. A request or mail order that starts unpaid registers a bill with `addBill`, and the
 * callbacks given there move its status on once money arrives. A mail order refers to its reprints
 * by id and sets their status, so they must be filed before it. The seeds at the end go through
 * the same two functions as later requests do, and so leave the same bills and statuses behind.
 */
import dayjs from 'dayjs'
import { summaryOf } from '../delivery/outboundBill'
import { orderId } from '../orders/seeds'
import { longId, records } from '../records'
import { Refusal } from '../service'
import { TIME } from '../times'
import { addresses, type Address } from './addresses'
import { addBill, PaidBy, PayType } from './bills'
import { needOrder } from './orders'
import { salesmanNamed, type Salesman } from './salesmen'

/**
 * Not stored on a request: `typeOf` derives it from whether there is a `repricing`.
 */
export const ReprintType = { bill: 1, billAndInvoice: 2 } as const
/**
 * `statusNames` is keyed by these numbers, so a status added here needs its text there, or `rowOf`
 * shows none.
 */
export const ReprintStatus = { unpaid: 1, pending: 2, approved: 4, refused: 8, handled: 16, cancelled: 32 } as const
const statusNames: Record<number, string> = { 1: '待支付', 2: '待审核', 4: '审核通过', 8: '审核拒绝', 16: '已处理', 32: '已取消' }

export const MailStatus = { unpaid: 1, paid: 2, sent: 3, cancelled: 20, refused: 21 } as const
export const mailStatusNames: Record<number, string> = { 1: '待支付', 2: '待邮寄', 3: '已邮寄', 20: '已取消', 21: '审核拒绝' }

/** What a bill with invoice is made out again for. */
export interface Repricing {
  replenishPrintMode: number
  invoiceType: number
  diffAmount: number
  payee: Record<string, string>
  items: { erpDeliveryRowIndex: number; price: number; buyCount: number; total: number }[]
}

export interface Reprint {
  id: string
  orderId: string
  salesmanId: string
  applyTime: string
  status: number
  /** Absent for the bill alone. */
  repricing?: Repricing
  /** The difference and the service charge; of a bill alone, the postage where it is paid at once. */
  amount: number
  /**
   * Undefined until one of the callbacks in `addReprint` sets it.
   */
  paidBy?: PaidBy
  reason?: string
}

export interface MailOrder {
  id: string
  salesmanId: string
  createTime: string
  status: number
  /**
   * Each must name a filed reprint, since `reprintsIn` takes it for granted that the lookup
   * succeeds.
   */
  reprintIds: string[]
  to: Pick<Address, 'receivingMan' | 'phone' | 'areaName' | 'address'>
  postage: number
  logisticsNo?: string
  reason?: string
}

/** Both the newest first. */
export const reprints = records((): Reprint[] => [])
export const mailOrders = records((): MailOrder[] => [])

/**
 * Starts above the numbers that the seeds pass in themselves (1 to 8, 21 and 22), so the first id
 * handed out at run time is number 101.
 */
let handedOut = 100
export const uniqueId = (number = ++handedOut) => longId(91, number)

/** One that is paid waits for its review. */
export function addReprint(reprint: Reprint) {
  reprints.current.unshift(reprint)
  if (reprint.status !== ReprintStatus.unpaid) return
  addBill({
    payType: PayType.reprint,
    id: reprint.id,
    amount: reprint.amount,
    // A transfer only notes the way of payment; the request stays unpaid until `onPayment` comes.
    onTransfer: () => (reprint.paidBy = PaidBy.transfer),
    onPayment: ({ paidBy }) => Object.assign(reprint, { paidBy, status: ReprintStatus.pending }),
  })
}

/** What is in an envelope can't go into another. */
export function addMailOrder(mail: MailOrder) {
  mailOrders.current.unshift(mail)
  // This happens before the postage is paid, so reprints in an unpaid envelope count as handled
  // already.
  setStatusOf(mail, ReprintStatus.handled)
  if (mail.status === MailStatus.unpaid) {
    addBill({ payType: PayType.postage, id: mail.id, amount: mail.postage, onPayment: () => (mail.status = MailStatus.paid) })
  }
}

export const reprintsIn = ({ reprintIds }: MailOrder) => reprintIds.map(id => reprints.current.find(reprint => reprint.id === id)!)
export const setStatusOf = (mail: MailOrder, status: number) => reprintsIn(mail).forEach(reprint => (reprint.status = status))

/** For a request that names one of his own. */
export function needOwn<R extends Reprint | MailOrder>(all: { current: R[] }, user: Salesman, id: unknown): R {
  // Somebody else's record is refused just like an unknown id, so the answer doesn't tell that it
  // exists.
  const found = all.current.find(record => record.id === id && record.salesmanId === user.id)
  if (!found) throw new Refusal('申请不存在')
  return found
}

export const typeOf = ({ repricing }: Reprint) => (repricing ? ReprintType.billAndInvoice : ReprintType.bill)
/**
 * A repriced request that is still unpaid or pending has no invoice yet, nor has a refused or
 * cancelled one.
 */
export const isInvoiced = ({ repricing, status }: Reprint) => !!repricing && (status === ReprintStatus.approved || status === ReprintStatus.handled)

/**
 * The order's summary is spread first, so that the reprint's own id, status and the like win over
 * fields of the same name. `hasLogistics` needs a mail order that holds this reprint and has its
 * `logisticsNo`.
 */
export const rowOf = (reprint: Reprint) => ({
  ...summaryOf(needOrder(reprint.orderId)),
  id: reprint.id,
  orderId: reprint.orderId,
  applyTime: reprint.applyTime,
  status: reprint.status,
  statusTxt: statusNames[reprint.status],
  type: typeOf(reprint),
  payType: reprint.paidBy,
  paidAmount: reprint.amount,
  hasInvoice: isInvoiced(reprint),
  hasLogistics: mailOrders.current.some(mail => mail.logisticsNo && mail.reprintIds.includes(reprint.id)),
  reason: reprint.reason,
  isReadOnly: false,
})

// Run for its effect on the two lists; it returns nothing. The seeds go from the oldest, 90 hours
// ago, to the newest, 20 hours ago, because `addReprint` puts each one in front.
records(() => {
  const salesmanId = salesmanNamed('李晓梅').id
  // Within the month, which is what their list begins with.
  const ago = (hours: number) => dayjs(Math.max(+dayjs().subtract(hours, 'hour'), +dayjs().startOf('month'))).format(TIME)
  const payee = {
    payee: '王志明', bankAccount: '6222021202000008812', bankName: '中国工商银行杭州文三路支行',
    backCardId: '102331002061', payeeIdCard: '330106198503120018', payeePhone: '13900000001',
  }
  // The amount is the difference of 100 and a service charge of 5; below it is 50 and 5.
  const whole = { amount: 105, repricing: { replenishPrintMode: 1, invoiceType: 1, diffAmount: 100, payee, items: [] } }
  const items = [{ erpDeliveryRowIndex: 0, price: 11, buyCount: 50, total: 50 }]
  const byPrice = { amount: 55, repricing: { replenishPrintMode: 2, invoiceType: 2, diffAmount: 50, payee, items } }
  const { unpaid, pending, approved, refused, cancelled } = ReprintStatus

  const seeds: [order: number, status: number, particulars?: Partial<Reprint>][] = [
    [9, approved], [8, approved], [32, cancelled, whole], [30, refused, { reason: '该订单的出库单已随货补发' }],
    [4, approved], [29, approved, byPrice], [28, pending], [10, unpaid, whole],
  ]
  seeds.forEach(([order, status, particulars], place) =>
    addReprint({ id: uniqueId(place + 1), orderId: orderId(order), salesmanId, applyTime: ago(90 - place * 10), status, amount: 0, ...particulars }),
  )

  const mail = { salesmanId, to: { ...addresses.current[0]! }, postage: 8 }
  // Turns the first seed from approved to handled. The next one does so with the second seed, and
  // also files a bill for its postage of 8.
  addMailOrder({ ...mail, id: uniqueId(21), createTime: ago(70), status: MailStatus.sent, reprintIds: [uniqueId(1)], logisticsNo: 'SF1400000000861' })
  addMailOrder({ ...mail, id: uniqueId(22), createTime: ago(5), status: MailStatus.unpaid, reprintIds: [uniqueId(2)] })
})
