/*
 * Checks that the age rules tell a missing age from a malformed one by their messages.
 */
import { expect, test } from 'vitest'
import { brokenRule } from '@/kit/form/checks'
import { caseRules } from './form'

const MALFORMED = '请输入合法数据(最多支持一位小数)'

// The number 0 counts as filled in, unlike '' and null.
test.each([
  ['12', undefined], ['12.5', undefined], ['0.5', undefined], [0, undefined],
  ['', '请输入年龄'], [null, '请输入年龄'],
  ['1.55', MALFORMED], ['12.', MALFORMED], ['.5', MALFORMED], ['-1', MALFORMED],
])('of the age %j the form says %j', (age, message) => {
  expect(brokenRule(age, caseRules.age)?.message).toBe(message)
})
