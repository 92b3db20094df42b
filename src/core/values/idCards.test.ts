/*
 * Checks both identity card rules against the same kinds of numbers: the strict one, which tests
 * the birthday, and the plain one, which tests the length.
 */
import { expect, test } from 'vitest'
import { isMainlandIdCard, looksLikeIdCard, validateIdCard } from './idCards'

// A day that doesn't exist rolls over in `Date`, so month 13 comes back as January and fails. 29
// February passes for 00, read as 2000, but not for 85, read as 2085.
test.each([
  ['33010620000229001x', true], ['330106190002290018', false], ['330106198504310018', false], ['330106198513010018', false], ['330106188503120018', false],
  ['330106000229001', true], ['330106850229001', false], ['A123456789', true], ['a123456(A)', true], ['5123456(7)', true], ['2123456(7)', false],
])('the identity number %s holds: %s', (card, holds) => expect(validateIdCard(card)).toBe(holds))

test.each([
  ['33010620000229001x', true, true], ['330106198513010018', true, false], ['330106000229001', true, true],
  ['3301062000022900', false, false], ['A123456789', false, false],
])('%s looks like an identity number: %s, and is one of the mainland: %s', (card, looks, is) => {
  expect([looksLikeIdCard(card), isMainlandIdCard(card)]).toEqual([looks, is])
})
