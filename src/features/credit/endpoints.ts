/**
 * Maps request names to server paths as plain strings, which, unlike the coupon endpoints, carry
 * no types for parameters or answers.
 */
export const creditEndpoints = {
  XSLOAN_CUSTOMER_SCREEN_DETAIL_GET: '/query/person/customer-screen-data/screen-data',
  XSLOAN_CUSTOMER_APPLY_LIST_GET: '/query/xs-loan/center/activate-results',
  XSLOAN_CUSTOMER_LIST_GET: '/query/person/customer-screen-data/customer-list',
  XSLOAN_CUSTOMER_DETAIL_GET: '/query/person/customer-screen-data/customer-screen-data',
  XSLOAN_CUSTOMER_EDIT_POST: '/usecase/person/customer-screen-data/save',
  XSLOAN_QUERY_ENUM: '/query/system/customerscreendata/customer-screen-data-enum',
}
