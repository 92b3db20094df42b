/*
 * Turns the form of the filter sheet into the query for a list of orders, tells whether that query
 * filters anything, and words a fault in the dates. The form holds one pair of dates, which goes
 * out under the order or the payment names.
 */
import { isAllObjectValuesEmpty } from '@/core/requests/bodies'

export const TimeType = { ordered: 0, paid: 1 } as const

/** What the filter sheet holds. */
export const noFilter = {
  TimeType: TimeType.ordered as number,
  timeTag: '',
  startTime: '',
  endTime: '',
  buyerTypes: [] as number[],
  orderTypes: [] as number[],
  orderNo: '',
  customerName: '',
}
export type FilterForm = typeof noFilter

export type OrderQuery = { orderState?: number; CustomerId?: string } & Partial<
  Record<'customerName' | 'orderNo' | 'orderStartTime' | 'orderEndTime' | 'payStartTime' | 'payEndTime', string> & Record<'buyerType' | 'orderType', number>
>

/** If both are chosen, nothing is filtered out. */
const single = (chosen: number[]) => (chosen.length === 1 ? chosen[0] : undefined)

export const queryOf = (form: FilterForm): OrderQuery => ({
  customerName: form.customerName.trim(),
  orderNo: form.orderNo.trim(),
  buyerType: single(form.buyerTypes),
  orderType: single(form.orderTypes),
  ...(form.TimeType === TimeType.paid
    ? { payStartTime: form.startTime, payEndTime: form.endTime }
    : { orderStartTime: form.startTime, orderEndTime: form.endTime }),
})

/**
 * Judges the query and not the form, so a lone TimeType or two buyer types don't count.
 */
export const narrows = (form: FilterForm) => !isAllObjectValuesEmpty(queryOf(form))

/**
 * Compares text, which follows the calendar for year-first dates with leading zeros. The same day
 * twice passes, and so does an open end.
 */
export const faultOf = ({ startTime, endTime }: FilterForm) => (startTime && endTime && startTime > endTime ? '开始时间不能大于结束时间' : undefined)
