/*
 * Tries the input checks at their limits of length and character set, and the cleaning of typed
 * text for both applications.
 */
import { expect, it } from 'vitest'
import { PhoneKind, replaceBlankAndSpecial, ValidatePassword, ValidatePhone, ValidateTaxpayerNo } from './checks'

const { any, mobile, landline } = PhoneKind

it.each([
  ['13800000001', [any, mobile]],
  ['013800000001', [any, mobile]],
  ['028-12345678', [any, landline]],
  ['1234567', [any, landline]],
  ['02812345678', []],
  ['1380000000a', []],
  ['13800000001\n', []],
])('%j is a phone number of the kinds %j', (phone, kinds) => {
  // A trailing newline must fail: without the m flag, $ matches only at the very end of the text.
  expect([any, mobile, landline].filter(kind => ValidatePhone(phone, kind))).toEqual(kinds)
})

it.each([
  ['abc12345', true],
  ['A'.repeat(16), true],
  ['abc1234', false],
  ['A'.repeat(17), false],
  ['abc1234!', false],
])('password %s: %s', (password, valid) => expect(ValidatePassword(password)).toBe(valid))

it.each([
  ['91510100MA6', true],
  ['0000001', true],
  ['0000000', false],
  ['91510100ma6', false],
  ['123456', false],
  ['1'.repeat(21), false],
])('taxpayer number %s: %s', (taxpayerNo, valid) => expect(ValidateTaxpayerNo(taxpayerNo)).toBe(valid))

it('cleans typed text as each application does', () => {
  const typed = ' 高新区/天府 大道：1-2（号），\u3000A.\\b '
  expect(replaceBlankAndSpecial(typed)).toBe('高新区天府大道1-2（号），A.b')
  expect(replaceBlankAndSpecial(typed, 'framework')).toBe('高新区天府大道：12（号），A\\b')
})
