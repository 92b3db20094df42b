import { pruneEmptyParams } from './bodies'
import { fromLegacy, isLegacyResult, type ApiResult } from './results'
import { checkResponse, noConnection, personQueryResult } from './failures'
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
    if (isUsable(answer) && path.startsWith('/')) recordRequest({ method, path, payload })
    return resultOf(answer, path) as ApiResult<T>
  })
}

const isUsable = ({ status, body }: Answer) => status !== undefined && status < 300 && typeof body === 'object'

function resultOf(answer: Answer, path: string): ApiResult {
  const { status, body, token } = answer
  if (path.startsWith('/PersonQuery/api')) return personQueryResult(answer)
  // Screens show the older gateway's messages themselves.
  if (isUsable(answer) && isLegacyResult(body)) return fromLegacy(body)
  return checkResponse(isUsable(answer) && body ? (body as ApiResult) : unanswered(status), path, token)
}

function unanswered(status = 0): ApiResult {
  const failure = { success: false, code: 500, msg: noConnection, data: null }
  if (status === 401 || status === 403) return { ...failure, code: status }
  return status >= 200 && status < 300 ? { ...failure, msg: '未知的数据错误！' } : failure
}
