import { expiringStorage } from '../session/session'

/** A write without an answer. */
export interface Try {
  readonly id: string
  readonly page: string
  readonly about: string
  /** What it said, by a hash alone. */
  readonly content: number
  /** It may have arrived without our knowing. */
  readonly isInDoubt?: boolean
  /** Something else about the same has succeeded since: he went on knowingly. */
  readonly isOvertaken?: boolean
}

/** How a success stands among the other tries. `repeated`: the same had succeeded before. `overtaken`: something newer about the same tells by itself. */
export type Standing = 'newest' | 'overtaken' | 'repeated'

/** The ids of what has succeeded, for a question that is being read meanwhile. */
const succeeded = new Set<string>()
export const hasSucceeded = ({ id }: Try) => succeeded.has(id)

export const hashOf = (value: unknown) =>
  [...(JSON.stringify(value) ?? '')].reduce((hash, letter) => Math.imul(hash ^ letter.codePointAt(0)!, 16_777_619), 0)

const isSame = (one: Try, other: Try) => one.about === other.about && one.content === other.content

/** The tries in the order of their sending. A success takes along all that said the same: whoever finds himself gone knows of it. */
function triesIn(read: () => readonly Try[], keep: (tries: readonly Try[]) => void) {
  const placeOf = ({ id }: Try) => read().findIndex(one => one.id === id)

  return {
    /** What may have arrived, and would be done twice. */
    doubtsAbout: (next: Try) => read().filter(one => one.isInDoubt && one.about === next.about && (isSame(one, next) || !one.isOvertaken)),
    add: (sent: Try) => keep([...read(), sent]),

    /** After a lost answer. False if the same has succeeded meanwhile. */
    doubt(lost: Try) {
      keep(read().map(one => (one.id === lost.id ? { ...one, isInDoubt: true } : one)))
      return placeOf(lost) >= 0
    },

    /** False if the same has succeeded: then the refusal is no news. */
    refuse(refused: Try) {
      const isNews = placeOf(refused) >= 0
      keep(read().filter(one => one.id !== refused.id))
      return isNews
    },

    succeed(done: Try): Standing {
      const [tries, place] = [read(), placeOf(done)]
      const older = tries.slice(0, Math.max(place, 0)).filter(one => !isSame(one, done))
      const newer = tries.slice(place + 1).filter(one => !isSame(one, done) || one.page !== done.page)
      succeeded.add(done.id)
      keep([...older.map(one => (one.about === done.about ? { ...one, isOvertaken: true } : one)), ...newer])
      if (place < 0) return 'repeated'
      return tries[place]!.isOvertaken || newer.some(one => one.about === done.about && one.page === done.page) ? 'overtaken' : 'newest'
    },
  }
}

const STORED_TRIES = 'writesInDoubt'
/** For both applications, until the logout. */
export const lastingTries = triesIn(() => (expiringStorage.get(STORED_TRIES) ?? []) as Try[], tries => expiringStorage.set(STORED_TRIES, tries))

export function triesOfPage() {
  let tries: readonly Try[] = []
  return triesIn(() => tries, left => (tries = left))
}
