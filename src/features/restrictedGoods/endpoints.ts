/*
 * One table of request paths for restricted goods, from filings and return receipts to trace
 * codes. Those under /query read, the two under /usecase hand something in.
 */
import { endpoints } from '@/core/requests/endpoints'

/**
 * The first eight are declared in `filing/endpoints` as well, there with the types of their
 * parameters and answers, so a path that changes has to change in both places.
 */
export const restrictedGoodsEndpoints = endpoints({
  APPLY_COMMODITY: '/query/commodity/purchased/apply-commodity',
  NOT_APPLY_COMMODITY: '/query/commodity/purchased/notapply-commodity',
  CUSTOMERS_INFOS: '/query/commodity/purchased/saleseman-customers-infos',
  PURCHASE_SUBMIT_AUDIT: '/usecase/commodity/customer-commodity-purchase/submit-audit',
  COMMODITY_INFOS: '/query/commodity/purchased/commodity-infos',
  INFORMATION_AUTOFILL: '/query/person/customer-business-information/autofill',
  PURCHASE_DETAIL: '/query/commodity/purchased/detail',
  CUSTOMER_BY_ID: '/query/person/customer/customer-by-id',
  QUERY_PAY_BANK_ACCOUNT: '/query/pay/bank-account',
  QUERY_PERSON_CUSTOMER_RETURN_RECEIPT_DETAIL: '/query/person/customer-return-receipt/detail',
  CUSTOMER_RETURN_RECEIPT_CREATE: '/usecase/person/customer-return-receipt/create',
  QUERY_CUSTOMER_SPECIALDRUGS_ORDERS: '/query/order/order/customer-specialdrugs-orders',
  CUSTOMER_REGISTER_CAPTCHA: '/query/person/customer-register/captcha',
  FIND_BY_CAPTCHA: '/query/order/TraceCode/find-by-captcha',
})
