import { computed, reactive, ref } from 'vue'
import type { Failure } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useNewest } from '@/core/screen/useNewest'
import { mul, sub } from '@/core/values/money'
import { COUPON_MALL_DETAIL_COUNT_GET, type OfPackage } from './endpoints'
import type { CouponPackage, PackageLimits } from './records'

export const NO_BOUND = 9_999_999

/** How many packages he may still buy, and at least 1. Limits that the server leaves open change nothing. */
export function judgeMax(limits: PackageLimits, before: number): number {
  const { isValidBuyCount, isValidStock } = limits
  if (typeof isValidBuyCount !== 'boolean' || typeof isValidStock !== 'boolean') return before
  const personal = isValidBuyCount ? sub(limits.issueNumber, limits.receiveNumber) : NO_BOUND
  const stock = isValidStock ? sub(limits.maxIssueNumber, limits.allReceiveNumber) : NO_BOUND
  return Math.max(1, Math.min(personal, stock))
}

export function amountsOf({ price, cost }: Partial<Pick<CouponPackage, 'price' | 'cost'>>, count: number) {
  const due = mul(price, count)
  const value = mul(cost, count)
  return { due, value, subsidy: sub(value, due) }
}

export type Amounts = ReturnType<typeof amountsOf>

interface Checking {
  query: OfPackage
  /** The server does not allow so many. */
  refused: () => unknown
  failed: (failure: Failure) => unknown
}

/** How many of a package are bought, and what that comes to. If there is a limit, the server checks each count, and only the newest check matters. */
export function usePackageCount(pack: () => CouponPackage | undefined, { query, refused, failed }: Checking) {
  const host = useHost()
  const newest = useNewest()
  const quantity = ref(1)
  const max = ref(NO_BOUND)
  const isChecking = ref(false)

  return reactive({ quantity, max, isChecking, amounts: computed(() => amountsOf(pack() ?? {}, quantity.value)), changeQuantity, bound })

  async function changeQuantity(wanted: number) {
    quantity.value = wanted
    if (pack()?.isValidBuyCount === false && pack()?.isValidStock === false) return
    isChecking.value = true
    const answer = await newest(() => host.ask(COUPON_MALL_DETAIL_COUNT_GET, { ...query, Number: wanted }))
    if (!answer) return
    isChecking.value = false
    if (!answer.success) failed(answer)
    else if (!answer.data) refused()
  }

  function bound(limits: PackageLimits) {
    max.value = judgeMax(limits, max.value)
    quantity.value = Math.min(quantity.value, max.value)
  }
}
