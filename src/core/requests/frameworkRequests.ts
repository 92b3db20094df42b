import { pruneEmptyParams } from './bodies'
import type { Endpoint } from './endpoints'
import { sendLogOut } from '../bridge/frameworkMessages'
import { loading } from '../feedback/loading'
import { fromLegacy, isLegacyResult, type ApiResult } from './results'
import { toast } from '../feedback/toast'
import { FAILURE_SHOWN_MS } from './failures'
import { send, type Answer, type Method } from './send'
import { shareRequest } from './sharing'

const TIME_LIMIT_MS = 15_000
const LOST_SESSION_CODES = ['401', '403', '407', '10005']

/** The sub-app's requests, by endpoint. They never reject: a failed one completes with `success` false. */
export const $get = <T>(endpoint: Endpoint, params?: object) => request<T>('get', endpoint, pruneEmptyParams(params))
export const $post = <T>(endpoint: Endpoint, body?: object) => request<T>('post', endpoint, body)
export const $put = <T>(endpoint: Endpoint, body?: object) => request<T>('put', endpoint, body)
export const $del = <T>(endpoint: Endpoint, params?: object) => request<T>('delete', endpoint, params)

let running = 0

function request<T>(method: Method, endpoint: Endpoint, payload?: object): Promise<ApiResult<T>> {
  const path = typeof endpoint === 'string' ? endpoint : endpoint.framework
  return shareRequest({ method, path, payload }, async () => {
    running++
    // During a read the user may go on scrolling, or leave.
    loading.show({ duration: TIME_LIMIT_MS, passable: method === 'get' })
    const answer = await send({
      app: 'framework',
      method,
      path,
      ...(method === 'get' ? { query: { ...payload, _time: Date.now() } } : method === 'delete' ? { query: payload } : { body: payload }),
      timeoutMs: TIME_LIMIT_MS,
    })
    if (--running === 0) loading.hide()

    const result = resultOf(answer)
    // Screens show the older gateway's messages themselves.
    if (!result.success && !isLegacyResult(result)) report(result)
    return result as ApiResult<T>
  })
}

/** What an answer's body may say beside the usual members. */
interface Failure extends ApiResult {
  title?: string
  status?: number
}

function resultOf({ status = 0, body }: Answer): Failure {
  const failed = { success: false, code: status, msg: '', data: null }
  const isRecord = typeof body === 'object' && body !== null && !Array.isArray(body)
  if (status < 200 || status >= 300 || !isRecord) return failed
  return { ...failed, success: status === 200, ...(isLegacyResult(body) ? fromLegacy(body) : body) }
}

function report(result: Failure) {
  const sessionLost = LOST_SESSION_CODES.includes(String(result.code || result.status))
  result.msg = sessionLost ? '登录过期,请重新登录' : result.msg || result.title || ''
  toast(result.msg || '请求失败', FAILURE_SHOWN_MS)
  if (sessionLost) sendLogOut()
}
