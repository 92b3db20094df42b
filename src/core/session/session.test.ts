/*
 * Runs the session's storage under a faked clock, so that expiry is reached without waiting, and
 * checks what values come back as and what clearing leaves behind.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { auth, clearStoredSession, expiringStorage } from './session'

beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

it('forgets a login after a day, but not the division', () => {
  // Expiry counts whole seconds: a token set in second 1,700,000,000 ends with second
  // 1,700,086,400. The 999 ms are floored away, so only the next second is past it.
  vi.setSystemTime(1_700_000_000_999)
  auth.setToken('t1')
  auth.setDivisionId('7000295458140848128')
  vi.setSystemTime(1_700_086_400_999)
  expect(auth.getToken()).toBe('t1')
  vi.setSystemTime(1_700_086_401_000)
  expect(auth.getToken()).toBeUndefined()
  expect(auth.getDivisionId()).toBe('7000295458140848128')
})

it.each([
  ['a record', { 岗位: '推广经理' }, { 岗位: '推广经理' }],
  ['a number, as text', 1, '1'],
  ['a text with a bracket that is no JSON', '[待定', '[待定'],
  ['nothing', undefined, undefined],
  ['null, as nothing', null, undefined],
])('gives back %s', (_, value, expected) => {
  // null and undefined store nothing, so the read finds no entry.
  expiringStorage.set('key', value)
  expect(expiringStorage.get('key')).toEqual(expected)
})

it('keeps the phone number for the next login and the messages when the session is cleared', () => {
  auth.setToken('t1')
  auth.setLoginPhone('13800000001')
  localStorage.setItem('msgListBusiness', '{}')
  localStorage.setItem('userAgreement', '1')
  sessionStorage.setItem('shown', '1')
  clearStoredSession()
  // The phone number's expiry entry must stay with it, or the number would never lapse.
  expect(Object.keys(localStorage).sort()).toEqual(['Access-LoginPhone', 'Access-LoginPhone_expire', 'msgListBusiness'])
  expect(sessionStorage.length).toBe(0)
})
