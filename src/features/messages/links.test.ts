/*
 * Checks where a tap on a message leads and whether the message invites to one. `tap` runs
 * `lookMsg` with two spies and reports what was opened and what page was shown, so a case can also
 * prove that nothing happened.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Host } from '@/core/screen/host'
import { auth } from '@/core/session/session'
import { invitesToLook, lookMsg } from './links'
import type { SalesmanMessage } from './records'

const message = (fields: Partial<SalesmanMessage>): SalesmanMessage => ({
  id: '1', messagesType: 1, messagesTriggerType: 1, title: '', content: '', CreateTime: '', linkType: 1, isJump: true, jumpParameter: '77', ...fields,
})

/**
 * The host is only as complete as `lookMsg` needs. A spy that wasn't called yields undefined.
 */
function tap(fields: Partial<SalesmanMessage>) {
  const open = vi.fn()
  const showPage = vi.fn()
  lookMsg(message(fields), { open } as unknown as Host, showPage)
  return { opened: open.mock.calls[0], page: showPage.mock.calls[0]?.[0] }
}

// These two ids are the ones expected in the lucky draw's address, as CustomerId=9 and
// DivisionId=5.
beforeEach(() => {
  localStorage.clear()
  auth.setLuckyDrawUserId('9')
  auth.setDivisionId('5')
})

// Type 0 opens its order only with `isJump`, while type 16 opens regardless. Type 1000 has no
// entry and opens nothing.
it.each([
  [{ linkType: 0 }, ['OrderDetails', { id: '77' }]],
  [{ linkType: 0, isJump: false }, undefined],
  [{ linkType: 16, isJump: false }, ['CustomerInfo', { Id: '77' }]],
  [{ linkType: 17 }, ['MissionCenterDetail', { id: '77', tab: 'myMission', type: 'order' }]],
  [{ linkType: 18 }, ['ManagerJoinDetails', { id: '77', approvaled: true }]],
  [{ linkType: 29 }, ['ChainStoreBindDetails', { id: '77', approvaled: true }, { app: 'framework' }]],
  [{ linkType: 1000 }, undefined],
])('a message with %o opens %o', (fields, opened) => {
  expect(tap(fields).opened).toEqual(opened)
})

// The link type stays 1, which would open an order, so the undefined `opened` shows that the lucky
// draw is checked first. A CustomerId already in the address is kept.
it.each([
  ['https://draw.test/luckydraw', 'https://draw.test/luckydraw?CustomerId=9&DivisionId=5'],
  ['https://draw.test/luckydraw?CustomerId=8', 'https://draw.test/luckydraw?CustomerId=8&DivisionId=5'],
  ['javascript:alert("luckydraw")', undefined],
])('the lucky draw at %s is shown at %s, whatever the kind of link', (jumpParameter, page) => {
  expect(tap({ jumpParameter })).toEqual({ opened: undefined, page })
})

// A policy message invites even without `isJump`; type 20 doesn't, even with it.
it.each([
  [{ linkType: 1 }, true],
  [{ linkType: 1, isJump: false }, false],
  [{ linkType: 20 }, false],
  [{ linkType: 1000 }, false],
  [{ linkType: 5, isJump: false, messagesType: 3 }, true],
])('a message with %o says "去看看": %s', (fields, invites) => {
  expect(invitesToLook(message(fields))).toBe(invites)
})
