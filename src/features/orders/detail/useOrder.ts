/*
 * Loads an order and gathers what other requests know of it into reactive state. Loading the
 * detail also starts the request for payments; the arrival of the record then sets off the extras,
 * and a customer's order the task prizes as well. Each answer is written on its own, so `extras`
 * fills up step by step and a slow or failed request holds back none of the others.
 */
import { computed, shallowReactive, shallowRef, watch } from 'vue'
import { explain } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useNewest } from '@/core/screen/useNewest'
import { useDetail } from '../blocks/useDetail'
import { orderEndpoints as endpoints } from '../endpoints'
import { prizeAmounts, prizeKinds, type PrizeKind, type TaskPrizes } from '../prizes/records'
import { BuyerType, type PaymentRecord } from '../records'
import type { Extras } from './amounts'

/** An order's detail. Its payments are asked for beside it, whenever it loads. */
export function useOrderAndPayments(orderId: string, mulitCustomerOrderId?: string) {
  const host = useHost()
  const payments = shallowRef<PaymentRecord[]>([])
  const newest = useNewest()
  const order = useDetail(() => {
    // Not awaited, so the order may be there while `payments` is still empty or holds the list of
    // the load before.
    void loadPayments()
    return host.ask(endpoints.QUERY_ORDER_APP_DETAIL, { orderId, mulitCustomerOrderId })
  })
  return { order, payments }

  async function loadPayments() {
    const answer = await newest(() => host.ask(endpoints.QUERY_ORDER_PAY_RECORED, { orderId }))
    // Null becomes an empty list. A failed answer is explained and leaves the former payments in
    // place; where `newest` gives no answer, nothing happens.
    if (answer?.success) payments.value = answer.data ?? []
    else if (answer) explain(answer)
  }
}

/** An order with all that other services know of it. It is shown as soon as it is there; the rest follows. */
export function useOrder(orderId: string, mulitCustomerOrderId?: string) {
  const host = useHost()
  // Shallow, so a change is noticed when a field is replaced, not when something inside its value
  // is altered.
  const added = shallowReactive<Extras>({})
  // A kind without a key has no successful answer yet; null means the server answered with
  // nothing.
  const taskPrizes = shallowReactive<Partial<Record<PrizeKind, TaskPrizes | null>>>({})

  const { order, payments } = useOrderAndPayments(orderId, mulitCustomerOrderId)
  watch(() => order.data, loadExtras)
  // Watches the comparison, not the record: a reload that leaves it true doesn't ask for the
  // prizes again.
  watch(() => order.data?.buyerType === BuyerType.customer, isCustomers => isCustomers && loadTaskPrizes())

  // The three prize fields stand after the spread and so win over fields of the same name in
  // `added`.
  const extras = computed((): Extras => ({
    ...added,
    signInObj: prizeAmounts(taskPrizes.signInObj),
    conventionObj: prizeAmounts(taskPrizes.conventionObj),
    exchangeObj: prizeAmounts(taskPrizes.exchangeObj),
  }))

  return { order, payments, extras, taskPrizes }

  // The requests run side by side and need only the order's id. Only a failed gift charge is
  // explained to the user; the other two are passed over, and a value from an earlier load stays.
  function loadExtras() {
    void host.ask(endpoints.QUERY_ORDER_PRESCRIPTION_GIFT_AMOUT, { orderId })
      .then(answer => (answer.success ? (added.giftCharge = answer.data) : explain(answer)))
    void host.ask(endpoints.QUERY_ORDER_PRIZE_COMMODITY, { orderId }).then(answer => answer.success && (added.luckyDrawPrizeList = answer.data ?? []))
    void host.ask(endpoints.GET_XS_LOAN_PAY_DEDUCTION, { orderId }).then(answer => answer.success && (added.deductionInfo = answer.data))
  }

  function loadTaskPrizes() {
    for (const kind of Object.keys(prizeKinds) as PrizeKind[]) {
      // One page of 9,999 stands for the whole list, as no second page is asked for.
      const query = { orderId, activityGiftFlag: [prizeKinds[kind].activityGiftFlag], pageIndex: 1, pageSize: 9_999 }
      void host.ask(endpoints.QUERY_ORDER_PRIZE_QUANTITY_SUMMARY, query).then(answer => answer.success && (taskPrizes[kind] = answer.data))
    }
  }
}
