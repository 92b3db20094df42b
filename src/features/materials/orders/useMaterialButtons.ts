/*
 * Binds each button of a material order to its deed. A tap goes through `useOrderButtons`, which
 * gets the keys that write and a callback; the callback looks up the deed and hands it the order
 * with its place.
 */
import { materialCart } from '@/features/goods/buying/quantities'
import { buyAgain } from '@/features/orders/actions/buyAgain'
import { changing, handlers, type Place } from '@/features/orders/actions/handlers'
import { useOrderButtons } from '@/features/orders/actions/useOrderButtons'
import { orderEndpoints } from '@/features/orders/endpoints'
import type { AnyOrder } from '@/features/orders/records'
import { asRefund } from '@/features/orders/refunds/writes'
import { getOrderisNewPay } from '@/features/payment/openCashier'
import { goesBackByItself, type ButtonKey } from './buttons'

interface Screen extends Pick<Place, 'update'> {
  /** After all of an order's goods have gone into the cart again. */
  showCart(): void
}

/** What the buttons of card and detail do. Most do as those of a customer's order. */
export function useMaterialButtons({ update, showCart }: Screen) {
  // The entries after the spread replace the shared handlers of the same key, so they must stay
  // below it.
  const deeds: Record<ButtonKey, (order: AnyOrder, place: Place) => unknown> = {
    ...handlers,
    ImmediatePayment: ({ id }, { host }) => getOrderisNewPay(host, id, true),
    CancelOrder: cancelOrder,
    BuyAgain: ({ id }, { host }) => buyAgain(host, id, materialCart(), showCart),
    // The button is inert, but the record type demands an entry for every key.
    Refunding() {},
  }
  const writing: ButtonKey[] = ['RequestRefund', 'CancelOrder', 'ConfirmReceipt', 'BuyAgain']
  return useOrderButtons(writing, (host, key, order) => deeds[key](order, { host, update, showPopup() {} }))
}

async function cancelOrder(order: AnyOrder, place: Place) {
  const { host } = place
  // With 5 paid by 微信 the order goes to the refund endpoint; unpaid, or paid by bank transfer, it
  // is simply closed.
  const endpoint = goesBackByItself(order) ? orderEndpoints.USECASE_ORDER_APPLY_REFUND : orderEndpoints.USECASE_PAY_ORDER_CLOSE
  // Nothing is written unless he confirms. Both endpoints take the same body and the same
  // `asRefund` handling.
  if (await host.confirm({ title: '', message: '是否确认取消订单？' })) await host.write(endpoint, { id: order.id }, asRefund(changing(order.id, place, '操作成功')))
}
