import { read } from '../requests/endpoints'
import type { Host } from '../screen/host'
import { _call, mayCall } from './calls'

const SERVICE_PHONE = read<void, string>('/query/person/anonymous/salesman-customerservice-telephone')

let known = ''

/** The customer service's phone number; empty when it can't be had now. It is asked for until it is known. */
export async function servicePhone(host: Host): Promise<string> {
  if (known) return known
  const answer = await host.ask(SERVICE_PHONE)
  return (known = answer.success ? answer.data : '')
}

/** Phones the customer service, once the user has confirmed it. */
export async function callService(host: Host) {
  if (!mayCall()) return
  const number = await servicePhone(host)
  if (number && host.isOnTop()) _call(number)
}
