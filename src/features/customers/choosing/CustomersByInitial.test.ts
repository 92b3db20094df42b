/*
 * Drives the customer list with fake timers and a counting server, to show that typing is
 * debounced and that a chosen customer stays chosen when the list is loaded again.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import CustomersByInitial from './CustomersByInitial.vue'

test('it searches once the typing has paused, and the choice outlives the search', async ({ onTestFinished }) => {
  // The fake clock has to be in place before typing starts the delay; `onTestFinished` restores
  // the real one even if an expectation fails.
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const clinic = { customerId: '1', customerName: '康宁诊所' }
  const server = vi.fn(() => succeeded([{ pinYinTitle: 'K', myCustomerInfoPinYinOutList: [clinic] }]))
  const list = mount(CustomersByInitial, { props: { placeholder: '' }, global: { provide: { [hostKey as symbol]: fakeHost(server) } } })
  await flushPromises()
  await list.get('[type=radio]').setValue()
  expect(list.emitted('choose')).toEqual([[clinic]])
  // Plays the parent's part: the choice comes back as a prop.
  await list.setProps({ chosenId: '1' })

  for (const typed of ['康', '康宁']) await list.get('[type=search]').setValue(typed)
  await vi.advanceTimersByTimeAsync(500)
  // One call comes from mounting and one from both inputs together, so "康" is never searched
  // alone.
  expect(server).toHaveBeenCalledTimes(2)
  expect(server).toHaveBeenLastCalledWith(expect.anything(), { keyWords: '康宁' })
  expect(list.get<HTMLInputElement>('[type=radio]').element.checked).toBe(true)
})
