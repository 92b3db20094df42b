import { alert } from '../dialog'
import { auth } from '../session'
import { endSession } from '../sessionEnd'
import { toast } from '../toast'
import type { ApiResult } from '../results'

/** Request failures stay long enough to be read while something else is done. */
export const FAILURE_SHOWN_MS = 5_000
const RETURN_DELAY_MS = 1_000

export const noConnection = '连接失败，请检查你的网络设置。'

interface CodeRule {
  codes: string[]
  /** Shown in place of the answer's own message; null shows nothing. */
  tip: string | null
  /** What the loss of the session leads to. */
  end?: () => void | Promise<void>
}

export const responseCodeRules: CodeRule[] = [
  { codes: ['60001'], tip: '服务器异常，请联系管理员！' },
  { codes: ['10030'], tip: null },
  { codes: ['10005'], tip: null, end: tellOfOtherLogin },
  { codes: ['401', '403'], tip: '当前账号登录已过期，请重新登录', end: returnToLogin },
]

/** Paths whose failures are their caller's business alone. */
const tipExclusions = ['/api/log-record/add-burial-log', '/query/person/commercial-binding/customer-commercial-binding-info']

/** Tells the user about a failed answer, once, and leaves for the login when the session is lost. */
export function checkResponse(result: ApiResult, path: string, token?: string) {
  const rule = responseCodeRules.find(({ codes }) => codes.includes(String(result.code)))
  if (rule?.end) {
    // An answer to a session that has ended since says nothing about this one.
    if (!token || token !== auth.getToken()) return
    void rule.end()
  }
  if (result.success || rule?.tip === null || tipExclusions.some(excluded => path.includes(excluded))) return
  toast(rule?.tip ?? (result.msg || '服务出问题了'), FAILURE_SHOWN_MS)
}

function returnToLogin() {
  const lost = auth.getToken()
  setTimeout(() => {
    if (auth.getToken() === lost) void endSession()
  }, RETURN_DELAY_MS)
}

let telling = false

async function tellOfOtherLogin() {
  if (telling) return
  telling = true
  const lost = auth.getToken()
  await alert({ message: '你账号已在其他地方登录,若非本人操作,请及时修改登录密码' })
  telling = false
  if (auth.getToken() === lost) await endSession()
}
