import { shell } from '@/shell/current'
import type { Host } from '../screen/host'
import { _call } from './calls'
import { toast } from '../feedback/toast'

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
  if (!shell().present) return toast('非手机端不能使用拨号功能')
  const number = await servicePhone(host)
  if (number) _call(number)
}
