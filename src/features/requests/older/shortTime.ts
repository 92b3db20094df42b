/** A time of the present year goes without it. */
export const shortTime = (time: string | null | undefined, year = new Date().getFullYear()) => (time ?? '').replace(`${year}-`, '')
