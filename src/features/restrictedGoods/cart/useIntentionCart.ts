import { computed, reactive, ref, shallowReactive, watch } from 'vue'
import { edition } from '@/core/edition'
import { toast } from '@/core/feedback/toast'
import { explain, explained } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { useAction } from '@/core/screen/useAction'
import { useHost } from '@/core/screen/useHost'
import { useLastChoice } from '@/core/screen/useLastChoice'
import { usePagedList } from '@/core/screen/usePagedList'
import { useRecord } from '@/core/screen/useRecord'
import { readsCatchUp } from '@/core/screen/useUpToDate'
import { settings } from '@/core/settings'
import { cartEndpoints } from '@/features/cart/endpoints'
import { RefusalCode } from '@/features/cart/records'
import { freightHint, isBelowMinimum } from '@/features/cart/rules/tally'
import { writeQuantity } from '@/features/goods/buying/cartWrites'
import { expectQuantities, intentionCart, quantityIn } from '@/features/goods/buying/quantities'
import { shell } from '@/shell/current'
import { SPECIAL_GOODS } from './endpoints'
import type { SpecialDrugGoods } from './records'
import { calcMoney, canBeOrdered, limitNotice, quantityToSend } from './rules'

export type IntentionCartState = ReturnType<typeof useIntentionCart>

/** The special preparations of one customer: their quantities, which are ticked, and the way to the confirmation. */
export function useIntentionCart(customerId: string, infos: unknown) {
  const host = useHost()
  const cart = intentionCart(customerId)
  const fee = useRecord(() => host.ask(cartEndpoints.LOGISTICS_FEE, { customerId, logisticsUsedFor: 1 }))
  const list = usePagedList<SpecialDrugGoods>({ load: askGoods, id: goods => goods.id, isLast: () => true })

  /** Stock and maximum, as the answer to a quantity has told them since the load. */
  const newerTerms = shallowReactive(new Map<string, Pick<SpecialDrugGoods, 'stock' | 'maxNumber'>>())
  /** What he has, but doesn't order now. All else that has a quantity is ticked, wherever it got it. */
  const leftOut = shallowReactive(new Set<string>())
  /** The quantities of the last load, and of his own changes since. If a load brings more, some was added elsewhere, and is ticked too. */
  const held = new Map<string, number>()
  /** The box "全选". A quantity doesn't move it: what gets one in this list is ticked only while it is on. */
  const isAll = ref(false)
  /** The next rows leave his choice as it is: he has ticked since he asked for them, or nobody has asked. */
  let keepsChoice = false
  /** The goods whose quantity is on its way. */
  const changingId = ref<string>()

  /** The goods as they stand now. */
  const current = (goods: SpecialDrugGoods) => ({ ...goods, ...newerTerms.get(goods.id), buyCount: quantityIn(cart, goods) })
  const mayTick = (goods: SpecialDrugGoods) => canBeOrdered(current(goods)) && quantityIn(cart, goods) > 0
  const isTicked = (goods: SpecialDrugGoods) => !leftOut.has(goods.id) && mayTick(goods)

  const orderable = computed(() => list.rows.map(current).filter(canBeOrdered))
  const lines = computed(() => orderable.value.filter(({ id, buyCount }) => buyCount > 0 && !leftOut.has(id)))
  const tally = computed(() => calcMoney(lines.value))
  const hint = computed(() => (tally.value.totalAmount > 0 ? freightHint(tally.value, fee.data ?? {}) : ''))

  const change = useAction(onStepperChange)
  const settle = useLastChoice(onSubmitCarGoods)
  // A settlement can outlast its mask. If the user changes the order meanwhile, he no longer means it. A reload alone changes nothing.
  watch(() => lines.value.map(({ id, buyCount }) => `${id} x ${buyCount}`).join(), settle.drop)
  watch(() => list.rows, startAnew, { flush: 'sync' })
  host.onUncover(() => void reload({ keeps: true }))
  host.on('cartOutdated', outdated => outdated.customerId === customerId && host.isOnTop() && reload({ keeps: true }))

  return reactive({ list, isAll, changingId, tally, hint, change, settle, current, mayTick, isTicked, tick, tickAll, refresh })

  async function askGoods() {
    const note = expectQuantities(cart)
    const answer = await host.ask(SPECIAL_GOODS, { customerId }).then(explained())
    if (answer.success) note(answer.data ?? [])
    return answer
  }

  function reload({ keeps }: { keeps: boolean }) {
    keepsChoice = keeps
    return Promise.all([fee.reload(), list.reload()])
  }

  async function refresh() {
    keepsChoice = false
    await Promise.all([fee.reload(), list.refresh()])
  }

  function startAnew() {
    newerTerms.clear()
    for (const goods of list.rows) {
      const count = quantityIn(cart, goods)
      if (!keepsChoice || !count || count > (held.get(goods.id) ?? 0)) leftOut.delete(goods.id)
      held.set(goods.id, count)
    }
    // They may be read a second time by themselves.
    keepsChoice = true
    getAllGoodsCheckedStatus()
  }

  function tick(some: readonly SpecialDrugGoods[], isOn: boolean) {
    keepsChoice = true
    for (const goods of some) {
      // A quantity that is still on its way counts too.
      const count = Math.max(held.get(goods.id) ?? 0, quantityIn(cart, goods))
      leftOut[isOn || !count ? 'delete' : 'add'](goods.id)
      held.set(goods.id, count)
    }
    getAllGoodsCheckedStatus()
  }

  function tickAll(isOn: boolean) {
    tick(list.rows, isOn)
  }

  function getAllGoodsCheckedStatus() {
    isAll.value = lines.value.length > 0 && lines.value.length === orderable.value.length
  }

  async function onStepperChange(row: SpecialDrugGoods, wanted: number, isStep: boolean) {
    const goods = current(row)
    const { id, buyCount: countOld, price, stepNumber } = goods
    if (wanted === countOld) return
    toast(limitNotice(goods, wanted) ?? '')
    const countNew = quantityToSend(goods, countOld, wanted)
    if (countNew === countOld) return

    const request = { commodityId: id, countOld, countNew, isStep, isIncrease: isStep && countNew > countOld, price, operation: stepNumber ?? undefined }
    if (!countOld && !isAll.value) leftOut.add(id)
    held.set(id, Math.max(countOld, countNew))
    changingId.value = id
    let isInDoubt = false
    await writeQuantity(host, cart, request, {
      unsure() {
        isInDoubt = true
        return readsCatchUp().then(askGoods)
      },
      done({ count, totalNumber, maxNumber }) {
        held.set(id, count)
        newerTerms.set(id, { stock: totalNumber, maxNumber })
      },
    }).finally(() => (changingId.value = undefined))
    if (!isInDoubt) held.set(id, quantityIn(cart, row))
  }

  async function onSubmitCarGoods(host: Host) {
    const [goods, orderAmountSum] = [lines.value, tally.value.totalAmount]
    if (!goods.length) return toast('请选择需要报单的商品')
    if (isBelowMinimum(tally.value, fee.data ?? {})) return toast('总价低于起购价不能报单')

    const answer = await host.waitFor(host.ask(cartEndpoints.SETTLEMENT, {
      orderAmountSum,
      commodities: goods.map(({ id, buyCount }) => ({ id, count: buyCount })),
      activities: [],
      customerId,
      version: settings.version,
      clientType: shell().present ? edition.clientType : 0,
    }))
    if (answer.success) return host.open('ConfirmOrder', { goods, order: answer.data, orderAmountSum, customerId, isJm: true, infos })
    if (Number(answer.code) !== RefusalCode.goodsChanged) return explain(answer)
    await host.alert({ message: '有商品信息变更，已为您自动更新，下单前请仔细确认', confirmText: '确定' })
    await reload({ keeps: false })
  }
}
