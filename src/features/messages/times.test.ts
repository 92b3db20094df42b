/*
 * Checks the wording around New Year, when yesterday lies in another year, and that unreadable
 * text comes back unchanged.
 */
import dayjs from 'dayjs'
import { expect, it } from 'vitest'
import { messageTime } from './times'

it.each([
  ['2026-01-01 00:05:00', '今天 00:05'],
  ['2025-12-31 23:59:59', '昨天 23:59'],
  ['2025-12-30 09:30:00', '2025年12月30日 09:30'],
  ['刚刚', '刚刚'],
])('%s is %s on New Year’s morning', (time, said) => expect(messageTime(time, dayjs('2026-01-01 08:00'))).toBe(said))
