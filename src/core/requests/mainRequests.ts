/*
 * Sends the main app's requests and turns whatever comes back into an `ApiResult`. `askFromMain`
 * shares equal requests, sends with a time limit for reads, and hands the answer to `hear`, which
 * logs it if usable and lets `resultOf` choose the reader for its format. `slow` outlives the
 * single request: it remembers by path which reads need more time at the next attempt.
 */
import { auth } from '../session/session'
import { pruneEmptyParams } from './bodies'
import { pathIn, read, write, type Endpoint } from './endpoints'
import { checkResponse, noConnection, personQueryResult } from './failures'
import { recordRequest } from './operationLog'
import { PATIENCE_MS, writeInTime } from './patience'
import { fromLegacy, isLegacyResult, type ApiResult, type Envelope } from './results'
import { send, type Answer } from './send'
import { shareRequest } from './sharing'

/** The paths of reads whose last answer took long, or was given up on. The next one has more time. */
const slow = new Set<string>()
/**
 * Must stay below `PATIENCE_MS`. A read given up on after 15 seconds then counts as slow and gets
 * 30 the next time.
 */
const SLOW_MS = 14_000
const MORE_TIME_MS = 30_000

/** A request of the main app. It never rejects, and never waits for ever. */
export function askFromMain(endpoint: Endpoint, input?: object): Promise<ApiResult> {
  const { method, isRead, quiet } = endpoint
  const path = pathIn('main', endpoint)
  const payload = method === 'get' ? pruneEmptyParams(input) : input
  return shareRequest({ method, path, payload, isRead }, async () => {
    const inQuery = method === 'get' || method === 'delete'
    // Taken before sending, so that a write without an answer in time is still judged by the login
    // it was made under, even if another has followed.
    const token = auth.getToken()
    const sentAt = performance.now()
    const sending = send({
      app: 'main',
      method,
      path,
      ...(inQuery ? { query: payload } : { body: payload }),
      encoding: method === 'post' ? 'form' : 'json',
      timeoutMs: isRead ? (slow.has(path) ? MORE_TIME_MS : PATIENCE_MS) : undefined,
    })
    // At a write's time limit there is no answer, only the token. Without a status it isn't logged
    // and becomes a lost failure. If the real answer comes later, this runs again and logs it
    // then.
    const hear = (answer: Answer = { token }, isOldNews = false) => {
      if (isUsable(answer)) recordRequest({ method, path, payload }, answer)
      return resultOf(answer, path, quiet || isOldNews)
    }
    if (!isRead) return writeInTime(sending, hear)
    const answer = await sending
    if (performance.now() - sentAt > SLOW_MS) slow.add(path)
    else slow.delete(path)
    return hear(answer)
  })
}

/** The same by a bare path. No screen uses them. */
export const getAction = (path: string, params?: object) => askFromMain(read(path), params)
export const postAction = (path: string, body?: object) => askFromMain(write(path), body)
export const putAction = (path: string, body?: object) => askFromMain(write(path, { by: 'put' }), body)
export const deleteAction = (path: string, params?: object) => askFromMain(write(path, { by: 'delete' }), params)

/**
 * A null body passes too, since its type is 'object'. `resultOf` therefore checks `body` once more
 * before reading it as an envelope.
 */
const isUsable = ({ status, body }: Answer) => status !== undefined && status < 300 && typeof body === 'object'

/**
 * The order matters: `/PersonQuery/api` answers go to their own reader whatever their status,
 * before anything looks for an envelope in them.
 */
function resultOf(answer: Answer, path: string, quiet?: boolean): ApiResult {
  const { status, body, token } = answer
  if (path.startsWith('/PersonQuery/api')) return personQueryResult(answer, quiet)
  if (isUsable(answer) && isLegacyResult(body)) return fromLegacy(body)
  return checkResponse(isUsable(answer) && body ? (body as Envelope) : unanswered(status), token, quiet)
}

/**
 * Status 401 or 403 keeps its code and isn't lost, because the server did answer. A 200 with plain
 * text gives the message about unknown data, and 500 or no status the one about the connection.
 */
function unanswered(status = 0): Envelope & { lost: boolean } {
  const failure = { success: false, code: 500, msg: noConnection, data: null, lost: true }
  if (status === 401 || status === 403) return { ...failure, code: status, lost: false }
  return status >= 200 && status < 300 ? { ...failure, msg: '未知的数据错误！' } : failure
}
