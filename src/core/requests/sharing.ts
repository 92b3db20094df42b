import { isSecondLook, noteWrite, writesSoFar } from '../screen/useUpToDate'
import { auth } from '../session/session'

/** After this time, a read may never get an answer, and the same one is sent again. The same write is never sent again while it is on its way. */
const YOUNG_MS = 3_000

const inFlight = new Map<string, { answer: Promise<unknown>; joinUntil: number }>()
const writing = new Set<Promise<unknown>>()

export const isWriting = () => writing.size > 0
export const writesEnd = () => Promise.allSettled(writing)

interface Shareable {
  method: string
  path: string
  payload?: unknown
  isRead: boolean
}

/**
 * Identical requests at the same time are sent once, and all callers get that answer. Uploads and their policies are always
 * sent by themselves. Nobody gets an answer that was asked for under another login, or a read from before the last write.
 */
export function shareRequest<T>({ method, path, payload, isRead }: Shareable, start: () => Promise<T>): Promise<T> {
  if (payload instanceof FormData || path.startsWith('/api/oss/')) return start()
  const key = JSON.stringify([auth.getToken(), isRead && writesSoFar(), isSecondLook(), method, path, payload])
  const running = inFlight.get(key)
  if (running && Date.now() < running.joinUntil) return running.answer as Promise<T>

  const answer: Promise<T> = start().finally(() => {
    if (inFlight.get(key)?.answer === answer) inFlight.delete(key)
    if (isRead) return
    writing.delete(answer)
    noteWrite()
  })
  if (!isRead) writing.add(answer)
  inFlight.set(key, { answer, joinUntil: isRead ? Date.now() + YOUNG_MS : Infinity })
  return answer
}
