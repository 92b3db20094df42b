/*
 * Runs a creation against a host whose answers are held back, and checks that a checkbox on the
 * page can't be ticked during either of its two requests.
 */
import { expect, it, vi } from 'vitest'
import { createApp } from 'vue'
import { write } from '@/core/requests/endpoints'
import { succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import { useCreation } from './writes'

it('nothing can be changed while the id or the application is on its way', async () => {
  // Keeps the resolver of each request, so the test decides when it is answered.
  const asked: ((answer: ApiResult) => void)[] = []
  const host = fakeHost(() => new Promise(resolve => asked.push(resolve)))
  const box = host.layer.appendChild(Object.assign(document.createElement('input'), { type: 'checkbox' }))
  const create = createApp({}).provide(hostKey, host).runWithContext(() => useCreation(write<object>('/usecase/trial'), '订单'))
  const goOn = vi.fn()
  const creating = create(id => ({ id }), goOn)
  // Round 0 is the request for the id, round 1 the write that carries it. The click comes before
  // the answer, while the request is still open.
  for (const place of [0, 1]) {
    await vi.waitFor(() => expect(asked).toHaveLength(place + 1))
    box.click()
    expect(box.checked).toBe(false)
    asked[place]!(succeeded('7'))
  }
  await creating
  expect(goOn).toHaveBeenCalledWith('7')
})
