import { expiringStorage } from '../session/session'

/** One sending of a write. */
export interface Try {
  readonly id: string
  readonly page: string
  readonly about: string
  /** A hash of its body: two tries with the same one said the same. */
  readonly content: number
  /** It may have arrived without our knowing. */
  readonly isInDoubt?: boolean
  /** Something else about the same subject has succeeded since, so the user knows of this one and went on. */
  readonly isOvertaken?: boolean
}

/**
 * What a success means beside the other tries. `repeated`: the same was already done. `overtaken`: something newer about
 * the same subject was sent, and its own answer counts. `newest`: neither.
 */
export type Standing = 'newest' | 'overtaken' | 'repeated'

/** The ids of all successes: one may come while the user is being asked about that very try. */
const succeeded = new Set<string>()
export const hasSucceeded = ({ id }: Try) => succeeded.has(id)

export const hashOf = (value: unknown) =>
  [...(JSON.stringify(value) ?? '')].reduce((hash, letter) => Math.imul(hash ^ letter.codePointAt(0)!, 16_777_619), 0)

const isSame = (one: Try, other: Try) => one.about === other.about && one.content === other.content

/** The tries in the order in which they were sent. A success removes all that said the same, so a try that is missing has been done. */
function triesIn(read: () => readonly Try[], keep: (tries: readonly Try[]) => void) {
  const placeOf = ({ id }: Try) => read().findIndex(one => one.id === id)

  return {
    /** Earlier tries that may have been done, so that the next one would do the same twice. */
    doubtsAbout: (next: Try) => read().filter(one => one.isInDoubt && one.about === next.about && (isSame(one, next) || !one.isOvertaken)),
    add: (sent: Try) => keep([...read(), sent]),

    /** Notes a lost answer. False if the same has succeeded meanwhile. */
    doubt(lost: Try) {
      keep(read().map(one => (one.id === lost.id ? { ...one, isInDoubt: true } : one)))
      return placeOf(lost) >= 0
    },

    /** Notes a refusal. False if the same has succeeded meanwhile: then the user needn't hear of it. */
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
