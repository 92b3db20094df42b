import { computed, reactive, ref } from 'vue'
import { toast } from '@/core/feedback/toast'
import { aliPay, openPaymentPage, wxPay } from '@/core/phone/payment'
import { onResume } from '@/core/phone/resume'
import { confirmed, explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { pause } from '@/core/screen/pause'
import { useAction } from '@/core/screen/useAction'
import { useHost } from '@/core/screen/useHost'
import { useIsThere } from '@/core/screen/useIsThere'
import { useLastChoice } from '@/core/screen/useLastChoice'
import { expiringStorage } from '@/core/session/session'
import { checkUntilSettled, CONFIRMING_MS, verdictOnPayment } from '@/features/payment/cashier/checks'
import { appIds, COMING_UP_MS, openPayProgram } from '@/features/payment/cashier/handOver'
import { roadOf } from '@/features/payment/cashier/roads'
import { payWays } from '@/features/payment/cashier/ways'
import { PAY_ONLINE_CONFIG_POST, PAY_VERIFY_SUCCESS_GET } from '@/features/payment/endpoints'
import type { PlatformInfo } from '@/features/payment/records'
import { variants } from '@/features/payment/variants'
import { COUPON_PAY_ALI_NEW_POST, COUPON_PAY_SUBMIT_POST, COUPON_PAY_WECHAT_NEW_POST } from '../endpoints'
import { OrderPayType, type CouponOrder } from '../records'
import { unsettledOrderOf, type UnsettledOrder } from './unsettledOrder'

export type PackagePayWay = keyof typeof OrderPayType

/** What the platform query calls a package. Its pay order is that of any order. */
const PACKAGE_PAY_TYPE = 4
const LAST_ORDER_KEY = 'testData'
const UNCONFIRMED = '上次支付尚未确认，再次支付可能重复，是否继续？'

/**
 * From "立即支付" to the result. Every press makes an order of its own, unless the last one turns out to be paid. Only the
 * newest that was handed over waits for the return.
 */
export function usePackagePayment(commodityId: string, onOrderRefused: () => unknown) {
  const host = useHost()
  const isThere = useIsThere()
  const unsettled = unsettledOrderOf(commodityId)

  /** "是否已完成支付？" is showing. */
  const isAsking = ref(false)
  let awaited: CouponOrder | undefined
  let presses = 0

  const starting = useLastChoice(start)
  const confirming = useAction(confirm)
  const isBusy = computed(() => starting.busy || confirming.busy)

  onResume(() => {
    isAsking.value = !!awaited
    // He may have paid the one before after all: what is still being prepared is not handed over.
    if (awaited) starting.drop()
  })

  return reactive({ isBusy, isAsking, answerReturn, pay: (way: PackagePayWay, buyCount: number) => (isBusy.value ? undefined : starting.run(way, buyCount)) })

  async function start(tap: Host, way: PackagePayWay, buyCount: number) {
    if (!(await mayPayAgain(tap))) return
    const query = { orderId: 0, payMethod: payWays[way].payMethod, appId: appIds().AppId, payType: PACKAGE_PAY_TYPE } as const
    const answer = await tap.ask(PAY_ONLINE_CONFIG_POST, query)
    const noPlatform = '支付方式查询失败,请稍后再试'
    if (!answer.success) return explain(answer, noPlatform)
    if (!answer.data?.enumPaymentPlatform) return toast(answer.msg || noPlatform)

    const order = tap.isOnTop() && (await submit(way, buyCount))
    if (order && tap.isOnTop() && (await handOver(tap, order, way, answer.data))) await pause(COMING_UP_MS)
  }

  /** False where the last payment was made after all, or may have been and he would rather wait. */
  async function mayPayAgain(tap: Host): Promise<boolean> {
    const last = unsettled.read()
    if (!last) return true
    const verdict = await check(tap, last)
    if (verdict === 'open') return last.isDenied || tap.confirm({ message: UNCONFIRMED })
    if (verdict === 'paid') {
      toast('上次支付已经成功')
      goSuccess(last)
    }
    return verdict === 'failed'
  }

  /** An order that nobody pays does no harm. One that is accepted too late must not bring up the payer's app. */
  async function submit(way: PackagePayWay, buyCount: number) {
    let accepted: CouponOrder | undefined
    await host.write(COUPON_PAY_SUBMIT_POST, { commodityId, buyCount, orderPayType: OrderPayType[way] }, {
      repeatable: true,
      // Nothing is bought yet, so who has left the page hears of no success. Its controls wait for the whole payment.
      locksNothing: true,
      subject: ++presses,
      done: order => (order?.orderId ? (accepted = order) : toast('订单数据异常')),
      refused(failure) {
        explain(failure, '提交失败')
        if (isThere()) void onOrderRefused()
      },
    })
    if (accepted) expiringStorage.set(LAST_ORDER_KEY, accepted)
    return accepted
  }

  /** True where the payer's own app has taken over. */
  async function handOver(tap: Host, order: CouponOrder, way: PackagePayWay, info: PlatformInfo): Promise<boolean> {
    const { orderId, actualAmount: amount, paySign } = order
    const { AppId, openId } = appIds()
    const platform = info.enumPaymentPlatform!
    const road = roadOf(platform, way)

    if (road === 'aliProgram' || road === 'weChatProgram') {
      awaited = order
      const programId = way === 'alipay' ? info.aliAppletId : info.weChatAppletId
      // In either application, the mini programs know a package by the main app's number.
      const request = { AppId, OrderId: orderId, Amount: amount, paySign }
      return noteOut(order, await openPayProgram({ road, platform, programId, request }, variants.main.platformType))
    }

    const payOrder = way === 'alipay' ? COUPON_PAY_ALI_NEW_POST : COUPON_PAY_WECHAT_NEW_POST
    const prepared = confirmed(await tap.ask(payOrder, { AppId, orderId, amount, openId, paySign, payType: 1 }))
    if (!prepared.success) explain(prepared, '订单支付信息错误')
    if (!prepared.success || !tap.isOnTop()) return false
    awaited = order
    const payParameter = prepared.data.payParameter ?? ''
    if (road === 'aliLink') return noteOut(order, openPaymentPage(payParameter))
    noteOut(order, true)
    void payByModule(order, way, payParameter)
    return true
  }

  /** What has not reached the payer can't have been paid. */
  function noteOut(order: CouponOrder, isOut: boolean) {
    if (isOut) unsettled.keep(order)
    return isOut
  }

  async function payByModule(order: CouponOrder, way: PackagePayWay, payParameter: string) {
    const result = await (way === 'alipay' ? aliPay(payParameter) : wxPay(payParameter))
    if (result?.IsSuccess) return goSuccess(order)
    // It could not even begin.
    if (!result || result.Data === -1) unsettled.settle(order)
    if (result) toast(way === 'alipay' ? result.Msg : result.isCancelled ? '您取消了支付' : '内部错误')
  }

  /** If the user closes the question by the phone's back key, he has said nothing. */
  function answerReturn(saysPaid?: boolean) {
    const order = awaited
    stopWaiting()
    if (order && saysPaid) void confirming.run(order)
    if (order && saysPaid === false) unsettled.deny(order)
  }

  /** Whatever he says, and though he may leave before the checks are through, the money may have come. */
  function stopWaiting() {
    awaited = undefined
    isAsking.value = false
    host.announce('couponsChanged', { by: 'paying' })
  }

  async function confirm(order: CouponOrder) {
    const verdict = await host.waitFor(checkUntilSettled(() => check(host, order), isThere), CONFIRMING_MS)
    if (verdict === 'paid') return goSuccess(order)
    if (verdict === 'failed') unsettled.settle(order)
    if (isThere()) toast(verdict === 'failed' ? '支付失败' : '请稍候查看支付状态')
  }

  async function check(asking: Host, { paySign }: UnsettledOrder) {
    return verdictOnPayment(await asking.ask(PAY_VERIFY_SUCCESS_GET, { expenseApplicationNo: paySign }))
  }

  function goSuccess(order: UnsettledOrder) {
    const { actualAmount, orderNo, orderTime, orderPayType } = order
    unsettled.settle(order)
    stopWaiting()
    if (!host.isOnTop()) toast('支付成功')
    host.open('CouponPaySuccess', { actualAmount, orderNo, orderTime, orderPayType }, { replace: true })
  }
}
