import dayjs from 'dayjs'
import type { DateValue } from './dates'

/** The time between two instants as whole days and a clock without leading zeros. If the second is the earlier one, all parts are negative. */
export function _analysisActivityDiffTime(later: DateValue, earlier: DateValue): [days: string, clock: string] | undefined {
  if (!later || !earlier) return undefined
  const seconds = Math.round(dayjs(later).diff(earlier) / 1_000)
  const [days, ...clock] = [seconds / 86_400, (seconds / 3_600) % 24, (seconds / 60) % 60, seconds % 60].map(Math.trunc)
  return [String(days), clock.join(':')]
}

/** Hours, minutes and seconds of a clock, with two digits each. */
export function _setTimerArr(clock: string): string[] | undefined {
  const parts = clock.split(':')
  return parts.length === 3 ? parts.map(part => part.padStart(2, '0')) : undefined
}
