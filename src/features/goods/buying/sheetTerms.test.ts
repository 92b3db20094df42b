/*
 * Checks what a wanted quantity becomes under the terms of goods, of an activity and of an
 * intention order's caps, and what each filing status offers the customer. The tables give the
 * input first and the expected results after it.
 */
import { expect, test } from 'vitest'
import type { PurchaseFields } from '../purchaseFields'
import { isResubmit, openFiling } from './filing'
import { capText, leftUnder, settle, sheetTerms } from './sheetTerms'

/**
 * Steps lie at 10, 15, 20 and so on; without a `maxNumber` the stock of 100 is the maximum.
 */
const fives = { purchaseNumber: 10, stepNumber: 5, stock: 100 }

// The last figure is the limit reported, absent below the maximum. With step 10 and maximum 48, 46
// snaps to 50, which is too much, and so comes down to the highest step, 40.
test.each<[PurchaseFields, number, number, number?]>([
  [fives, 13, 15],
  [fives, 12, 10],
  [fives, 3, 10],
  [{ ...fives, maxNumber: 48 }, 48, 48, 48],
  [{ ...fives, maxNumber: 48, stepNumber: 10 }, 46, 40, 48],
  [{ stepNumber: 4, maxNumber: 10, stock: 99 }, 12, 9, 10],
  [{ ...fives, stock: 32 }, 40, 32, 32],
  [{ ...fives, stock: 6 }, 1, 6, 6],
])('under %o, %i becomes %i', (goods, wanted, count, limit) => expect(settle(wanted, sheetTerms(goods))).toEqual({ count, limit }))

test("an activity's terms go before the goods', if it is one", () => {
  const activity = { maxNumber: null, stock: 20, stepNumber: 2 }
  expect(sheetTerms(fives, { ...activity, activityType: 1 })).toMatchObject({ start: 10, step: 2, max: 20 })
  expect(sheetTerms(fives, activity)).toMatchObject({ step: 5, max: 100 })
})

// With 12 bought this month 18 are left, so the 2 left today decide; with 31 the remainder of -1
// is held at 0.
test.each([
  [12, 2, '该药品已达到当日拟采上限'],
  [29, 1, '该药品已达到当月拟采上限'],
  [31, 0, '该药品已达到当月拟采上限'],
])('with 3 of 5 bought today and %i of 30 this month, a typed 9 becomes %i', (monthBuyedCount, count, text) => {
  const caps = { dayLimitBuyCount: 5, dayBuyedCount: 3, monthLimitBuyCount: 30, monthBuyedCount }
  expect(settle(9, sheetTerms({ stock: 100 }), leftUnder(caps))).toEqual({ count })
  expect([capText(count - 1, caps), capText(count, caps)]).toEqual([undefined, text])
})

test.each([
  [null, '备案申请', true, false, false],
  [1, '审核中', undefined, false, false],
  [2, undefined, undefined, false, false],
  [3, '重新提交', true, true, true],
  [4, '重新申请', true, false, true],
  [5, undefined, undefined, false, false],
])('filing state %s', (purchaseAuditStatus, ...expected) => {
  const goods = { isPurchaseRequired: true, purchaseAuditStatus }
  expect([openFiling(goods)?.button, openFiling(goods)?.mayApply, isResubmit(goods, 'card'), isResubmit(goods, 'bar')]).toEqual(expected)
})
