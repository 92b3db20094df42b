import { encodeQuery } from '../requests/bodies'
import { auth } from '../session/session'

const webPages = ['http:', 'https:']
/** A payment may also hand over to the payment app. */
export const paymentPages = [...webPages, 'alipays:']

/**
 * The address of a page outside the app, with the query at the end of its text: pages with addresses of their own behind
 * the "#" read it there. Undefined for anything that is no web page, such as a script.
 */
export function outsideAddress(address: string | null | undefined, query: object = {}, allowed = webPages): string | undefined {
  if (!address || !allowed.includes(protocolOf(address))) return undefined
  const added = encodeQuery(query)
  const end = address.slice(address.indexOf('#') + 1)
  const joint = !added || /[?&]$/.test(end) ? '' : end.includes('?') ? '&' : '?'
  return address + joint + added
}

function protocolOf(address: string): string {
  try {
    return new URL(address, location.href).protocol
  } catch {
    return ''
  }
}

/** The address of an activity's page, with the user's ids added, as the page asks for them. Those that it already has stay. */
export function viewerAddress(address?: string | null): string | undefined {
  const viewer = { CustomerId: auth.getLuckyDrawUserId(), DivisionId: auth.getDivisionId() }
  return outsideAddress(address, Object.fromEntries(Object.entries(viewer).filter(([name]) => !address?.includes(`${name}=`))))
}

/** What an outside page may do in a frame: all that a page of its own may, but lead the app itself away. */
export const OUTSIDE_SANDBOX = 'allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-popups allow-popups-to-escape-sandbox'
