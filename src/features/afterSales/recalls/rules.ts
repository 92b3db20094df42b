import type { Check } from '@/core/feedback/checks'
import { _DateBiJiao } from '@/core/values/dates'
import { RecallOrderStatus, type Courier, type RecallBatch, type RecallRecord, type StatusInfo } from './records'

const { unanswered, saved, sent, received, finished } = RecallOrderStatus

export const WAYBILL_LENGTH = 20

/** Without a deadline that can be read, it never is. */
export const isExpired = ({ endTime }: Pick<RecallRecord, 'endTime'>, now: Date) => !!endTime && _DateBiJiao(now, endTime)

/** Why a card of this tab leads to no return, now that its case has been read again. */
export function reasonAgainstReturn(tab: number, orderStatus: number): string | undefined {
  if (tab === orderStatus) return
  if (tab !== unanswered) return '数据已发生变更，请刷下拉新'
  if (orderStatus === saved) return '该产品有一条待提交数据，请前往“待提交”界面提交申请！'
  if (orderStatus === sent) return '该产品有一条未签收数据，请签收后再提交申请！'
  return '数据加载失效，请刷新页面重试！'
}

/** What the quantities say. An answer of nothing but zeros and empties ends the case for good. */
export function answerIn(batches: RecallBatch[]): 'none' | 'nothingGoesBack' | 'goodsGoBack' {
  if (batches.every(({ quantity }) => (quantity ?? '') === '')) return 'none'
  return batches.some(({ quantity }) => Number(quantity)) ? 'goodsGoBack' : 'nothingGoesBack'
}

export const lettersAndDigits = (text: string) => text.replace(/[^A-Za-z\d]/g, '')
export const waybillIn = (scanned: string) => lettersAndDigits(scanned).slice(0, WAYBILL_LENGTH)

export const courierChecks = ({ logisticsName, logisticsNo, logisticsNoUrl }: Courier): Check[] => [
  [logisticsName, '请填写快递公司'],
  [logisticsNo, '请填写快递单号'],
  [logisticsNoUrl, '请上传快递面单'],
]

/** The steps of a case, each with the time at which it was taken, and the one that it has come to. If nothing went back, there are only two. */
export function progressOf(statusInfos: StatusInfo[]) {
  const entry = (status: number) => statusInfos.find(({ orderStatus }) => orderStatus === status)
  const isShort = !!entry(finished) && statusInfos.length === 2
  const steps: [name: string, endsIn: number][] = isShort
    ? [['提交', sent], ['完成', finished]]
    : [['提交', sent], ['签收', received], ['退款', finished], ['完成', finished]]
  return {
    steps: steps.map(([name, status]) => {
      const [date = '', time = ''] = (entry(status)?.createTime ?? '').split(' ')
      return { name, date, time }
    }),
    current: entry(finished) ? steps.length - 1 : entry(received) ? 2 : entry(sent) ? 1 : 0,
  }
}
