import { toast } from '../feedback/toast'

/** How a request has ended. Its `data` can be read only after `success` was looked at. */
export type ApiResult<T = unknown> = Success<T> | Failure

export interface Success<T = unknown> {
  success: true
  code: number | string
  msg: string
  data: T
  /** In paged lists, how many there are in all. */
  count?: number
}

export interface Failure {
  success: false
  code: number | string
  /** The reason; empty where the server gave none. */
  msg: string
  /** Some refusals come with details. */
  data?: unknown
  /** Whether the user has been told the reason; `explain` makes up for it. */
  told: boolean
  /** Its reason is not for the user: the screen has words of its own. */
  unspoken?: boolean
  /** No answer has come. That isn't a refusal: a write may have been done. */
  lost?: boolean
  /** The answer that may still come to a write after its time limit. */
  late?: Promise<ApiResult>
}

export const succeeded = <T>(data: T, count?: number): Success<T> => ({ success: true, code: 0, msg: '', data, count })

/** A failure that the app has found itself. Nobody has been told. */
export const failed = (msg = ''): Failure => ({ success: false, code: 500, msg, told: false })

/** The same result with its data in another form. */
export const mapResult = <T, U>(result: ApiResult<T>, change: (data: T) => U): ApiResult<U> =>
  result.success ? { ...result, data: change(result.data) } : result

/** For an answer that must have `data`: a success without it becomes a failure. */
export const confirmed = <T>(answer: ApiResult<T>) => (answer.success && !answer.data ? failed(answer.msg) : answer) as ApiResult<NonNullable<T>>

/** Tells the user why a request has failed, unless the request has done so: the server's message, or else the screen's own text. */
export function explain({ told, msg }: Failure, otherwise = '请求失败') {
  if (!told) toast(msg || otherwise)
}

/** The answer of the read and command paths, as it arrives. */
export interface Envelope {
  success: boolean
  code: number | string
  msg?: string | null
  data?: unknown
  count?: number
}

/** The answer of the older gateway and of the payment modules. */
export interface LegacyApiResult<T = unknown> {
  IsSuccess: boolean
  Data: T
  Msg: string
  Count?: number
}

export const isLegacyResult = (body: unknown): body is LegacyApiResult =>
  typeof body === 'object' && body !== null && 'IsSuccess' in body

/** The older gateway's answer in the form that screens read; its own members stay beside it. Its messages are the screen's to show. */
export const fromLegacy = (body: LegacyApiResult): ApiResult & LegacyApiResult => ({
  ...body,
  ...(body.IsSuccess ? succeeded(body.Data, body.Count) : failed()),
  data: body.Data,
  msg: body.Msg ?? '',
})

/** `explain` for an answer that is then handed to a list or a record: `host.ask(…).then(explained('查询失败'))`. */
export const explained = (otherwise?: string) => <T>(answer: ApiResult<T>) => {
  if (!answer.success) explain(answer, otherwise)
  return answer
}
