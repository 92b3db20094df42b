import { alert } from '../feedback/dialog'
import { auth } from '../session/session'
import { endSession } from '../session/sessionEnd'
import { toast } from '../feedback/toast'
import { succeeded, type ApiResult, type Envelope, type Success } from './results'
import type { Answer } from './send'

/** Request failures stay long enough to be read while something else is done. */
export const FAILURE_SHOWN_MS = 5_000
const RETURN_DELAY_MS = 1_000

export const noConnection = '连接失败，请检查你的网络设置。'
/** The sub-app's words for it. */
export const loginExpired = '登录过期,请重新登录'

interface CodeRule {
  codes: string[]
  /** Shown in place of the answer's own message; null shows nothing. */
  tip: string | null
  /** Ends the session, where the code says that it is lost. */
  end?: () => void
}

const responseCodeRules: CodeRule[] = [
  { codes: ['60001'], tip: '服务器异常，请联系管理员！' },
  { codes: ['10030'], tip: null },
  { codes: ['10005'], tip: null, end: tellOfOtherLogin },
  { codes: ['401', '403'], tip: '当前账号登录已过期，请重新登录', end: returnToLogin },
]

/** Tells the user why a request failed, once, and leaves for the login when the session is lost. */
export function checkResponse(envelope: Envelope & { lost?: boolean }, token?: string, quiet = false): ApiResult {
  if (envelope.success) return envelope as Success
  const failure = { ...envelope, success: false as const, msg: envelope.msg ?? '', told: false }
  // The session of this request has ended. The next user must neither hear of its failure nor be logged out by it.
  if (token && token !== auth.getToken()) return failure

  const rule = responseCodeRules.find(({ codes }) => codes.includes(String(envelope.code)))
  // An outside service gets no token, so its refusal doesn't end the session either.
  if (rule?.end && token !== auth.getToken()) return failure
  rule?.end?.()
  if (rule?.tip === null) return { ...failure, told: !!rule.end, unspoken: true }
  const msg = rule?.tip ?? failure.msg
  if (quiet && !rule?.end) return { ...failure, msg }
  // A message that is being shown stays first, such as the success before a list loads anew.
  toast(msg || '服务出问题了', FAILURE_SHOWN_MS, failure.lost)
  return { ...failure, msg, told: !!msg }
}

/** The first-business platform answers with bare records, and with what is wrong in each field. */
export function personQueryResult({ status = 0, body, token }: Answer, quiet = false): ApiResult {
  if (status === 200 && typeof body === 'object') return succeeded(body)
  const { error } = (body ?? {}) as { error?: { message?: string; validationErrors?: { message?: string }[] } }
  const details = (error?.validationErrors ?? []).flatMap(({ message }) => message || [])
  const msg = details.join('\n') || error?.message || '服务异常,请稍后再试'
  const told = !quiet && token === auth.getToken()
  if (told) toast(msg, FAILURE_SHOWN_MS)
  return { success: false, code: 500, msg, data: null, told, lost: !error }
}

function returnToLogin() {
  const lost = auth.getToken()
  setTimeout(() => {
    if (auth.getToken() === lost) endSession()
  }, RETURN_DELAY_MS)
}

let telling = false

async function tellOfOtherLogin() {
  if (telling) return
  telling = true
  const lost = auth.getToken()
  await alert({ message: '你账号已在其他地方登录,若非本人操作,请及时修改登录密码' })
  telling = false
  if (auth.getToken() === lost) endSession()
}
