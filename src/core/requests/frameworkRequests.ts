/*
 * Sends the sub-app's requests and turns each answer, or the lack of one, into an `ApiResult`.
 * Equal requests may be shared; the one that goes out shows the mask, sends, and hands its answer
 * to `hear`, which lifts the mask and sorts the body into legacy, success or failure. Failures go
 * through `report`, which tells the user and asks the shell for a logout when the session is lost.
 */
import { sendLogOut } from '../bridge/frameworkMessages'
import { loading } from '../feedback/loading'
import { toast } from '../feedback/toast'
import { isSecondLook } from '../screen/useUpToDate'
import { pruneEmptyParams } from './bodies'
import { pathIn, type Endpoint } from './endpoints'
import { FAILURE_SHOWN_MS, loginExpired } from './failures'
import { PATIENCE_MS, writeInTime } from './patience'
import { fromLegacy, isLegacyResult, type ApiResult, type Envelope, type Failure, type Success } from './results'
import { send, type Answer } from './send'
import { shareRequest } from './sharing'

/**
 * Texts, because codes arrive as numbers or as strings; `report` converts them before it compares.
 */
const LOST_SESSION_CODES = ['401', '403', '407', '10005']

/** A request of the sub-app. It never rejects. */
export function askFromFramework(endpoint: Endpoint, input?: object): Promise<ApiResult> {
  const { method, isRead, quiet, keepalive } = endpoint
  const path = pathIn('framework', endpoint)
  const payload = method === 'get' ? pruneEmptyParams(input) : input
  return shareRequest({ method, path, payload, isRead }, async () => {
    // During a read the user may go on scrolling, or leave.
    const lift = isSecondLook() ? () => {} : loading.show({ duration: PATIENCE_MS, passable: isRead })
    const sending = send({
      app: 'framework',
      method,
      path,
      ...(method === 'get' ? { query: { ...payload, _time: Date.now() } } : method === 'delete' ? { query: payload } : { body: payload }),
      timeoutMs: isRead ? PATIENCE_MS : undefined,
      keepalive,
    })
    // Runs once for a read, but up to twice for a write: at the time limit without an answer,
    // which becomes status 0 and a lost failure, and again when the late answer comes.
    const hear = (answer: Answer = {}, isOldNews = false) => {
      lift()
      const body = bodyOf(answer)
      if (isLegacyResult(body)) return fromLegacy(body)
      return body.success ? (body as Success) : report(body, quiet || isOldNews)
    }
    return isRead ? hear(await sending) : writeInTime(sending, hear)
  })
}

/** An answer's body may have these beside the usual members. */
interface Body extends Envelope {
  title?: string
  status?: number
  lost?: boolean
}

/**
 * The server's own members are spread last and win over the defaults. `{ count: 3 }` with status
 * 200 thus becomes a success with code 200, while an array, a text or an empty 204 counts as lost.
 */
function bodyOf({ status = 0, body }: Answer): Body {
  const nothing = { success: false, code: status, msg: '', data: null }
  const isRecord = typeof body === 'object' && body !== null && !Array.isArray(body)
  if (status < 200 || status >= 300 || !isRecord) return { ...nothing, lost: true }
  return { ...nothing, success: status === 200, ...body }
}

function report(body: Body, quiet = false): Failure {
  const sessionLost = LOST_SESSION_CODES.includes(String(body.code || body.status))
  // Stays empty when the server gave no reason, although the toast then shows a general text.
  // `told` is false in that case, so `explain` can still show the screen's own words.
  const msg = sessionLost ? loginExpired : body.msg || body.title || ''
  const tells = sessionLost || !quiet
  // A message that is being shown stays first, such as the success before a list loads anew.
  if (tells) toast(msg || '请求失败', FAILURE_SHOWN_MS, body.lost && !sessionLost)
  if (sessionLost) sendLogOut()
  return { ...body, success: false, msg, told: tells && !!msg, lost: body.lost && !sessionLost }
}
