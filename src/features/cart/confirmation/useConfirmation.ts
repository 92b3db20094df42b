import { computed, onScopeDispose, reactive, ref, shallowRef } from 'vue'
import { toast } from '@/core/feedback/toast'
import { FAILURE_SHOWN_MS } from '@/core/requests/failures'
import { explain, type Failure } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useAction } from '@/core/screen/useAction'
import type { Line } from '@/core/values/segments'
import { countVarieties } from '@/features/goods/buying/cartCount'
import { takeOut } from '@/features/goods/buying/quantities'
import type { InvoiceChoice } from '@/features/invoices/invoiceChoice'
import { getOrderisNewPay } from '@/features/payment/openCashier'
import { markCartOutdated } from '../events'
import { RefusalCode, type Delivery, type OrderConfirmResult, type OrderRequest } from '../records'
import { EXTRAS_SHORT, GOODS_INVALID, hasShortage, shortageText } from '../rules/settlement'
import type { Ordering, Terms } from './orderings'

interface Given {
  order: OrderConfirmResult
  /** The amount that the cart has worked out. */
  orderAmountSum: number
  customerId?: string
  isJm?: boolean
  /** Leaves for the cart after a refused submission. */
  backToCart(): void
  onInvoiceRefused?(reason: string): void
}

/** Where an order goes, and how. Without a delivery the server decides whether it can. */
interface Shipment<Receiver> {
  receiver: Receiver
  delivery?: Delivery
}

const UPDATED = '已为您自动更新，下单前请仔细确认'

const goodsRefusals: Record<number, Line> = {
  [RefusalCode.goodsInvalid]: GOODS_INVALID,
  [RefusalCode.goodsChanged]: [{ text: '因商品清单中有申购备案商品，需要重新下单\n' }, { text: UPDATED, look: 'strong' }],
}

/** A settled cart on its way to an order. Receiver, delivery and figures change together or not at all, and it is submitted once. */
export function useConfirmation<Receiver>(ordering: Ordering<Receiver>, given: Given) {
  const host = useHost()
  const { customerId, isJm } = given
  const cart = ordering.cartOf(customerId ?? '', isJm)
  const bought = given.order.commodities ?? []

  const order = shallowRef(given.order)
  const shipment = shallowRef<Shipment<Receiver>>()
  /** The store whose figures are being asked for. */
  const wanted = shallowRef<Receiver>()
  const placedId = ref<string>()
  /** A submission has had no answer. It can go again, as the order keeps its id; another store would give it a new one. */
  const mayBePlaced = ref(false)
  /** No refusal has come since: the order may stand with the invoice that it was sent with. */
  const isInDoubt = ref(false)
  /** The server reads either spelling, and gets the one that it got first. */
  let commodities: OrderRequest['commodities'] | undefined

  const sendTo = useAction(changeStore)
  const submit = useAction(goPay)
  // If the user leaves before the answer, the goods may already be ordered.
  onScopeDispose(() => submit.busy && markCartOutdated(host, customerId))

  return reactive({
    order,
    receiver: computed(() => wanted.value ?? shipment.value?.receiver),
    delivery: computed(() => shipment.value?.delivery),
    /** The figures are those for a receiver. */
    isAddressed: computed(() => !!shipment.value),
    placedId,
    /** Store and invoice can't be changed now. */
    isFixed: computed(() => submit.busy || isInDoubt.value || !!placedId.value),
    keepsStore: computed(() => mayBePlaced.value || !!placedId.value),
    sendTo,
    submit,
  })

  /**
   * A receiver for whom the cart's settlement doesn't hold is priced anew, with his own delivery. If the server refuses to
   * name one, the order goes to him without. If no answer comes, the former receiver stays, if there is one.
   */
  async function changeStore(receiver: Receiver) {
    const isPriced = shipment.value ? shipment.value.receiver === receiver : ordering.isPricedByCart
    wanted.value = receiver
    const asked = ordering.askDelivery(host, receiver, customerId)
    const answer = await (isPriced ? asked : host.waitFor(asked))
    if (!answer.success) explain(answer)
    const next = { receiver, delivery: (answer.success && answer.data) || undefined }
    const isAnswered = answer.success || !answer.lost
    const priced = isPriced ? order.value : (isAnswered || !shipment.value?.receiver) && (await getCreateOrderInfo(next))
    if (priced) [order.value, shipment.value] = [priced, next]
    wanted.value = undefined
  }

  function termsFor({ receiver, delivery }: Shipment<Receiver>, amount: number, retry?: OrderConfirmResult): Terms<Receiver> {
    return {
      commodities: (commodities ??= bought.map(({ id, count }) => ({ id, count }))),
      orderAmountSum: (retry?.orderAmountSum ?? amount) || undefined,
      logisticsDocmentId: delivery?.id || undefined,
      activities: (retry ?? order.value).activities ?? undefined,
      receiver,
      isRepeat: !!retry,
      customerId: customerId || undefined,
    }
  }

  async function getCreateOrderInfo(next: Shipment<Receiver>, retry?: OrderConfirmResult): Promise<OrderConfirmResult | void> {
    commodities ??= bought.map(({ id, count }) => ({ id, Count: count }))
    const answer = await host.waitFor(ordering.askPrices(host, termsFor(next, given.orderAmountSum, retry)))
    if (!answer.success) return refused(answer, host.back)
    if (answer.data.isCommodityUnderstock && (await offerCart('商品库存不足!', '确认'))) return host.back()
    if (!hasShortage(answer.data)) return answer.data
    if (await goesOnDespite(answer.data)) return getCreateOrderInfo(next, answer.data)
  }

  async function goPay(invoice: InvoiceChoice, retry?: OrderConfirmResult): Promise<void> {
    if (placedId.value) return pay(placedId.value)
    const { id } = order.value
    await ordering.submit(host, termsFor(shipment.value!, order.value.orderAmountSum, retry), { ...invoice, id }, {
      // Under the same id it is placed only once. If the user comes from the cart again, he has a new id, and might order the goods twice.
      repeatable: mayBePlaced.value,
      subject: `${cart.kind} ${cart.ownerId}`,
      doubtOutlivesPage: true,
      settles: true,
      refused: submissionRefused,
      unsure() {
        mayBePlaced.value = isInDoubt.value = true
        toast(named(isJm ? '连接失败，意向单可能已提交，可在“意向单”中查看' : '连接失败，订单可能已提交，可在“待付款”中查看'), FAILURE_SHOWN_MS)
        markCartOutdated(host, customerId)
      },
      async done(result) {
        if (isJm || !hasShortage(result)) placed(result.id, retry)
        else if (await goesOnDespite(result)) await goPay(invoice, result)
      },
    })
  }

  function placed(id: string, retry?: OrderConfirmResult) {
    if (placedId.value) return
    placedId.value = id
    // What was short is not in the order.
    if (retry) order.value = { ...order.value, ...Object.fromEntries(Object.entries(retry).filter(([, value]) => value !== null)) }
    takeOut(cart, bought.map(goods => goods.id))
    void countVarieties(host, cart)
    markCartOutdated(host, customerId)
    if (!host.isOnTop()) toast(named(isJm ? '意向单已提交' : '已提交，请到订单中支付'))
    if (isJm) host.open('ApplySuccess', { id }, { replace: true, fresh: true })
    else pay(id)
  }

  function pay(id: string) {
    getOrderisNewPay(host, id, cart.kind === 'material')
  }

  async function submissionRefused(failure: Failure) {
    const code = Number(failure.code)
    isInDoubt.value = false
    if (code === RefusalCode.invoice && given.onInvoiceRefused) {
      toast('发票信息有误，请修改')
      // The invoice is fixed for as long as the submission runs.
      setTimeout(() => given.onInvoiceRefused?.(failure.msg))
    } else if (code !== RefusalCode.withReason || !host.isOnTop()) await refused(failure, given.backToCart)
    else if (await offerCart(failure.msg, '返回')) given.backToCart()
  }

  async function refused(failure: Failure, leave: () => void) {
    const message = goodsRefusals[Number(failure.code)]
    if (!message || !host.isOnTop()) explain({ ...failure, msg: named(failure.msg || '提交失败') })
    if (message && (await offerCart(message, '返回购物车'))) leave()
  }

  /** If the user has left, he may be confirming the next order by now, and must not take this for its news. */
  function named(news: string) {
    return host.isOnTop() ? news : `上一笔订单：${news}`
  }

  /** The cart is no longer what it was: it loads anew, by whatever way the salesman comes back to it. */
  function offerCart(message: Line, confirmText: string) {
    markCartOutdated(host, customerId)
    return host.confirm({ message, confirmText })
  }

  async function goesOnDespite(short: OrderConfirmResult) {
    const message = shortageText(short, UPDATED)
    if (!message.length || !host.isOnTop()) return void toast(named(EXTRAS_SHORT))
    markCartOutdated(host, customerId)
    const goesOn = await host.confirm({ message, confirmText: '继续支付', cancelText: '返回购物车' })
    if (!goesOn) host.back()
    return goesOn
  }
}
