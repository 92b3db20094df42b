/*
 * Mounts DateRange with a start and an empty end, and confirms the wheels of each without turning
 * them.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import DateRange from './DateRange.vue'

test('each end opens the wheels on its own day, and takes the one that is confirmed', async () => {
  const range = mount(DateRange, { props: { start: '2026-03-05', end: '' }, attachTo: document.body })
  const [start, end] = range.findAll('button')
  const confirm = async () => {
    await nextTick()
    document.querySelector<HTMLElement>('.van-picker__confirm')!.click()
    await nextTick()
  }

  await start!.trigger('click')
  await confirm()
  // The wheels stood on the start's own day, so confirming them changes nothing and no update is
  // expected.
  expect(range.emitted('update:start')).toBeUndefined()
  await end!.trigger('click')
  await confirm()
  expect(range.emitted('update:end')).toEqual([[expect.stringMatching(/^\d{4}-\d\d-\d\d$/)]])
})
