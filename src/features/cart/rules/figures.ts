import { add, cut, nearestCent, sub, type Amount } from '@/core/values/money'
import { GoodsType, type OrderConfirmResult, type SettledGoods } from '../records'

export interface MoneyLine {
  label: string
  value: string
  tag?: string
}

export const sumText = (amount: Amount) => `￥${Math.abs(cut(amount))}`
const off = (amount: Amount, rounded: (amount: Amount) => number = cut) => `- ￥${Math.abs(rounded(amount))}`

type MayShow = [isShown: unknown, label: string, value: string, tag?: string]

const shown = (lines: MayShow[]): MoneyLine[] => lines.filter(([isShown]) => isShown).map(([, label, value, tag]) => ({ label, value, tag }))

/** The server's figures for the goods, as a confirmation lists them. What the salesman has granted is taken out of sum and discount alike. */
export function goodsLinesOf(order: OrderConfirmResult): MoneyLine[] {
  const discount = sub(order.totalPreferential, order.salesmanPreferential)
  return shown([
    [true, '商品金额', sumText(sub(order.commodityAmountSum, order.salesmanPreferential))],
    [order.exchangeAmountSum, '换购金额', sumText(order.exchangeAmountSum)],
    [order.freebieAmountSum, '赠品金额', sumText(order.freebieAmountSum)],
    [order.activityPreferential, '活动优惠', off(order.activityPreferential, nearestCent)],
    [order.exchangePreferential, '换购优惠', off(order.exchangePreferential)],
    [order.freebiePreferential, '赠品优惠', off(order.freebiePreferential)],
    [order.couponPreferential, '优惠券', off(order.couponPreferential, nearestCent)],
    [order.totalPreferential && discount > 0, '总优惠金额', off(discount)],
  ])
}

/** The same with what a customer's order costs beside them. */
export const moneyLinesOf = (order: OrderConfirmResult): MoneyLine[] => [
  ...goodsLinesOf(order),
  ...shown([
    [true, '运费', sumText(order.isFreeShipping ? 0 : order.payableFreight), order.isFreeShipping ? '包邮' : undefined],
    [order.serviceAmount, '服务费', `￥${order.serviceAmount}`],
  ]),
]

export const amountDueOf = ({ orderAmountSum, serviceAmount }: OrderConfirmResult) => nearestCent(add(orderAmountSum, serviceAmount))

/** Bought goods, exchange goods and gifts, in this order and each with its mark. */
export function goodsListOf({ commodities, exchangeCommodities, freebieCommodities }: OrderConfirmResult): SettledGoods[] {
  const marked = (goods: SettledGoods[] | null | undefined, goodsType?: number) => (goods ?? []).map(one => ({ ...one, goodsType }))
  return [...marked(commodities), ...marked(exchangeCommodities, GoodsType.exchange), ...marked(freebieCommodities, GoodsType.gift)]
}
