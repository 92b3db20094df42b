import type { Host } from '@/core/screen/host'
import { writer } from '@/core/screen/writes'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import { regionEndpoints } from './endpoints'
import type { RegionalControlSubmission } from './records'

/** Holds the host of whichever page files now. */
const filer = {} as Host
let write = writer(filer)
beforeSessionEnds(() => (write = writer(filer)))

/**
 * Files an application or a release. No screen here shows what waits for approval, so the doubt about a lost answer
 * outlives its page: who steps back and comes again is asked too.
 */
export function file(host: Host, submission: RegionalControlSubmission, done: () => void) {
  Object.assign(filer, host)
  return write(regionEndpoints.CONTROL_SUBMIT, submission, { subject: submission.type, done })
}
