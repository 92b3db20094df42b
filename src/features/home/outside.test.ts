/*
 * Opens outside pages from a fake host and a recording shell, then checks which frames the phone
 * was asked for and with what addresses. The shared `host` answers a path listed in `answers` with
 * success and fails the others. `opened` reads the current `phone`, so a new shell is set before
 * each test, together with the same session values; the frames of one test can't show up in the
 * next.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { failed, succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { auth } from '@/core/session/session'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import { granulesPage, openConsignment, openGranules, openLinkAi, openPoct, openPriceTag, registerBranchRoom, registerCustomer } from './outside'

let phone: RecordingShell
const answers: Record<string, unknown> = {
  '/api/poct/salesman-poct-token': 'a+b',
  '/query/person/login/price-tag-login-key': 'k&1',
  '/query/system/config/dispose-by-code': 'gh_tags',
}
const host = fakeHost(path => (path in answers ? succeeded(answers[path]) : failed()))
/**
 * Keeps the pages of the `openFrame` requests in the order they were made; an empty array drops
 * the other requests.
 */
const opened = () => phone.asked.flatMap(([name, page]) => (name === 'openFrame' ? [page as { name: string; url: string; params?: { url: string } }] : []))

beforeEach(() => {
  setShell((phone = recordingShell()))
  auth.setToken('t=1')
  auth.setUserId('u1')
  auth.setSetSalesmanID('s1')
  auth.setLuckyDrawUserId('s1')
})

it('tells the quick tests the number of the division; an unknown one is 2', async () => {
  // The first division stands in the table as 4, the second is absent and falls back to 2. The
  // expected addresses follow the order of this loop.
  for (const division of ['7040869251959488512', '1']) {
    auth.setDivisionId(division)
    await openPoct(host, 'order')
  }
  expect(opened().map(frame => frame.params?.url)).toEqual([
    expect.stringMatching(/saler\.html\?start=order&did=4&uid=u1&sid=s1&token=a%2Bb$/),
    expect.stringMatching(/did=2&/),
  ])
})

it('lets nobody register customers whose account is being closed', async () => {
  await registerCustomer(fakeHost(() => succeeded(true)))
  expect(opened()).toEqual([])
  expect(document.body.textContent).toContain('正在办理账号关闭中，无法注册用户')
})

it.each([openPoct, openGranules, registerBranchRoom])('%o opens nothing for who has gone on before the answer', async open => {
  // The user goes back while the request is being answered, so the answer is a success but
  // `isOnTop()` no longer holds when the waiting function continues.
  const left = fakeHost(() => {
    left.back()
    return succeeded(open === registerBranchRoom ? { signature: 's' } : 'https://outside.example/?s=1')
  })
  await open(left)
  expect(opened()).toEqual([])
})

it('closes the assistant when its page asks for it', () => {
  openLinkAi()
  // The pattern ends right after `appType`, so it also proves that `isPc` isn't added when a phone
  // is present.
  expect(opened()[0]?.url).toMatch(/\?token=t%3D1&customerId=u1&appType=vuagwbk_cjy$/)
  expect(phone.frames()).toEqual(['LinkAi'])
  phone.fire('closeLinkAi')
  expect(phone.frames()).toEqual([])
})

it.each([
  ['https://g.example/app?s=abc', 'https://g.example/app?s=abc&to=order'],
  ['https://g.example/app?s=a b==', 'https://g.example/app?s=a%20b%3D%3D&to=order'],
  ['https://g.example/app', 'https://g.example/app?s=&to=order'],
  ['javascript:alert(1)', undefined],
])('reads the key out of %s', (address, page) => {
  expect(granulesPage(address, 'order')).toBe(page)
})

it('signs for the consignment program, and hands over to WeChat only where it is installed', async () => {
  vi.spyOn(Date, 'now').mockReturnValue(1_700_000_000_000)
  const call = vi.fn((method: string, _args?: object, onAnswer?: (result: unknown) => void) => onAnswer?.(method === 'isInstalled' ? { installed: true } : {}))
  phone.module = () => ({ call })
  await openConsignment(host)
  // md5 of "s1", the time and the key "local".
  expect(call.mock.lastCall?.[1]).toMatchObject({
    userName: 'gh_consignment',
    path: '/subcontract/mine/index?EmployeeId=s1&Timestamp=1700000000000&Sign=f985efdf330fc6390586b3108225d186',
  })

  // From here WeChat counts as missing. The last call must then still be the question
  // `isInstalled`, which shows that no launch followed it.
  call.mockImplementation((_method, _args, onAnswer) => onAnswer?.({ installed: false }))
  await openPriceTag(host)
  expect(document.body.textContent).toContain('当前设备未安装微信客户端')
  expect(call.mock.lastCall?.[0]).toBe('isInstalled')
})
