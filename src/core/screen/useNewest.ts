import type { ApiResult } from '../requests/results'
import { useIsThere } from './useIsThere'

/**
 * Of several loads for one place on the screen only the newest counts. The answers of the others, and those that come
 * after the screen is gone, are undefined. A load that breaks is a failed one.
 */
export function useNewest() {
  const isThere = useIsThere()
  let newest = 0

  return async <T>(load: () => Promise<ApiResult<T>>): Promise<ApiResult<T> | undefined> => {
    const turn = ++newest
    const answer = await load().catch((error: unknown): ApiResult<T> => {
      console.error(error)
      return { success: false, code: 500, msg: '加载失败', data: undefined as T }
    })
    return turn === newest && isThere() ? answer : undefined
  }
}
