/*
 * Checks how typed text is corrected, first in afterEdit alone and then in mounted fields. The
 * mounted tests set the text of the real input and look at what the component emits, so they cover
 * a rule together with its wiring. Apart from the stepper's, emissions are compared as whole
 * lists, so that one too many fails as well.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import KvnSearchBar from '../search/KvnSearchBar.vue'
import KvnInput from './KvnInput.vue'
import NumberInput from './NumberInput.vue'
import QuantityStepper from './QuantityStepper.vue'
import { afterEdit, typedAmount } from './typing'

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
  // The marker gives the caret and is taken out before the edit is judged. For "111|111" after
  // "11111" no character differs, so the text behind the caret must tell what is new: 5 held less
  // 3 behind leaves 2 in front, hence "11|111".
  const { text, caret } = afterEdit(before, typed.replace('|', ''), typed.indexOf('|'), { clean: text => text.replace(/ /g, ''), maxlength: 5 })
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(left)
})

// The second is how phones copy a number from their contacts. The third was stored like that, and loses its last digit.
test.each([
  ['', '138 0000 0001 9', '13800000001'],
  ['', '\u202d+86 138 0000 0001\u202c', '13800000001'],
  ['+8613800000001', '+861380000000', '1380000000'],
])('the phone number %j, edited to %j, becomes %j', async (modelValue, typed, left) => {
  const row = mount(KvnInput, { props: { modelValue, type: 'tel', maxlength: 11 } })
  await row.get('input').setValue(typed)
  expect(row.emitted('update:modelValue')).toEqual([[left]])
})

test('a number that is composed with other words, as by voice, is corrected when it is whole', async () => {
  const field = mount(NumberInput, { props: { modelValue: '', rule: typedAmount } })
  const input = field.get('input')
  await input.trigger('compositionstart')
  input.element.value = '１2。5元'
  await input.trigger('input', { isComposing: true })
  expect(input.element.value).toBe('１2。5元')
  await input.trigger('compositionend')
  // A single emission shows that the half-composed text was not passed on.
  expect([input.element.value, field.emitted('update:modelValue')]).toEqual(['12.5', [['12.5']]])
})

// Without any digit, nobody has asked for a quantity.
test.each([['20盒', 20], ['２０', 20], ['', 0], ['两盒', undefined]])('%j, typed as a quantity, asks for %s', async (typed, asked) => {
  const stepper = mount(QuantityStepper, { props: { value: 5, min: 1, max: 99 } })
  await stepper.get('input').setValue(typed)
  // On a text field setValue sends only "input", so "change" has to follow by hand.
  await stepper.get('input').trigger('change')
  // No event at all also reads as undefined here. An emptied field asks for 0, although min is 1.
  expect(stepper.emitted('change')?.[0]?.[0]).toBe(asked)
})

test('a search has no blanks around its words, and none in a phone number', async () => {
  const bar = mount(KvnSearchBar, { props: { modelValue: '' } })
  for (const typed of ['康宁 ', '康宁 诊', '139 0000 0014']) await bar.get('input').setValue(typed)
  expect(bar.emitted('update:modelValue')).toEqual([['康宁'], ['康宁 诊'], ['13900000014']])
})
