/*
 * Checks which identity numbers pass, and which fault of a card's binding is named first.
 */
import { expect, it } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import { bindingChecks } from './binding'

const whole = { card: '1'.repeat(18), medicineImageUrl: ['a.png'], paymentImageUrl: ['b.png'] }

// A trailing space fails, as nothing trims the number. A wrong number is named before a missing
// picture.
it.each([
  [{}, undefined],
  [{ card: '1'.repeat(15) }, undefined],
  [{ card: `${'1'.repeat(17)}x` }, undefined],
  [{ card: `${'1'.repeat(17)}Y` }, '请填写正确的身份证号'],
  [{ card: `${'1'.repeat(18)} ` }, '请填写正确的身份证号'],
  [{ card: '1'.repeat(16), medicineImageUrl: [] }, '请填写正确的身份证号'],
  [{ medicineImageUrl: [], paymentImageUrl: [] }, '请上传拿药凭证'],
  [{ paymentImageUrl: [] }, '请上传支付凭证'],
])('the first fault of %j is %s', (changes, fault) => {
  expect(complaintOf(bindingChecks({ ...whole, ...changes }))).toBe(fault)
})
