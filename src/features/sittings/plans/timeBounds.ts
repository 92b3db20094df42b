import dayjs from 'dayjs'
import { formateDatetime, type DateValue } from '@/core/values/dates'

/** A plan's times as they are shown and sent. */
export const planTime = (time: DateValue) => formateDatetime(time, 'YYYY/MM/DD HH:mm')

/** A task's first and last day. */
export interface Period {
  startDate: string
  endDate: string
}

const LATEST = '2035-01-01'

/** What the picker of one of the two times offers: a plan lies within one day, and within its task's period where it has one. */
export function timeBounds(picked: 'startTime' | 'endTime', { startTime, endTime }: { startTime: string; endTime: string }, now: Date, period?: Period) {
  const today = dayjs(now).startOf('day')
  const [earliest, latest] =
    picked === 'startTime' && endTime ? [dayjs(endTime).startOf('day'), dayjs(endTime)]
    : picked === 'endTime' && startTime ? [dayjs(startTime), dayjs(startTime).endOf('day')]
    : period ? [today.isAfter(period.startDate) ? today : dayjs(period.startDate).startOf('day'), dayjs(period.endDate).endOf('day')]
    : [today, dayjs(LATEST)]
  // If the task has just run out, only its last day is offered.
  return { minDate: (earliest.isAfter(latest) ? latest.startOf('day') : earliest).toDate(), maxDate: latest.toDate() }
}
