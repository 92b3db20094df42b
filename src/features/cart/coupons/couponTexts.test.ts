/*
 * Checks the texts of a coupon's card against one base coupon, once bound to named goods and once
 * to named activities. toMatchObject skips fields that it isn't given, such as unit, but an array
 * must match in length and order.
 */
import { expect, it } from 'vitest'
import { couponTexts } from './couponTexts'

const coupon = {
  id: '1', deductionType: 1, deductionValue: 10, lowestAmount: 100, validityMode: 1, validityStartTime: '2025-03-01', validityEndTime: '2025-03-31',
}

it('a coupon for named goods lists them, and reads otherwise where it is of no use', () => {
  const named = { ...coupon, goods: [{ name: '海报' }, { goodsName: '展架' }] }
  expect(couponTexts(named, true)).toMatchObject({
    threshold: '满100元立减',
    scope: '仅限购买【海报】可用',
    rules: ['使用说明：满100元可用', '有效期: 2025.03.01 - 2025.03.31', '使用权限：仅限购买:', '海报、展架...'],
  })
  expect(couponTexts(named, false)).toMatchObject({ threshold: '满100元可用', scope: '指定商品可用【海报】可用' })
})

it('a coupon for named activities that runs out after some days', () => {
  const specialActivityList = [{ activityName: '春' }, { activityName: '秋' }]
  // With failureDays 7 the 有效期 rule drops out although validityMode is 1, so three rules are left.
  expect(couponTexts({ ...coupon, isMultiCommodity: true, useScope: 2, failureDays: 7, specialActivityList }, true)).toMatchObject({
    validity: ['有效期至: 2025.03.31', '领取后7天有效'],
    rules: ['使用说明：满100元可用', '使用权限：仅限购买指定活动中的商品', '春、秋'],
  })
})
