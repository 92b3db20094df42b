import { computed, reactive, ref, shallowRef } from 'vue'
import { toast } from '@/core/feedback/toast'
import { onResume } from '@/core/phone/resume'
import { explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { useHost } from '@/core/screen/useHost'
import { pause } from '@/core/screen/pause'
import { useAction } from '@/core/screen/useAction'
import { useIsThere } from '@/core/screen/useIsThere'
import { useLastChoice } from '@/core/screen/useLastChoice'
import * as endpoints from '../endpoints'
import { resultPageOf, tellOrderScreens, tellPaid } from '../exits'
import { IsStateNotPay, type Bill, type FriendLink, type OrderPayInfo, type PayBatch, type PayWay } from '../records'
import { checkUntilSettled, CONFIRMING_MS, meansPaid, verdictOnInstalment, verdictOnPayment, type Verdict } from './checks'
import { appIds, COMING_UP_MS, handOver, shareCard, shareLink, type Attempt } from './handOver'
import { roadOf, type Road } from './roads'
import { payWays } from './ways'

/** The roads on which the server prepares the payment; a mini program asks it by itself. */
const preparations: Partial<Record<Road, typeof endpoints.PAY_ALIPAY_PAY_POST>> = {
  aliLink: endpoints.PAY_ALIPAY_PAY_POST,
  aliModule: endpoints.PAY_ALIPAY_PAY_POST,
  weChatModule: endpoints.PAY_WECHAT_PAY_POST,
}

/**
 * A bill on its way from the tap to the result: the platform is asked, the payment handed over, and on the return the
 * server is asked whether the money has come. One payment runs at a time, and only the newest waits for the return.
 */
export function usePayment(bill: Bill, onInstalmentPaid: (sort: number) => void) {
  const host = useHost()
  const isThere = useIsThere()

  /** The number of the instalment that is being paid. */
  const payingSort = ref(0)
  /** "是否已完成支付？" is showing. */
  const isAsking = ref(false)
  const friend = shallowRef<FriendLink & { attempt: Attempt }>()
  let awaited: Attempt | undefined
  let lastWay: PayWay | undefined

  const starting = useLastChoice(start)
  const sharing = useLastChoice(shareWithFriend)
  const confirming = useAction(confirm)
  const isBusy = computed(() => starting.busy || confirming.busy)

  onResume(askWhetherPaid)

  return reactive({
    isBusy,
    payingSort,
    isAsking,
    friend,
    pay: (way: PayWay, info: OrderPayInfo, instalment?: PayBatch) => (isBusy.value ? undefined : starting.run(way, info, instalment)),
    answerReturn,
    confirmFriendPaid,
    shareWithFriend: sharing,
    showResult,
  })

  async function start(tap: Host, way: PayWay, info: OrderPayInfo, instalment?: PayBatch) {
    sharing.drop()
    payingSort.value = instalment?.sort ?? 0
    const attempt = await prepare(tap, way, info, instalment)
    const isWithPayer = !!attempt && tap.isOnTop() && (await setOut(tap, attempt))
    if (isWithPayer) await pause(COMING_UP_MS)
    else payingSort.value = 0
  }

  /** These requests only prepare, and go as reads do: an answer that is overdue must never bring up the payer's app. */
  async function prepare(tap: Host, way: PayWay, { amount, paySign }: OrderPayInfo, instalment?: PayBatch): Promise<Attempt | void> {
    const { OrderId, payType } = bill
    const { AppId, openId } = appIds()
    const answer = await tap.ask(endpoints.PAY_ONLINE_CONFIG_POST, { orderId: OrderId, payMethod: payWays[way].payMethod, appId: AppId, payType })
    const noPlatform = '支付方式查询失败,请稍后再试'
    if (!answer.success && meansPaid(answer.msg)) tellPaid(host)
    if (!answer.success) return explain(answer, noPlatform)
    const { enumPaymentPlatform: platform, weChatAppletId, aliAppletId } = answer.data ?? {}
    if (!platform) return toast(noPlatform)

    const Amount = instalment?.amount ?? amount
    if (!(Amount > 0)) return toast('订单支付信息错误')
    lastWay = way
    awaited = undefined
    const request = { AppId, OrderId, Amount, openId, paySign, PayType: payType, sort: instalment?.sort ?? 0 }
    return { way, road: roadOf(platform, way), request, platform, programId: way === 'alipay' ? aliAppletId : weChatAppletId }
  }

  /** True where the payer's own app has taken over. */
  async function setOut(tap: Host, attempt: Attempt): Promise<boolean> {
    if (attempt.road === 'transfer') await recordTransfer(attempt)
    else if (attempt.road === 'friendLink') await askFriend(attempt)
    else if (attempt.road === 'friendCard') shareCard(host, attempt)
    else return goToPayer(tap, attempt)
    return false
  }

  async function goToPayer(tap: Host, attempt: Attempt) {
    const preparation = preparations[attempt.road]
    const prepared = preparation && (await tap.ask(preparation, attempt.request))
    if (prepared && !prepared.success) {
      explain(prepared)
      return false
    }
    if (!tap.isOnTop()) return false
    awaited = attempt
    // Some payments are made inside the app, which then never returns to the front.
    return handOver(host, attempt, () => awaited === attempt && askWhetherPaid(), prepared?.data?.payParameter)
  }

  function askWhetherPaid() {
    isAsking.value = !!awaited
    // He may have paid the one before after all: what is still being prepared is not handed over.
    if (awaited) starting.drop()
  }

  function recordTransfer({ request, way }: Attempt) {
    return host.write(endpoints.PAY_BANK_TRANSFER_POST, request, {
      repeatable: true,
      changed: () => tellOrderScreens(host),
      done() {
        // A late success does not take the cashier from under a payment that he has gone on to.
        if (lastWay !== way) return
        if (!host.isOnTop()) toast('已选择银行转账，请及时打款')
        host.open('BankPay', bill, { replace: true, fresh: true })
      },
    })
  }

  async function askFriend(attempt: Attempt) {
    const endpoint = attempt.way === 'sharewxpay' ? endpoints.PAY_WECHAT_QRCODE_URL_POST : endpoints.PAY_ALIPAY_QRCODE_URL_POST
    const answer = await host.ask(endpoint, attempt.request)
    if (answer.success) return void (friend.value = { ...answer.data, attempt })
    explain(answer)
    // The server also refuses a new link where a friend has paid by the one before.
    if (friend.value?.merOrderId) confirmFriendPaid()
  }

  async function shareWithFriend(tap: Host) {
    const { attempt, url } = friend.value!
    if (await shareLink(tap, attempt, url)) host.goHome()
  }

  function confirmFriendPaid() {
    const { attempt, merOrderId } = friend.value!
    if (merOrderId) void confirming.run(attempt, merOrderId)
    else toast('订单支付信息错误')
  }

  function answerReturn(saysPaid: boolean) {
    const attempt = awaited
    awaited = undefined
    isAsking.value = false
    // Whatever he says, and though he may leave before the checks are through, the money may have come.
    tellOrderScreens(host)
    if (attempt && saysPaid) void confirming.run(attempt, attempt.request.paySign)
    else payingSort.value = 0
  }

  async function confirm({ request: { sort } }: Attempt, expenseApplicationNo: string) {
    if (sort) return confirmInstalment(sort)
    const check = async () => verdictOnPayment(await host.ask(endpoints.PAY_VERIFY_SUCCESS_GET, { expenseApplicationNo }))
    const verdict = await host.waitFor(checkUntilSettled(check, isThere), CONFIRMING_MS)
    tellIfAway(verdict)
    if (verdict === 'failed') host.open('PayFail', bill, { replace: true })
    else showResult(verdict === 'paid' ? lastWay : IsStateNotPay)
  }

  async function confirmInstalment(sort: number) {
    payingSort.value = sort
    const check = async () => verdictOnInstalment(await host.ask(endpoints.PAY_INSTALLMENT_STATUS_GET, { orderId: bill.OrderId, sort }))
    const verdict = await checkUntilSettled(check, isThere)
    payingSort.value = 0
    tellIfAway(verdict)
    if (verdict === 'paid') onInstalmentPaid(sort)
    else if (verdict === 'open' && isThere()) toast('请稍候查看支付状态')
  }

  /** If the user has left or covered the cashier, he sees no result, and may see an order that was loaded before the money came. */
  function tellIfAway(verdict: Verdict) {
    if (host.isOnTop()) return
    if (verdict === 'failed') toast('支付失败')
    if (verdict !== 'paid') return
    toast('支付成功')
    tellPaid(host)
  }

  function showResult(PayWay: string = lastWay ?? '') {
    host.open(resultPageOf(host.app, bill.payType), { ...bill, PayWay }, { replace: true })
  }
}
