export const invoiceEndpoints = {
  OUT_BOUND_INVOICE_INFO: '/query/aftersale/supplement-outbound/app-invoices',
  ORDER_INVOICE_INFO: '/query/aftersale/orderinvoice/search-for-order-invoice',
  CUSTOMER_INVOICE_APPLY_STATUS: '/query/aftersale/orderinvoice/coustomer-invoice-apply-status',
  CUSTOMER_IS_MULTREL_TYPE: '/query/person/customer/get-customer-is-multrel-type-by-customerid',
  CUSTOMER_REAL_BASIC_INFO: '/query/person/customer-business-information/rel-basic-information',
  APPLY_ORDER_INVOICE_INFO: '/usecase/aftersale/orderinvoice/apply-orderinvoice',
  GET_CUSTOMER_ORDER_INVOICE_INFO: '/query/aftersale/orderinvoice/search-coustomer-orderinvoiceinfo',
  CUSTOMER_INVOICE_AUDIT: '/query/aftersale/orderinvoice/coustomer-invoice-audit',
  GET_CUSTOMER_ORDER_INVOICE_RECORD: '/query/aftersale/orderinvoice/search-coustomer-invoice-record',
}
