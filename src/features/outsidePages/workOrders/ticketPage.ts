import { outsideAddress } from '@/core/outside/outsideAddress'
import { settings } from '@/core/settings'
import { formateDatetime } from '@/core/values/dates'

const { workOrderHost, serverUrl } = settings

/** The work-order service's page; empty where it isn't set up. The local platform stands in for it on the app's own origin. */
export const ticketPage = workOrderHost ? `https://${workOrderHost}:8090/app/ticket` : serverUrl ? '' : '/app/ticket'

/** A link that the phone signs itself. The service's signature leaves the user out. */
export async function signedTicketAddress(UserId: string, key: string, now: Date): Promise<string | undefined> {
  if (!key) return undefined
  const { default: md5 } = await import('blueimp-md5')
  const Timestamp = formateDatetime(now, 'YYYYMMDDHHmmss')
  return outsideAddress(ticketPage, { UserId, Timestamp, Sign: md5(key + Timestamp).toUpperCase() })
}
