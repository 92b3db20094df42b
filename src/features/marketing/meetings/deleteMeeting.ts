/*
 * Deletes a meeting and announces the outcome as `meetingChanged` before the caller's own callback
 * runs.
 */
import type { Host } from '@/core/screen/host'
import type { WriteHow } from '@/core/screen/writes'
import { meetingEndpoints } from './endpoints'

/** Asks nothing, and announces what has come of it. */
export const deleteMeeting = (host: Host, id: string, then: Pick<WriteHow<void>, 'done' | 'unsure'> = {}) =>
  host.write(meetingEndpoints.MEETING_CONFERECES_ID_APPLY_DELETE, { id }, {
    repeatable: true,
    settles: true,
    subject: id,
    masks: true,
    failure: '删除失败',
    // Whether the meeting is gone is unknown here, so `isDeleted` stays out and listeners learn
    // only that something may have changed.
    unsure() {
      host.announce('meetingChanged', { id })
      then.unsure?.()
    },
    done() {
      host.announce('meetingChanged', { id, isDeleted: true })
      then.done?.()
    },
  })
