import { edition } from '@/core/edition'
import type { ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import type { WriteHow } from '@/core/screen/writes'
import { settings } from '@/core/settings'
import { customerCart, intentionCart, type CartKey } from '@/features/goods/buying/quantities'
import type { InvoiceChoice } from '@/features/invoices/invoiceChoice'
import { cartEndpoints } from '../endpoints'
import type { ActivityEntry, Delivery, OrderConfirmResult, OrderRequest, ReceivingEntry } from '../records'

/** All that is known of an order when it is priced or submitted. What is empty or 0 is left out. */
export interface Terms<Receiver> extends Pick<OrderRequest, 'commodities' | 'orderAmountSum' | 'logisticsDocmentId' | 'customerId'> {
  receiver: Receiver
  activities?: ActivityEntry[]
  /** It goes again, after a shortage. */
  isRepeat: boolean
}

/** How one kind of order is put to the server. */
export interface Ordering<Receiver> {
  cartOf(ownerId: string, isJm?: boolean): CartKey
  /** Whether the cart's settlement holds for the first receiver. */
  isPricedByCart: boolean
  askDelivery(host: Host, receiver: Receiver, customerId?: string): Promise<ApiResult<Delivery | null>>
  askPrices(host: Host, terms: Terms<Receiver>): Promise<ApiResult<OrderConfirmResult>>
  submit(host: Host, terms: Terms<Receiver>, also: InvoiceChoice & { id: string }, how: WriteHow<OrderConfirmResult>): Promise<void>
}

const requestOf = ({ commodities, orderAmountSum, logisticsDocmentId, activities, receiver, customerId }: Terms<ReceivingEntry>): OrderRequest =>
  ({ commodities, orderAmountSum, logisticsDocmentId, activities, receivingCustomerId: receiver.customerId, customerId })

/** To one of a customer's stores. */
export const forCustomer: Ordering<ReceivingEntry> = {
  cartOf: (ownerId, isJm) => (isJm ? intentionCart : customerCart)(ownerId),
  isPricedByCart: true,
  askDelivery: (host, { areaId }, customerId) => host.ask(cartEndpoints[customerId ? 'DELIVERY_SALEMAN' : 'DELIVERY_CUSTOMER'], { areaId, customerId }),
  askPrices: (host, terms) => host.ask(cartEndpoints.RECOMPUTE, { ...requestOf(terms), version: settings.version, clientType: edition.clientType }),
  submit(host, terms, { id, invoiceType, invoiceCustomerId }, how) {
    const invoice = { invoiceType: invoiceType || undefined, invoiceCustomerId: invoiceCustomerId || undefined }
    return host.write(cartEndpoints.SUBMIT, { ...requestOf(terms), id, ...invoice }, how)
  },
}
