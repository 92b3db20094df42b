import type { Host } from '../screen/host'
import { _call, mayCall } from './calls'

let known: Promise<string> | undefined

/** The customer service's phone number, asked for once; empty when it can't be had now. */
export function servicePhone(host: Host): Promise<string> {
  known ??= host.get<string>('/query/person/anonymous/salesman-customerservice-telephone').then(({ success, data }) => {
    if (!success) known = undefined
    return success ? data : ''
  })
  return known
}

/** Phones the customer service, once the user has confirmed it. */
export async function callService(host: Host) {
  if (!mayCall()) return
  const number = await servicePhone(host)
  if (number) _call(number)
}
