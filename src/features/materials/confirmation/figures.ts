import { nearestCent } from '@/core/values/money'
import type { OrderConfirmResult } from '@/features/cart/records'
import { goodsLinesOf, sumText } from '@/features/cart/rules/figures'

/** The lines of the confirmation and its total. Freight counts only once it is known where the order goes. */
export const figuresOf = (order: OrderConfirmResult, hasAddress: boolean) => ({
  lines: [...goodsLinesOf(order), ...(hasAddress && order.payableFreight ? [{ label: '运费', value: sumText(order.payableFreight) }] : [])],
  due: Math.abs(nearestCent(hasAddress ? order.orderAmountSum : order.commodityAmountSum)),
})
