import type { Host } from '@/core/screen/host'
import { meetingEndpoints } from './endpoints'

/** Asks nothing. `then` follows a success. */
export const deleteMeeting = (host: Host, id: string, then?: () => void) =>
  host.write(meetingEndpoints.MEETING_CONFERECES_ID_APPLY_DELETE, { id }, {
    repeatable: true,
    masks: true,
    failure: '删除失败',
    unsure: () => host.announce('meetingChanged', { id }),
    done() {
      host.announce('meetingChanged', { id, isDeleted: true })
      then?.()
    },
  })
