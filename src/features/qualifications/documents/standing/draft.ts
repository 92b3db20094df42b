import { mapResult, succeeded, type ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { readsCatchUp } from '@/core/screen/useUpToDate'
import { blankAddress } from '../address'
import { documentEndpoints } from '../endpoints'
import { ReceivingAddressType, type MailingAddress, type Recipient } from '../records'

/** What the steps of a standing mailing hand on: the customer of a new one, or the one that is changed. */
export type MailingDraft = (Recipient | { isEdit: true; idEdit: string; customerName: string }) & { dataType?: number }

export interface Destinations {
  id?: string
  customer: Recipient
  chosen?: ReceivingAddressType
  other: MailingAddress
}

/** Where the papers may go, and where they have gone so far. */
export async function loadDestinations(host: Host, draft: MailingDraft): Promise<ApiResult<Destinations>> {
  if (!('idEdit' in draft)) return succeeded({ customer: draft, other: blankAddress() })
  await readsCatchUp()
  return mapResult(await host.ask(documentEndpoints.MAILING, { id: draft.idEdit }), stored => {
    const chosen = Number(stored.receivingAddressType)
    const other = blankAddress()
    if (chosen === ReceivingAddressType.other) for (const field of Object.keys(other) as (keyof MailingAddress)[]) other[field] = String(stored[field] ?? '')
    const customer = {
      customerId: stored.customerId,
      customerName: stored.customerName,
      receivingAreaName: stored.defaultAreaName,
      receivingAddress: stored.defaultAddress,
      receivingMan: stored.defaultReceivingMan,
      receivingPhone: stored.defaultPhone,
    }
    return { id: draft.idEdit, customer, chosen, other }
  })
}
