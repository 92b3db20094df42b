import { mul } from '@/core/values/money'
import { DeductionType, type StockCoupon } from '@/features/coupons/records'
import type { GoodsCoupon } from '../records'

/** A share of the price as the number before "折": 0.85 is 8 and ".5", 0.805 is 8 and ".05". */
function discountOf(share?: number) {
  const [LimitF, decimals = ''] = mul(share, 10, 2).toFixed(2).split('.')
  return { deductionValue: Number(LimitF), LimitL: `.${decimals.replace(/0$/, '')}` }
}

/** The coupon in the words that its card reads. */
export function panelCoupon({ OutCouponDto: coupon, ...entry }: GoodsCoupon): StockCoupon {
  const issue = coupon?.OutCouponIssueDto ?? {}
  return {
    ...entry,
    isReceive: coupon?.IsReceive,
    validityStartTime: coupon?.ValidityBeginTime,
    validityEndTime: coupon?.ValidityEndTime,
    goods: issue.OutCouponLimitGoodsDtos?.map(({ GoodsName }) => ({ goodsName: GoodsName })),
    lowestAmount: issue.OutCouponUseRequireDto?.LowestAmount ?? entry.lowestAmount,
    failureDays: issue.FailureDays,
    deductionType: issue.DeductionMode,
    ...(issue.DeductionMode === DeductionType.discount ? discountOf(issue.DeductionLimit) : { deductionValue: issue.DeductionLimit }),
  }
}
