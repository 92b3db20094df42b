import { failed, type ApiResult } from '@/core/requests/results'

/** Several services refuse with a success whose `data` is false or missing. This makes it the failure that it is. */
export const confirmed = <T>(answer: ApiResult<T>) =>
  (answer.success && !answer.data ? failed(answer.msg) : answer) as ApiResult<NonNullable<T>>
