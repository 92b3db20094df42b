import dayjs from 'dayjs'
import { ClockPlace, Countdown, type ActivityZone } from '../records'

const { none, toStart, toEnd, ended } = Countdown

const isEarly = ({ BeginTime }: ActivityZone, now: number) => !!BeginTime && dayjs(BeginTime).isAfter(now)
const isOver = ({ EndTime }: ActivityZone, now: number) => !!EndTime && dayjs(EndTime).isBefore(now)

export const isRunning = (zone: ActivityZone, now: number) => !isEarly(zone, now) && !isOver(zone, now)

/** What stands in place of the goods. */
export function closedTexts(zone: ActivityZone, now: number) {
  if (isEarly(zone, now) && !zone.IsOpenPreActivity) return { line: '敬请期待', subLine: '该专区活动即将开始' }
  return isOver(zone, now) ? { line: '活动已结束', subLine: '换一个专区专区看看吧' } : undefined
}

/** For each place of the clock, the countdowns during which goods can be bought. */
const whileSelling: Record<number, unknown[]> = { [ClockPlace.page]: [toEnd], [ClockPlace.nowhere]: [none], [ClockPlace.cards]: [none, toEnd] }

export const remindsOfConditions = ({ IsAccord, ShowGoodsTime, countdownType }: ActivityZone) =>
  IsAccord === false && !!whileSelling[ShowGoodsTime ?? 0]?.includes(countdownType)

export interface Strip {
  words: string
  /** How many digits the days have at least. */
  digits: number
  /** At zero the zone is another. */
  reloads: boolean
}

export function stripOf({ ShowGoodsTime, countdownType, IsOpenPreActivity }: ActivityZone): Strip | undefined {
  if (ShowGoodsTime !== ClockPlace.page) return undefined
  if (countdownType === toStart && IsOpenPreActivity) return { words: '距活动开始仅剩', digits: 1, reloads: true }
  if (countdownType === toEnd) return { words: '距活动结束仅剩', digits: 2, reloads: true }
  return countdownType === ended ? { words: '活动已经结束', digits: 1, reloads: false } : undefined
}
