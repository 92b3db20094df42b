import { expect, it, vi } from 'vitest'
import { createApp } from 'vue'
import { shownToast } from '@/core/feedback/toast'
import { write } from '@/core/requests/endpoints'
import { succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import { NOT_ALL_SENT } from '@/core/screen/writes'
import { useCreation } from './writes'

it.each([['the id', 0], ['the application', 1]])('what is typed while %s is on its way is not taken for sent', async (_, typedDuring) => {
  const asked: ((answer: ApiResult) => void)[] = []
  const host = fakeHost(() => new Promise(resolve => asked.push(resolve)))
  const create = createApp({}).provide(hostKey, host).runWithContext(() => useCreation(write<object>('/usecase/trial'), '订单'))
  const form = { account: '622202' }
  const goOn = vi.fn()
  const body = { ...form }
  const creating = create(id => ({ id, ...body }), goOn, () => form)
  for (const place of [0, 1]) {
    await vi.waitFor(() => expect(asked).toHaveLength(place + 1))
    if (place === typedDuring) form.account += '1'
    asked[place]!(succeeded('7'))
  }
  await creating
  expect([shownToast()?.text, goOn.mock.calls]).toEqual([NOT_ALL_SENT, []])
})
