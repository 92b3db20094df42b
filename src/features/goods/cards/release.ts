import dayjs from 'dayjs'
import { Format_Date } from '@/core/values/dates'
import { filled } from '@/core/values/filled'
import type { Goods } from '../records'

export interface ReleaseLine {
  text: string
  isUrgent: boolean
}

export const untilRelease = (days: number | undefined, isUrgent: boolean): ReleaseLine => ({ text: filled`距专销释放还剩：${days}天`, isUrgent })
export const untilLoss = (days: number | undefined, mark = '，'): ReleaseLine => ({ text: filled`已过释放期${mark}${days}天后将失去专销权`, isUrgent: true })

/**
 * How long the customer's exclusive right to the goods still holds. The list's card counts from now and falls silent after
 * the release; the others count from midnight. The detail goes by the hour, the cards by the day.
 */
export function releaseLine({ controlInfo, isSoldOut }: Pick<Goods, 'controlInfo' | 'isSoldOut'>, place: 'card' | 'item' | 'detail', now = dayjs()) {
  const { isControl, releaseTime, loseTime, expirationDays = 0 } = controlInfo ?? {}
  if (!isControl || !releaseTime) return undefined
  const daysTo = (time: string) => dayjs(time).diff(now.startOf('day'), 'day')
  const isUrgent = daysTo(releaseTime) <= expirationDays
  if (place === 'card') return now.format(Format_Date) < releaseTime ? untilRelease(dayjs(releaseTime).diff(now, 'day'), isUrgent) : undefined

  if (isSoldOut) return undefined
  const isPast = (time: string) => now.isAfter(time, place === 'item' ? 'day' : undefined)
  if (!isPast(releaseTime)) return untilRelease(daysTo(releaseTime), isUrgent)
  return loseTime && !isPast(loseTime) ? untilLoss(daysTo(loseTime), place === 'item' ? '，' : '：') : undefined
}
