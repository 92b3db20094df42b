/*
 * Turns a settled coupon into the texts of its card, from the coupon and isUsable alone. Lines
 * that don't apply come out falsy and are left to present.
 */
import { _setTimeStr } from '@/core/values/dates'
import { present } from '@/core/values/present'
import type { SettledCoupon } from '../records'

const GOODS_COUPON = 2
const BY_TENTHS = 2
const FIXED_PERIOD = 1
const NAMED_ACTIVITIES = 2

/**
 * Indexed by useScope, as is scopeRules, so the order counts: the entry for named activities must
 * stay at NAMED_ACTIVITIES, 2.
 */
const scopes = ['全场通用', '原价商品可用', '指定活动可用']
const scopeRules = ['全场通用', '原价商品可用', '仅限购买指定活动中的商品']

const time = (time?: string | null) => _setTimeStr(time, 'dateAndTime')

/** All that a coupon's card says. */
export function couponTexts(coupon: SettledCoupon, isUsable: boolean) {
  const { lowestAmount, isMultiCommodity, validityEndTime, failureDays } = coupon
  // Without a useScope the coupon gets entry 0, 全场通用.
  const useScope = coupon.useScope ?? 0
  const goods = coupon.goods ?? []
  // With || an empty name falls through to goodsName as well. The list in the rules prefers
  // goodsName instead.
  const firstGoods = goods[0]?.name || goods[0]?.goodsName || '无名'
  return {
    unit: coupon.deductionType === BY_TENTHS ? '折' : '元',
    threshold: lowestAmount ? `满${lowestAmount}元${isUsable ? '立减' : '可用'}` : '',
    kind: coupon.type === GOODS_COUPON ? '商品券' : '现金券',
    scope: isMultiCommodity ? scopes[useScope] : `${isUsable ? '仅限购买' : '指定商品可用'}【${firstGoods}】可用`,
    validity: present(validityEndTime && `有效期至: ${time(validityEndTime)}`, failureDays && `领取后${failureDays}天有效`),
    rules: present(
      `使用说明：${lowestAmount ? `满${lowestAmount}元可用` : ''}`,
      !failureDays && coupon.validityMode === FIXED_PERIOD && `有效期: ${time(coupon.validityStartTime)} - ${time(validityEndTime)}`,
      `使用权限：${isMultiCommodity ? (scopeRules[useScope] ?? '') : '仅限购买:'}`,
      !isMultiCommodity && goods.length && `${goods.map(({ name, goodsName }) => goodsName || name).join('、')}...`,
      useScope === NAMED_ACTIVITIES && coupon.specialActivityList?.map(({ activityName }) => activityName).join('、'),
    ),
  }
}
