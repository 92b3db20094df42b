import type { Host } from '@/core/screen/host'
import type { WriteHow } from '@/core/screen/writes'
import { regionEndpoints } from './endpoints'
import type { RegionalControlSubmission } from './records'

/** Files an application or a release. No screen here shows what waits for approval. */
export const file = (host: Host, submission: RegionalControlSubmission, how: Pick<WriteHow<unknown>, 'done'>) =>
  host.write(regionEndpoints.CONTROL_SUBMIT, submission, {
    subject: JSON.stringify([submission.type, [...submission.customerIds].sort(), [...submission.commodityIds].sort()]),
    doubtOutlivesPage: true,
    ...how,
  })
