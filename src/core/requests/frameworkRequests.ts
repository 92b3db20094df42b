import { pruneEmptyParams } from '../bodies'
import type { Endpoint } from '../endpoints'
import { sendLogOut } from '../frameworkMessages'
import { loading } from '../loading'
import { fromLegacy, isLegacyResult, type ApiResult } from '../results'
import { toast } from '../toast'
import { FAILURE_SHOWN_MS } from './failures'
import { send, type Answer, type Method } from './send'
import { shareRequest } from './sharing'

const TIME_LIMIT_MS = 15_000
const LOST_SESSION_CODES = ['401', '403', '407', '10005']

/** The sub-app's requests, by endpoint. They never reject: a failed one completes with `success` false. */
export const $get = <T>(endpoint: Endpoint, params?: object) => request<T>('get', endpoint, pruneEmptyParams(params))
export const $post = <T>(endpoint: Endpoint, body?: object) => request<T>('post', endpoint, body)
export const $put = <T>(endpoint: Endpoint, body?: object) => request<T>('put', endpoint, body)
export const $del = <T>(endpoint: Endpoint, params?: object, suffix = '', body?: object) =>
  request<T>('delete', pathOf(endpoint) + suffix, params, body)

const pathOf = (endpoint: Endpoint) => (typeof endpoint === 'string' ? endpoint : endpoint.framework)

let running = 0

function request<T>(method: Method, endpoint: Endpoint, payload?: object, deleteBody?: object): Promise<ApiResult<T>> {
  const path = pathOf(endpoint)
  return shareRequest({ method, path, payload: deleteBody ? [payload, deleteBody] : payload }, async () => {
    running++
    loading.show({ duration: TIME_LIMIT_MS })
    const answer = await send({
      app: 'framework',
      method,
      path,
      query: method === 'get' ? { ...payload, _time: Date.now() } : method === 'delete' ? payload : undefined,
      body: method === 'delete' ? deleteBody : method === 'get' ? undefined : payload,
      timeoutMs: TIME_LIMIT_MS,
    })
    if (--running === 0) loading.hide()
    const result = resultOf(answer)
    // Screens show the older gateway's messages themselves.
    if (!result.success && !isLegacyResult(result)) report(result)
    return result as ApiResult<T>
  })
}

function resultOf({ status = 0, body }: Answer): ApiResult & { title?: string } {
  const failed = { success: false, code: status, msg: '', data: null }
  const isRecord = typeof body === 'object' && body !== null
  if (status < 200 || status >= 300 || !isRecord) return failed
  return { ...failed, success: status === 200, ...(isLegacyResult(body) ? fromLegacy(body) : body) }
}

function report(result: ApiResult & { title?: string }) {
  const lost = LOST_SESSION_CODES.includes(String(result.code))
  result.msg = lost ? '登录过期,请重新登录' : result.msg || result.title || '请求失败'
  toast(result.msg, FAILURE_SHOWN_MS)
  if (lost) sendLogOut()
}
