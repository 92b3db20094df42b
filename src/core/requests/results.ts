/** The answer of the read and command paths. */
export interface ApiResult<T = unknown> {
  success: boolean
  code: number | string
  msg: string
  data: T
  /** In paged lists, how many there are in all. */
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

/** The older gateway's answer in the form that screens read; its own members stay beside it. */
export const fromLegacy = (body: LegacyApiResult): ApiResult & LegacyApiResult => ({
  ...body,
  success: body.IsSuccess,
  code: body.IsSuccess ? 0 : 500,
  data: body.Data,
  msg: body.Msg ?? '',
  count: body.Count,
})
