import { pruneEmptyParams } from '../bodies'
import { fromLegacy, isLegacyResult, type ApiResult } from '../results'
import { toast } from '../toast'
import { checkResponse, FAILURE_SHOWN_MS, noConnection, responseCodeRules } from './failures'
import { recordRequest } from './operationLog'
import { send, type Answer, type Method } from './send'
import { shareRequest } from './sharing'

/**
 * The main app's requests, by server path. They never reject: a request that got no usable answer completes as a failed
 * `ApiResult` whose `msg` is the reason the user was told.
 */
export const getAction = <T>(path: string, params?: object) => request<T>('get', path, pruneEmptyParams(params))
export const postAction = <T>(path: string, body?: object) => request<T>('post', path, body)
export const putAction = <T>(path: string, body?: object) => request<T>('put', path, body)
export const deleteAction = <T>(path: string, params?: object) => request<T>('delete', path, params)

function request<T>(method: Method, path: string, payload?: object): Promise<ApiResult<T>> {
  return shareRequest({ method, path, payload }, async () => {
    const inQuery = method === 'get' || method === 'delete'
    const answer = await send({
      app: 'main',
      method,
      path,
      ...(inQuery ? { query: payload } : { body: payload }),
      encoding: method === 'post' ? 'form' : 'json',
    })
    const result = isPersonQueryPath(path) ? personQueryResult(answer) : resultOf(answer)
    if (isPersonQueryPath(path)) showPersonQueryErrors(answer)
    // Screens show the older gateway's messages themselves.
    else if (!isLegacyResult(answer.body)) checkResponse(result, path, answer.token)
    if (wasAnswered(answer)) recordRequest({ method, path, payload })
    return result as ApiResult<T>
  })
}

const wasAnswered = ({ status, body }: Answer) => status !== undefined && status < 300 && typeof body === 'object'

function resultOf(answer: Answer): ApiResult {
  const { status, body } = answer
  if (status === undefined) return failure(500, noConnection)
  if (status >= 300) {
    const rule = responseCodeRules.find(({ codes }) => codes.includes(String(status)))
    return rule?.tip ? failure(status, rule.tip) : failure(500, noConnection)
  }
  if (typeof body !== 'object') return failure(500, '未知的数据错误！')
  if (isLegacyResult(body)) return fromLegacy(body)
  return (body ?? failure(500, '服务出问题了')) as ApiResult
}

const failure = (code: number, msg: string): ApiResult => ({ success: false, code, msg, data: null })

/** The first-business platform answers with bare records. */
const isPersonQueryPath = (path: string) => path.startsWith('/PersonQuery/api')

const personQueryResult = (answer: Answer): ApiResult =>
  wasAnswered(answer) ? { success: answer.status === 200, code: 0, msg: '', data: answer.body } : failure(500, noConnection)

function showPersonQueryErrors({ status, body }: Answer) {
  if (status === 200) return
  const { error } = (body ?? {}) as { error?: { message?: string; validationErrors?: { message?: string }[] } }
  const details = (error?.validationErrors ?? []).flatMap(({ message }) => message || [])
  toast(details.join('\n') || error?.message || '服务异常,请稍后再试', FAILURE_SHOWN_MS)
}
