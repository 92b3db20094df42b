/*
 * Maps an audit status to the text and tone that show it.
 */
import type { Tone } from '@/kit/texts/KvnTag.vue'
import { AuditStatus } from './records'

export interface State {
  text: string
  tone: Tone
}

const inReview: State = { text: '审核中', tone: 'warn' }

/** The states that have a stamp. */
export const states: Partial<Record<number, State>> = {
  [AuditStatus.pending]: inReview,
  [AuditStatus.passed]: { text: '审核通过', tone: 'good' },
  [AuditStatus.failed]: { text: '审核失败', tone: 'bad' },
}

/**
 * An absent status becomes NaN, which finds no entry, so it reads as in review, and so does an
 * unknown code such as 4.
 */
export const stateOf = (auditStatus: number | undefined) => states[Number(auditStatus)] ?? inReview
