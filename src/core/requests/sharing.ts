import { auth } from '../session/session'

const inFlight = new Map<string, Promise<unknown>>()
let writesDone = 0

/**
 * Identical requests that run at the same time are one: the later callers get the first one's answer. Uploads and their
 * policies always go on their own, and nobody gets what was asked under another login, or read before the last write.
 */
export function shareRequest<T>(request: { method: string; path: string; payload?: unknown }, start: () => Promise<T>): Promise<T> {
  if (request.payload instanceof FormData || request.path.startsWith('/api/oss/')) return start()
  const isRead = request.method === 'get'
  const key = JSON.stringify([auth.getToken(), isRead && writesDone, request.method, request.path, request.payload])
  const running = inFlight.get(key)
  if (running) return running as Promise<T>
  const answer = start().finally(() => {
    inFlight.delete(key)
    if (!isRead) writesDone++
  })
  inFlight.set(key, answer)
  return answer
}
