/*
 * Mounts a small app and taps a button inside a listening parent.
 */
import { expect, it, vi } from 'vitest'
import { h } from 'vue'
import { mountApp } from './mountApp'

it('a tap reaches all its listeners after the clock was set back', () => {
  vi.useFakeTimers()
  const inner = vi.fn()
  const outer = vi.fn()
  document.body.innerHTML = '<div id="app"></div>'
  mountApp(() => h('div', { onClick: outer }, [h('button', { onClick: inner })]))
  document.body.click()
  // Vue compares Date.now() at an event with the time its listener was attached. These ten minutes
  // put the tap before the mount.
  vi.setSystemTime(Date.now() - 600_000)
  document.querySelector('button')!.click()
  expect([inner, outer].map(heard => heard.mock.calls.length)).toEqual([1, 1])
  vi.useRealTimers()
})
