/*
 * Emits the wheel events of the inner Picker by hand and expects `confirm` to get the matching
 * Date.
 */
import { mount } from '@vue/test-utils'
import { Picker } from 'vant'
import { expect, test, vi } from 'vitest'
import KvnDatePicker from './KvnDatePicker.vue'

test.each([
  [['2027', '03', '20'], new Date(2027, 2, 20)],
  [['2026', '02', '31'], new Date(2026, 1, 28)],
])('wheels that stop together on %s give what they show', (stopped, day) => {
  const confirm = vi.fn()
  const picker = mount(KvnDatePicker, { props: { pickeroption: { type: 'date', isshow: true, default: new Date(2026, 2, 5), confirm } } })
  const wheels = picker.findComponent(Picker).vm
  // No tick passes between the two events; 31 February 2026 has to become the 28th.
  wheels.$emit('update:modelValue', stopped)
  wheels.$emit('confirm')
  expect(confirm).toHaveBeenCalledWith(day)
})
