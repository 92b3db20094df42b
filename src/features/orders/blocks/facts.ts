import type { Tone } from '@/kit/texts/KvnTag.vue'

/** A row of an order's or a refund's detail: its name at the left, its value at the right. */
export interface Fact {
  label: string
  value: string | undefined
  /** Stands behind the name. */
  tag?: string
  /** Stands behind the value. */
  badge?: string
  /** Stands before the value. */
  state?: { text: string; tone: Tone }
  /** A former amount before the value. */
  struck?: string
  look?: 'price' | 'faint' | 'total'
  /** The value is a number that one passes on. */
  copy?: boolean
}

/** The rows whose condition holds. */
export const facts = (...rows: (Fact | Fact[] | false | undefined | null)[]): Fact[] => rows.flatMap(row => row || [])
