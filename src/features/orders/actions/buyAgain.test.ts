/*
 * Runs `buyAgain` through pairs of answers, one to the check and one to the write, and notes each
 * visible effect in `steps`. The joined steps are compared as one text, so their order counts as
 * well as their presence.
 */
import { expect, test, vi } from 'vitest'
import { toast } from '@/core/feedback/toast'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { customerCart } from '@/features/goods/buying/quantities'
import { buyAgain } from './buyAgain'

vi.mock('@/core/feedback/toast')

const code = (data: number | null) => succeeded(data)

test.each<[name: string, check: ApiResult, agrees: boolean, answer: ApiResult, follows: string]>([
  ['all goes in', code(0), true, code(0), 'write count cart 加购成功'],
  ['a check without data', code(null), true, code(0), 'write count cart 加购成功'],
  ['a failed check', failed('繁忙'), true, code(10_002), 'write count 当前全部商品未加入购物车'],
  ['some is no longer sold', code(10_001), true, code(10_001), 'ask write count 部分商品已加入购物车'],
  ['he would rather not', code(10_001), false, code(0), 'ask'],
  ['the cart is full', code(10_003), true, code(0), 'alert'],
  ['it has filled up since', code(0), true, code(10_003), 'write count alert'],
  ['an unknown code', code(7), true, code(7), 'write count'],
  ['a refusal', code(0), true, failed('订单不存在'), 'write count 订单不存在'],
])('%s', async (_, check, agrees, answer, follows) => {
  const steps: string[] = []
  vi.mocked(toast).mockImplementation(text => void steps.push(String(text)))
  const host = fakeHost(path => {
    // The check leaves no step, so a row that begins with `write` went straight through without a
    // question.
    if (path.endsWith('judge')) return check
    steps.push(path.endsWith('again') ? 'write' : 'count')
    return path.endsWith('again') ? answer : succeeded({ productCount: 1 })
  })
  // `push` returns the new length, which is never 0 here, so the answer to the question is
  // `agrees` alone.
  const user = { confirm: async () => !!steps.push('ask') && agrees, alert: async () => void steps.push('alert') }
  // The user's dialogs must come after the spread, or the fake host's own would win.
  await buyAgain({ ...host, ...user }, '1', customerCart('7'), () => steps.push('cart'))
  expect(steps.join(' ')).toBe(follows)
})
