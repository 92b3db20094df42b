/*
 * Loads the customer detail as eight records that share one host and one customer id. Each keeps
 * its own state, so what has arrived can be shown while the rest is pending or failed. The event
 * storeBindingsChanged reloads the chain and the bindings, and retry reloads whatever stands at
 * failed.
 */
import { toast } from '@/core/feedback/toast'
import { read } from '@/core/requests/endpoints'
import { explained, failed, mapResult, succeeded } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { useRecord } from '@/core/screen/useRecord'
import { readMenu } from '@/core/session/businessMenu'
import { auth } from '@/core/session/session'
import { invoiceEndpoints } from '@/features/invoices/endpoints'
import { customerEndpoints, type OfCustomer } from '../endpoints'
import type { ChainBindAuditInfo, ChainTreeData, CommercialBinding } from '../records'
import type { CustomerFirstSaleDetails, CustomerQualificationSummary } from './records'

const DETAILS = read<OfCustomer, CustomerFirstSaleDetails | null>('/query/person/customer-first-sale/details')
const QUALIFICATION_INFO = read<OfCustomer, CustomerQualificationSummary | null>('/query/person/salesman/customer-qualification-info')
const IS_PLACE_ORDER = read<void, boolean>('/query/person/salesman/is-place-order')
const COMMERCIAL_BINDINGS = read<OfCustomer & { divisionId?: string }, CommercialBinding[] | null>(
  '/query/person/commercial-binding/customer-commercial-binding-info',
  { quiet: true },
)

const INCOMPLETE = '客户信息不完整'

/** All that the detail reads. Each part comes and fails by itself; a poor line takes them in this order. */
export function useCustomer(host: Host, customerId: string) {
  const his = { customerId }
  const record = useRecord(async () => {
    const answer = await host.ask(DETAILS, his)
    if (!answer.success) return answer
    // The id may come as the number 0 or the text "0", so it is compared as text. Missing data and
    // a zero id both end below as a failure although the request succeeded, which lets retry ask
    // for the record again.
    if (answer.data && String(answer.data.customerId) !== '0') return succeeded(answer.data)
    toast(INCOMPLETE)
    return failed(INCOMPLETE)
  }, 'detail')
  const header = useRecord(() => host.ask(QUALIFICATION_INFO, his))
  // A menu without the group Other gives an empty list of codes, not a failure.
  const menuCodes = useRecord(async () =>
    mapResult(await readMenu(host.ask), groups =>
      (groups.find(({ remark }) => remark === 'Other')?.businessSyStemMenuOuts ?? []).map(({ menuCode }) => String(menuCode)),
    ),
  )
  const isPlaceOrder = useRecord(() => host.ask(IS_PLACE_ORDER))
  // The division is read inside the loader, so a reload sends the one that is current by then.
  const bindings = useRecord(() => host.ask(COMMERCIAL_BINDINGS, { divisionId: auth.getDivisionId(), ...his }).then(explained()))
  const authState = useRecord(() => host.ask(customerEndpoints.AUTH_STATUS, his))
  const invoices = useRecord(() => host.ask(invoiceEndpoints.SEARCH_CUSTOMER_ORDERINVOICEINFO, his))

  const chain = useRecord<{ tree?: ChainTreeData; application?: ChainBindAuditInfo | null }>(async () => {
    // All three are asked at once, so there is no second wait, although the flags then decide
    // which of the other two is used.
    const [flags, tree, application] = await Promise.all([
      host.ask(customerEndpoints.MULT_REL_CUSTOMER_ID, his),
      host.ask(customerEndpoints.MULT_REL_ALL, his),
      host.ask(customerEndpoints.BIND_AUDIT_INFO, his),
    ])
    if (!flags.success) return flags
    // Here alone a failed tree fails the part. A null tree becomes {}, so tree is set whenever the
    // store is in a chain.
    if (flags.data?.isMultRel) return mapResult(tree, tree => ({ tree: tree ?? {} }))
    // A failed application does not fail the part: application is then undefined, whereas null
    // comes from an answer that succeeded.
    return succeeded({ application: application.success ? application.data : undefined })
  })

  // The old ones would offer to unbind a store that is gone.
  host.on('storeBindingsChanged', () => [chain, bindings].forEach(part => part.reload()))

  // retry walks this object, so a record left out of it would not be asked again. With nothing
  // failed retry gives true, as every does on an empty list.
  const parts = { record, header, menuCodes, isPlaceOrder, bindings, authState, invoices, chain }
  /** Asks again for every part that has failed: a line that was down has taken more than the one in sight. */
  const retry = async () => (await Promise.all(Object.values(parts).filter(({ state }) => state === 'failed').map(part => part.reload()))).every(Boolean)

  return { ...parts, retry }
}
