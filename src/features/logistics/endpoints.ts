/**
 * Holds the paths of the logistics queries as plain strings, without the `read` wrapper that gives
 * other features' paths their parameter and answer types.
 */
export const logisticsEndpoints = {
  ORDER_LOGISTICS_BUSINESS_GET: '/query/aftersale/logistics/orderlogistics-business',
  PAPER_FIRST_AUTH_LOGISTICS_GET: '/query/aftersale/logistics/paper-first-auth-logistics',
  SUPPLEMENT_PRINT_ORDER_LOGISTICS: '/query/aftersale/logistics/supplemental-print-delivery-order-logistics',
  OUNTBOUND_DIFFPRICE_OR_MAIL_LOGISTIC_GET: '/query/aftersale/logistics/outbound-or-diff-price-order-mail-logistic-infos',
}
