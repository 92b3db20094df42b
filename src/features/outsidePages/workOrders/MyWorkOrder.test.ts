/*
 * Mounts the work-order sheet over a stubbed frame, to see what it does with signatures that come
 * late or not at all. An answer to an earlier opening must not show in a later one, and an answer
 * without data closes the sheet.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import IframeBox from '@/kit/popup/IframeBox.vue'
import MyWorkOrder from './MyWorkOrder.vue'

it('opened again, it shows no page but the one that is signed for this opening', async () => {
  const answers: ((answer: object) => void)[] = []
  // The requests wait in `answers` in the order they were made, so `sign(1)` settles the second
  // one.
  const host = { ask: () => new Promise(resolve => answers.push(resolve)) }
  const sheet = mount(MyWorkOrder, { props: { show: false }, global: { provide: { [hostKey as symbol]: host }, stubs: { IframeBox: true } } })
  const sign = async (opening: number) => {
    answers[opening]!({ success: true, data: { userId: '1', sign: `s${opening}`, timestamp: '0' } })
    await flushPromises()
  }
  const shown = () => sheet.getComponent(IframeBox).props('address')?.match(/Sign=(\w+)/)?.[1]

  await sheet.setProps({ show: true })
  await sign(0)
  expect(shown()).toBe('s0')
  // Two more openings leave requests 1 and 2 both waiting, and only 2 belongs to the sheet as it
  // now stands.
  for (const show of [false, true, false, true]) await sheet.setProps({ show })
  expect(shown()).toBeUndefined()
  await sign(1)
  expect(shown()).toBeUndefined()
  await sign(2)
  expect(shown()).toBe('s2')
})

it('closes when the answer has no signature', async () => {
  const host = fakeHost(() => succeeded(null))
  const sheet = mount(MyWorkOrder, { props: { show: false }, global: { provide: { [hostKey as symbol]: host }, stubs: { IframeBox: true } } })
  await sheet.setProps({ show: true })
  await flushPromises()
  expect(sheet.emitted('update:show')).toEqual([[false]])
})
