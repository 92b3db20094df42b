import type { Line } from '@/core/values/segments'

/** A plan's two days. If the line is too short, it breaks between them, not at a hyphen. */
export const periodOf = ({ startDate, endDate }: { startDate?: string | null; endDate?: string | null }): Line =>
  [{ text: startDate ?? '', look: 'whole' }, { text: ' - ' }, { text: endDate ?? '', look: 'whole' }]
