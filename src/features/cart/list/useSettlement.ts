import { reactive, ref, shallowRef, watch } from 'vue'
import { edition } from '@/core/edition'
import { toast } from '@/core/feedback/toast'
import { appUpDateInit } from '@/core/phone/update'
import { explain, type Failure } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { useHost } from '@/core/screen/useHost'
import { useLastChoice } from '@/core/screen/useLastChoice'
import { settings } from '@/core/settings'
import { compareVersion } from '@/core/values/versions'
import { shell } from '@/shell/current'
import { cartEndpoints } from '../endpoints'
import { owners } from '../owners'
import { RefusalCode, type GoodsCheck, type OrderConfirmResult, type Settled } from '../records'
import { activitiesOf, EXTRAS_SHORT, GOODS_INVALID, goodsAmountOf, hasPricedGifts, hasShortage, shortageText } from '../rules/settlement'
import { isBelowMinimum } from '../rules/tally'
import type { Cart } from './useCart'

/** From "结算" to the server's prices: the checks in their order, the settlement, and what its refusals lead to. */
export function useSettlement(cart: Cart, onSettled: (settled: Settled) => void) {
  const { customerId } = cart
  const { businessType, namesVersion, canBeBarred, settlement } = owners[cart.owner]

  /** The check that the customer's papers have failed, while it is shown. */
  const refusedCheck = shallowRef<GoodsCheck>()
  const tellsOfPricedGifts = ref(false)
  const start = useLastChoice((host, knowsOfGifts: boolean = false) => (knowsOfGifts ? onSubmitCarGoods(host) : validateBeforeSubmit(host)))
  // A check can outlast its mask. If the user changes the cart meanwhile, he no longer means what is being checked.
  watch(() => cart.edits, () => start.drop(), { flush: 'sync' })
  // The same is true if he comes back from elsewhere, perhaps with more goods.
  useHost().onUncover(() => start.drop())

  /** What was ticked at the tap. A load that answers meanwhile ticks everything, which nobody has asked to order. */
  let chosen = cart.tally

  return reactive({ start, refusedCheck, tellsOfPricedGifts })

  async function validateBeforeSubmit(host: Host) {
    chosen = cart.tally
    if (namesVersion && shell().present && !(await host.waitFor(isNewEnough(host)))) return
    const commodityIds = chosen.lines.map(({ commodityId }) => commodityId)
    if (!commodityIds.length) return toast('请选择需要支付的商品')
    if (!(await firstCheck(host, commodityIds))) return
    const fee = cart.untilFeeIsKnown()
    if (fee) await host.waitFor(fee)
    if (!host.isOnTop()) return
    if (isBelowMinimum(chosen, cart.logisticsFee)) return toast('总价低于起购价不能下单')
    if (hasPricedGifts(chosen)) tellsOfPricedGifts.value = true
    else await onSubmitCarGoods(host)
  }

  async function isNewEnough(host: Host) {
    const answer = await host.ask(cartEndpoints.MIN_VERSION, { enumClientType: edition.clientType })
    const unknown = '版本信息获取失败，请稍后再试'
    if (!answer.success) explain(answer, unknown)
    else if (!answer.data) toast(unknown)
    else if (!answer.data.minVersion || compareVersion(answer.data.minVersion, settings.version) !== 1) return true
    else if (!(await appUpDateInit())) toast('当前版本过低，请更新后再下单')
    return false
  }

  async function firstCheck(host: Host, commodityIds: string[]) {
    const answer = await host.waitFor(host.ask(cartEndpoints.CHECK_GOODS, { customerId, commodityIds, businessType: businessType ?? 0 }))
    if (!answer.success) explain(answer)
    else if (answer.data.isOk) return true
    else if (answer.data.code === 0) refusedCheck.value = answer.data
    else await tellAndReload(host, '部分商品失效不能购买，已为您自动更新，下单前请仔细确认！')
    return false
  }

  /** After a shortage it goes again, with what the server has made of the first time. */
  async function onSubmitCarGoods(host: Host, before?: OrderConfirmResult): Promise<void> {
    tellsOfPricedGifts.value = false
    const { lines, totalAmount } = chosen
    const claimed = activitiesOf(chosen)
    const orderAmountSum = before ? goodsAmountOf(before) : totalAmount
    const answer = await host.waitFor(host.ask(settlement, {
      orderAmountSum,
      commodities: lines.map(({ commodityId, buyCount }) => ({ id: commodityId, count: buyCount })),
      activities: before && claimed.length ? (before.activities ?? []) : claimed,
      customerId,
      businessType,
      ...(namesVersion && { version: settings.version, clientType: shell().present ? edition.clientType : 0 }),
    }))
    if (!answer.success) return refused(host, answer)

    const order = answer.data
    if (!hasShortage(order)) return onSettled({ goods: lines, order, orderAmountSum, customerId, ...(businessType && { businessType }) })
    const message = shortageText(order, '下单前请仔细确认')
    if (!message.length) toast(EXTRAS_SHORT)
    else if (await host.confirm({ message, confirmText: '继续结算' })) await onSubmitCarGoods(host, order)
  }

  async function refused(host: Host, failure: Failure) {
    const code = Number(failure.code)
    if (code === RefusalCode.goodsChanged) return tellAndReload(host, '购物车中有商品信息变更，已为您自动更新，下单前请仔细确认')
    explain(failure)
    if (code === RefusalCode.barred && canBeBarred) await host.alert({ message: '禁止下单，请联系客服处理！', confirmText: '确定' })
    if (code === RefusalCode.goodsInvalid && (await host.confirm({ message: GOODS_INVALID, confirmText: '返回购物车' }))) await cart.reload()
  }

  async function tellAndReload(host: Host, message: string) {
    await host.alert({ message, confirmText: '确定' })
    await cart.reload()
  }
}
