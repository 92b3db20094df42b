/*
 * Ties each invoicing request to its path, to the type of what is sent and, for reads, to the type
 * of the answer. The parameter types are put together from small shared ones, so a change to
 * `OfCustomer` or `SentTitle` reaches several requests at once. Every read may answer null, which
 * callers have to handle before they look at a field.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type {
  BusinessInformation, HeadStoreState, InvoiceApplication, InvoiceApplyStatus, InvoiceTitle, InvoiceType, InvoicingUnit, IssuedInvoice,
  Reissue, StoredTitle, StoredTitles, TaxForms, TitleAudits, TitleChange,
} from './records'

interface OfCustomer {
  customerId?: string
}

/**
 * What storing a title and applying for an invoice have in common. Storing adds a `StoredTitle`,
 * whose fields may be missing or null; applying adds the full title and both tax forms, all
 * required.
 */
interface SentTitle {
  customerId: string
  invoiceType: InvoiceType
  /** The title is another than the stored one, and goes to be reviewed. */
  isUpdate: boolean
}

/**
 * The paths belong to the server, so spellings such as `coustomer` and `saleman` must stay. The
 * two invoice reads differ in shape: `ORDER_INVOICE_INFO` has the application and its invoices
 * side by side, while `OUT_BOUND_INVOICE_INFO` has the application's fields at the top and the
 * invoices in `items`.
 */
export const invoiceEndpoints = {
  ISSUING_OFFICES_SALEMAN: read<OfCustomer, InvoicingUnit[] | null>('/query/person/customer/get-issuing-offices-saleman'),
  ISSUING_OFFICES_CUSTOMER: read<OfCustomer, InvoicingUnit[] | null>('/query/person/customer/get-issuing-offices-customer'),
  CUSTOMER_IS_MULTREL_TYPE: read<OfCustomer, HeadStoreState | null>('/query/person/customer/get-customer-is-multrel-type-by-customerid'),
  CUSTOMER_REL_BASIC_INFORMATION: read<OfCustomer, BusinessInformation | null>('/query/person/customer-business-information/rel-basic-information'),
  /** The number stands at the top for a customer, and a level down for none. */
  CUSTOMER_SERVICE: read<OfCustomer, { phoneNumber?: string; customerService?: { phoneNumber?: string } } | null>(
    '/query/person/customer/get-customer-service',
  ),

  SEARCH_CUSTOMER_ORDERINVOICEINFO: read<OfCustomer, StoredTitles | null>('/query/aftersale/orderinvoice/search-coustomer-orderinvoiceinfo'),
  CUSTOMER_INVOICE_AUDIT: read<OfCustomer & { orderId?: string }, TitleAudits | null>('/query/aftersale/orderinvoice/coustomer-invoice-audit'),
  SET_CUSTOMER_ORDERINVOICEINFO: write<SentTitle & StoredTitle>('/usecase/aftersale/orderinvoice/set-coustomer-orderinvoiceinfo'),
  GET_CUSTOMER_ORDER_INVOICE_RECORD: read<PageRequest & OfCustomer & { terminalType: number; invoiceType: InvoiceType }, TitleChange[] | null>(
    '/query/aftersale/orderinvoice/search-coustomer-invoice-record',
  ),

  APPLY_ORDER_INVOICE_INFO: write<SentTitle & InvoiceTitle & TaxForms & { orderId: string; makeInvoiceType: number }>(
    '/usecase/aftersale/orderinvoice/apply-orderinvoice',
  ),
  CUSTOMER_INVOICE_APPLY_STATUS: read<OfCustomer & { orderId?: string }, { auditStatus: InvoiceApplyStatus; reason?: string | null } | null>(
    '/query/aftersale/orderinvoice/coustomer-invoice-apply-status',
    { quiet: true },
  ),
  ORDER_INVOICE_INFO: read<{ orderId: string }, { orderInvoiceInfo?: InvoiceApplication; orderInvoiceDetailInfos?: IssuedInvoice[] } | null>(
    '/query/aftersale/orderinvoice/search-for-order-invoice',
  ),
  OUT_BOUND_INVOICE_INFO: read<{ replenishPrintOutboundOrderId: string }, (InvoiceApplication & { items?: IssuedInvoice[] | null }) | null>(
    '/query/aftersale/supplement-outbound/app-invoices',
  ),
  RE_INVOICE: write<Reissue>('/api_aftersale/OrderInvoice/ReInvoice'),
}
