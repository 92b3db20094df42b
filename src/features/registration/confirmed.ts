import { failed, type ApiResult } from '@/core/requests/results'

/** For an answer that is nothing without its `data`: a success that lacks it becomes a failure. */
export const confirmed = <T>(answer: ApiResult<T>) =>
  (answer.success && !answer.data ? failed(answer.msg) : answer) as ApiResult<NonNullable<T>>
