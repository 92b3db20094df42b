/*
 * Works out which sort order follows another, and which of two periods an activity's text shows.
 */
import { filled } from '@/core/values/filled'
import { OWN_OFFER, type ActivitySettings, type Order } from '../records'

/** Up, down, none, and round again. */
export const nextOrder = (order: Order): Order => (order === 1 ? 2 : order === 2 ? null : 1)

export function periodText({ Type, BeginTime, EndTime, CountDownBeginTime, CountDownEndTime }: ActivitySettings) {
  if (Type === OWN_OFFER) return filled`活动时间 ${BeginTime} - ${EndTime}`
  // For other types the countdown's start decides: without it there is no text.
  return CountDownBeginTime ? filled`活动时间 ${CountDownBeginTime} - ${CountDownEndTime}` : undefined
}
