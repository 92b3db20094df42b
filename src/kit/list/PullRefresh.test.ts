/*
 * Sends touches to a mounted list by hand and counts its refreshes.
 */
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import PullRefresh from './PullRefresh.vue'

it('a pull refreshes, also if the skeleton on which it began has gone meanwhile', () => {
  const refresh = vi.fn(async () => {})
  const skeleton = mount(PullRefresh, { props: { refresh }, slots: { default: '<p />' } }).get('p').element
  const touch = (type: string, clientY: number) =>
    skeleton.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { touches: [{ clientX: 0, clientY }] }))
  touch('touchstart', 0)
  touch('touchmove', 200)
  skeleton.remove()
  // Events of a removed element no longer bubble to the list, so only a listener on the element
  // itself hears this end.
  touch('touchend', 200)
  expect(refresh).toHaveBeenCalledOnce()
})
