/*
 * Checks which characters a typed name keeps, and when a newcomer is locked.
 */
import { expect, test } from 'vitest'
import { asNewcomer, cleanName } from './checklist'

// The full-width ２ goes too, since only 0-9 count as digits.
test.each([
  ['A-镇 专销组', 'A镇专销组'],
  ['A-B-C   1组', 'ABC1组'],
  ['良渚镇—专销组（２）', '良渚镇专销组'],
  [' ## ', ''],
])('"%s" is sent as "%s"', (typed, sent) => expect(cleanName(typed)).toBe(sent))

// A null `isEnable` counts as disabled, and that alone locks the row.
test.each([
  [{ isEnable: true }, { isLocked: false, isDisabled: false }],
  [{ isEnable: true, isJoinOther: true }, { isLocked: true, isDisabled: false }],
  [{ isEnable: null }, { isLocked: true, isDisabled: true }],
])('a newcomer with %j', (flags, shown) => expect(asNewcomer({ id: '1', customerName: '康宁诊所', ...flags })).toMatchObject(shown))
