/*
 * Gives a meeting its state label and its time text for display. The look of a state comes from a
 * table keyed by the server's number, while `timeText` joins what `dateOf` and `clockOf` make of
 * the start and end.
 */
import { formateDatetime } from '@/core/values/dates'
import type { IconName } from '@/kit/icons'
import type { Tone } from '@/kit/texts/KvnTag.vue'
import { ConferenceState, type AcademicConferenceSummary } from './records'

/**
 * The `Record` type demands an entry for every state, so a new state without one fails to compile.
 */
export const states: Record<ConferenceState, { text: string; tone: Tone; icon: IconName }> = {
  [ConferenceState.notStarted]: { text: '未开始', tone: 'brand', icon: 'calendar' },
  [ConferenceState.running]: { text: '进行中', tone: 'warn', icon: 'clock' },
  [ConferenceState.ended]: { text: '已结束', tone: 'plain', icon: 'check' },
}

export const dateOf = (time?: string | null) => formateDatetime(time, 'YYYY/MM/DD')
export const clockOf = (time?: string | null) => formateDatetime(time, 'HH:mm')

/** When a meeting is, as its card says it: a day is named once. */
export function timeText({ startTime, endTime }: Pick<AcademicConferenceSummary, 'startTime' | 'endTime'>): string {
  const [first, last] = [dateOf(startTime), dateOf(endTime)]
  if (!first || !last) return '--'
  // The formatted dates, year included, decide whether the second day is written: 09:00 to 11:30
  // on one day gives "2024/05/20 09:00 ~ 11:30".
  return `${first} ${clockOf(startTime)} ~ ${first === last ? '' : `${last} `}${clockOf(endTime)}`
}
