import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import KvnInput from './KvnInput.vue'
import { afterEdit } from './typing'

// "|" is the caret; five characters are allowed, and no blanks.
test.each([
  ['', '12 34 5|', '12345|'],
  ['', '12 34 56 7|', '12345|'],
  ['1234', '12ab|34', '12a|34'],
  ['12345', '12x|345', '12|345'],
  ['11111', '111|111', '11|111'],
  ['12345678', '123|5678', '123|5678'],
  ['12345678', '123456789|', '12345678|'],
  ['12345678', 'abcdefg|', 'abcde|'],
  ['1234', '1234😀😀|', '1234😀|'],
])('%j, edited to %j, becomes %j', (before, typed, left) => {
  const { text, caret } = afterEdit(before, typed.replace('|', ''), typed.indexOf('|'), { clean: text => text.replace(/ /g, ''), maxlength: 5 })
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(left)
})

test('a phone number that is pasted with its blanks keeps its digits', async () => {
  const row = mount(KvnInput, { props: { modelValue: '', type: 'tel', maxlength: 11 } })
  await row.get('input').setValue('138 0000 0001 9')
  expect(row.emitted('update:modelValue')).toEqual([['13800000001']])
})
