import { expiringStorage } from '@/core/session/session'
import type { PaidOrder } from '../records'

/** An order whose payment was handed over. Nobody knows yet whether it was made. */
export interface UnsettledOrder extends PaidOrder {
  /** The server knows the payment by it. */
  paySign: string
  /** He has said "未支付". */
  isDenied?: boolean
}

const STORED = 'unsettledPackageOrders'
const all = () => (expiringStorage.get(STORED) ?? {}) as Record<string, UnsettledOrder | undefined>

/** The last one of a package, for both applications and until the logout. No screen lists these orders, so the next payment looks here. */
export function unsettledOrderOf(commodityId: string) {
  const read = () => all()[commodityId]
  const put = (order?: UnsettledOrder) => expiringStorage.set(STORED, { ...all(), [commodityId]: order })
  /** Only the stored order changes. For an older one, there is nothing left to note. */
  const change = ({ paySign }: UnsettledOrder, order?: UnsettledOrder) => void (read()?.paySign === paySign && put(order))

  return {
    read,
    keep: ({ actualAmount, orderNo, orderTime, orderPayType, paySign }: UnsettledOrder) => put({ actualAmount, orderNo, orderTime, orderPayType, paySign }),
    deny: (order: UnsettledOrder) => change(order, { ...read()!, isDenied: true }),
    settle: (order: UnsettledOrder) => change(order),
  }
}
