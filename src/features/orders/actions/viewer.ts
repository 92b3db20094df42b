import type { Host } from '@/core/screen/host'
import { auth } from '@/core/session/session'
import { orderEndpoints } from '../endpoints'
import type { Viewer } from './getOperatingButton'

export const currentViewer = (): Viewer => ({
  userId: auth.getUserId(),
  post: auth.getPost(),
  divisionId: auth.getDivisionId(),
  hasJXScut: !!auth.getJXScut(),
})

/** Stores whether the division has dealer offers; after a failure, what was stored stays. */
export async function getIsDealersOffer(host: Host) {
  const answer = await host.ask(orderEndpoints.QUERY_ORDER_IS_DEALERS_OFFER, { divisionId: auth.getDivisionId() })
  if (answer.success) auth.setJXScut(answer.data ? 1 : '')
}
