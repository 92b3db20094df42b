import { explainWrite } from '@/core/requests/failures'
import type { Failure } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'

const MAY_BE_FILED = '上次提交可能已经成功，请先到客户列表或“我的申请”确认'

/** Tells why a store was not taken. After a lost answer, what it is refused for may be its own first try. */
export function useFailedSubmission() {
  const host = useHost()
  let mayBeFiled = false

  return async (failure: Failure) => {
    mayBeFiled ||= !!failure.lost
    if (failure.lost || !mayBeFiled) return explainWrite(failure, '提交失败')
    await host.alert({ message: failure.told ? MAY_BE_FILED : `${failure.msg}\n${MAY_BE_FILED}`.trim() })
  }
}
