/*
 * Runs `brokenRule` over a table of values and rules, and compares the message of the first rule
 * that fails.
 */
import { expect, test } from 'vitest'
import { brokenRule, type FieldRules } from './checks'

const required = { required: true, message: '请输入年龄' }
const decimal = { pattern: /^\d+(\.\d)?$/, message: '请输入合法数据(最多支持一位小数)' }
const named = { required: true, validator: (name: string) => name.length > 1, message: '请输入姓名' }

/**
 * A case without a message expects that no rule is broken. The number 0 counts as an answer, while
 * '', [] and false count as empty.
 */
const cases: [what: string, value: unknown, rules: FieldRules, message?: string][] = [
  ['no rules', '', []],
  ['nothing entered', undefined, required, '请输入年龄'],
  ['an emptied text', '', required, '请输入年龄'],
  ['an empty list', [], required, '请输入年龄'],
  ['an unchecked box', false, required, '请输入年龄'],
  ['an option of the value 0', 0, required],
  ['the first broken rule of several', '', [required, decimal], '请输入年龄'],
  ['the second of several', '12.55', [required, decimal], '请输入合法数据(最多支持一位小数)'],
  ['all kept', '12.5', [required, decimal]],
  ['one rule with both checks, empty', '', named, '请输入姓名'],
  ['one rule with both checks, refused', '李', named, '请输入姓名'],
]

test.each(cases)('%s', (_, value, rules, message) => expect(brokenRule(value, rules)?.message).toBe(message))

// The third argument marks the value as an option; without it, the same false is refused above.
test('a required choice takes the option false', () => expect(brokenRule(false, required, true)).toBeUndefined())
