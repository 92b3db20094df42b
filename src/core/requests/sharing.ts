import { auth } from '../session/session'

/** A read that has no answer by then may never get one: the next goes by itself. A write is joined until it is overdue. */
const YOUNG_MS = 3_000

const inFlight = new Map<string, { answer: Promise<unknown>; joinUntil: number }>()
const writing = new Set<Promise<unknown>>()
let writesDone = 0

export const isWriting = () => writing.size > 0
export const writesEnd = () => Promise.allSettled(writing)

interface Shareable {
  method: string
  path: string
  payload?: unknown
  isRead: boolean
}

/**
 * Identical requests that run at the same time are one: the later callers get the first one's answer. Uploads and their
 * policies always go on their own, and nobody gets what was asked under another login, or read before the last write.
 */
export function shareRequest<T>({ method, path, payload, isRead }: Shareable, start: () => Promise<T>): Promise<T> {
  if (payload instanceof FormData || path.startsWith('/api/oss/')) return start()
  const key = JSON.stringify([auth.getToken(), isRead && writesDone, method, path, payload])
  const running = inFlight.get(key)
  if (running && Date.now() < running.joinUntil) return running.answer as Promise<T>

  const answer: Promise<T> = start().finally(() => {
    if (inFlight.get(key)?.answer === answer) inFlight.delete(key)
    if (isRead) return
    writing.delete(answer)
    writesDone++
  })
  if (!isRead) writing.add(answer)
  inFlight.set(key, { answer, joinUntil: isRead ? Date.now() + YOUNG_MS : Infinity })
  return answer
}
