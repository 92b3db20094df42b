/*
 * Follows one record through a change of key, a late answer and failing reloads. Requests are
 * numbered from 0 in the order they were sent, and `settle` answers them by that number, so one
 * for the old key can be answered after the key has changed.
 */
import { expect, it } from 'vitest'
import { nextTick, ref } from 'vue'
import { useRecord } from './useRecord'
import type { ApiResult } from '../requests/results'

const ok = (data: string): ApiResult<string> => ({ success: true, code: 0, msg: '', data })
const failure: ApiResult<string> = { success: false, told: true, code: 500, msg: '连接失败', data: '' }

it('never shows a record under another key, and keeps what it has when a reload fails', async () => {
  const answers: ((answer: ApiResult<string>) => void)[] = []
  const settle = async (place: number, answer: ApiResult<string>) => {
    answers[place]!(answer)
    await new Promise(resolve => setTimeout(resolve))
  }
  const id = ref('1')
  const order = useRecord(() => id.value, () => new Promise<ApiResult<string>>(resolve => answers.push(resolve)))
  await settle(0, ok('第一单'))
  expect(order).toMatchObject({ state: 'ready', data: '第一单' })

  void order.reload()
  id.value = '2'
  // The watcher on the key runs at the next flush; until then request 2 hasn't been sent.
  await nextTick()
  expect(order).toMatchObject({ state: 'loading', data: undefined })
  await settle(1, ok('第一单'))
  expect(order.data).toBeUndefined()
  await settle(2, failure)
  expect(order).toMatchObject({ state: 'failed', reason: '连接失败' })

  void order.reload()
  await settle(3, ok('第二单'))
  void order.reload()
  // The record stayed `ready` while it was loading again, and a failure only turns `loading` into
  // `failed`.
  await settle(4, failure)
  expect(order).toMatchObject({ state: 'ready', data: '第二单' })
})
