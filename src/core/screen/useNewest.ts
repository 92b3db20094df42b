import { failed, type ApiResult, type Failure } from '../requests/results'
import { useIsThere } from './useIsThere'

/**
 * Of several loads for one place on the screen only the newest counts. The answers of the others, and those that come
 * after the screen is gone, are undefined. A load that throws counts as a failure.
 */
export function useNewest() {
  const isThere = useIsThere()
  let newest = 0

  return async <R extends ApiResult>(load: () => Promise<R>): Promise<R | Failure | undefined> => {
    const turn = ++newest
    const answer = await load().catch((error: unknown) => {
      console.error(error)
      return failed('加载失败')
    })
    return turn === newest && isThere() ? answer : undefined
  }
}
