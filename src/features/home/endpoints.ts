import { endpoints } from '@/core/requests/endpoints'

export const homeEndpoints = endpoints({
  SALESMAN_BASIC_INFO: '/query/person/salesman/salesman-basic-info',
  BUSINESS_MENU: '/query/system/business-menu',
  CLIENT_VERSION: '/query/system/clientversion',
  ADVERTISEMENTS: '/query/content/advertisement/list',
  MENU_BADGE: '/query/person/salesman/menu-badge',
  IS_FILING_SUBSCRIPTION: '/query/commodity/variety/control/is-filing-subscription',

  ORDER_COUNTS: '/query/order/orderapp/bus-order-app-total-statistics',
  RETURN_COUNT: '/query/pay/order-sub/return-count',
  GUARANTEE_ORDER_COUNTS: '/query/coupon/guarantee-order-wait-count',

  FIRST_SALE_REMIND: '/PersonQuery/api/v1/CustomerQualificationsQuery/GetCustomerFirstSaleRemind/unpost-remind',
  GUARANTEE_LIST: '/query/balance/whitebar/guarantee-list',

  CHECK_LEAVING: '/query/person/salesman/check-leaving',
  POCT_TOKEN: '/api/poct/salesman-poct-token',
  GRANULES_URL: '/query/person/zykl/url',
  PRICE_TAG_KEY: '/query/person/login/price-tag-login-key',
})
