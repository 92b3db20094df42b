import { computed } from 'vue'
import { useHost } from '@/core/screen/useHost'
import { useRecord } from '@/core/screen/useRecord'
import { auth } from '@/core/session/session'
import { controlGroupEndpoints } from './endpoints'

/** Whether the division's customers can order only once they are in a group. False while that isn't known. */
export function useMustJoinGroup() {
  const host = useHost()
  const mayStayOutside = useRecord(() => host.ask(controlGroupEndpoints.IS_OPEN_NOT_IN_CONTROL, { divisionId: auth.getDivisionId() }))
  return computed(() => mayStayOutside.state === 'ready' && !mayStayOutside.data)
}
