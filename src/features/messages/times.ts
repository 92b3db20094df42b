import dayjs from 'dayjs'

/** A message's time as one says it; the year only where it was another. */
export function messageTime(time: string, now = dayjs()): string {
  const at = dayjs(time)
  if (!at.isValid()) return time
  const clock = at.format('HH:mm')
  if (at.isSame(now, 'day')) return `今天 ${clock}`
  if (at.isSame(now.subtract(1, 'day'), 'day')) return `昨天 ${clock}`
  return at.format(at.isSame(now, 'year') ? 'M月D日 HH:mm' : 'YYYY年M月D日 HH:mm')
}
