/** The day of a time as the server writes it; empty without one. */
export const dayOf = (time: string | null | undefined) => time?.split(' ')[0] ?? ''
