import type { Host } from '@/core/screen/host'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import type { ScreeningCustomer } from './records'

/** Name and area don't belong in the sub-app's address, so the form finds them here. */
let opened: ScreeningCustomer | undefined
beforeSessionEnds(() => void (opened = undefined))

export function openScreening(host: Host, customer: ScreeningCustomer) {
  const { customerId, customerType, customerScreenDataId } = (opened = customer)
  host.open('/XSLoanCustomerEdit', { customerId, customerType: customerType ?? '', customerScreenDataId: customerScreenDataId ?? 0 })
}

/** Undefined after a reload. */
export const screenedCustomer = (customerId: string) => (String(opened?.customerId) === customerId ? opened : undefined)
