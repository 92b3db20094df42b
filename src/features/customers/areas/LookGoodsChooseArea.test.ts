/*
 * Mounts the area picker against a host that gives one fixed answer, and checks which events reach
 * its holder. `noArea` carries true after a failed load and false for an empty list.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import LookGoodsChooseArea from './LookGoodsChooseArea.vue'

const [west, east] = [{ id: '1', fullName: '西湖区' }, { id: '2', fullName: '上城区' }]

async function asked(answer: ApiResult) {
  const provide = { [hostKey as symbol]: fakeHost(() => answer) }
  // The stub renders the overlay's slot in place while `show` is true, so the inputs and the
  // button can be found in the wrapper.
  const picker = mount(LookGoodsChooseArea, { global: { provide, stubs: { PageOverlay: { props: ['show'], template: '<div v-if="show"><slot /></div>' } } } })
  await flushPromises()
  await picker.vm.init()
  return picker
}

it.each([
  ['a failed load', failed(), { noArea: [[true]] }],
  ['no areas', succeeded([]), { noArea: [[false]] }],
  ['a single area', succeeded([west]), { getArea: [[west]] }],
])('tells its holder of %s without asking', async (_, answer, events) => {
  // Comparing the whole record of events also proves that nothing else was emitted.
  expect((await asked(answer)).emitted()).toEqual(events)
})

it('hands over the one of several that is confirmed', async () => {
  const picker = await asked(succeeded([west, east]))
  // Index 1 is `east`; the choice is handed over after the footer button is clicked.
  await picker.findAll('input')[1]!.trigger('change')
  await picker.get('footer button').trigger('click')
  expect(picker.emitted('getArea')).toEqual([[east]])
})
