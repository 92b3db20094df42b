/*
 * Runs the account form against a host with prepared answers, and checks what it concludes from
 * them and which requests it makes.
 */
import { expect, it } from 'vitest'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { platformAccounts, useAccount } from './useAccount'

const account = { id: '1', accountName: '13700000000', contactsName: '王医生' }
const lost = { ...failed('连接失败'), lost: true }
/**
 * This code isn't among those that isRefusal excludes, so it speaks about the number itself.
 */
const refused = { ...failed('账号不存在'), code: 10_001 }

/** With a platform that gives these answers in turn. */
function formWith(...answers: ApiResult[]) {
  const asked: string[] = []
  const host = fakeHost(path => (asked.push(path.split('/').at(-1)!), answers.shift()!))
  const form = Object.assign(useAccount(platformAccounts(host)), { phone: account.accountName, name: '王医生', code: '123456' })
  return { form, asked }
}

it.each([
  ['a refusal', refused, true],
  ['no connection', lost, false],
  ['a broken server', { ...failed('服务器异常'), code: 60_001 }, false],
  ['an empty answer', succeeded(null), false],
])('after %s the number counts as unregistered: %#', async (_, answer, isUnregistered) => {
  const { form } = formWith(answer)
  await form.lookUp()
  expect([form.isUnregistered, form.known]).toEqual([isUnregistered, undefined])
})

// The first answer gives each step something to forget: lookUp has marked the number unregistered,
// and register remembers it as unanswered, so its second call waits on a look for the account. The
// edit comes while that call is pending.
it.each([
  ['lookUp', refused],
  ['register', lost],
] as const)('a number that is edited is to be looked up again, and an answer for the old one is dropped: %s', async (step, first) => {
  const { form } = formWith(first, succeeded(account))
  await form[step]()
  const late = form[step]()
  form.phone = '13700000002'
  expect([await late, form.known, form.isUnregistered]).toEqual([undefined, undefined, false])
})

// The first call registers and gets no answer, the second looks and gets none either, the third
// finds the account, and the fourth returns it from known without a request.
it('registers once: also when the answer was lost, as was the next look for the account, which was made all the same', async () => {
  const { form, asked } = formWith(lost, lost, succeeded(account))
  expect([await form.register(), await form.register(), await form.register(), await form.register()]).toEqual([undefined, undefined, account, account])
  expect(asked).toEqual(['register', 'account', 'account'])
})
