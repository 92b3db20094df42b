import dayjs from 'dayjs'

/** How the server writes a time, and a day. */
export const TIME = 'YYYY-MM-DD HH:mm:ss'
export const DAY = 'YYYY-MM-DD'

export const now = () => dayjs().format(TIME)
/** This time of day, so many days back. */
export const daysAgo = (days: number) => dayjs().subtract(days, 'day').format(TIME)
/** The day alone. */
export const inDays = (days: number) => dayjs().add(days, 'day').format(DAY)
