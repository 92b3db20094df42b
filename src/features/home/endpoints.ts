/*
 * Ties each read of the home screen to its path, the query it takes and the answer it gives.
 * `firstReads.ts` asks three of these ahead of the screen, and the others are named here for
 * whoever passes them to a host's `ask`.
 */
import { read } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { FirstSaleRemind, HomeBanner, MenuBadge, SalesmanBasicInfo, StateNumber } from './records'

/**
 * The first type argument is the query, with `void` where there is none; literal types such as `2`
 * let the compiler refuse another value. An answer typed with null must be checked before its
 * fields are read.
 */
export const homeEndpoints = {
  SALESMAN_BASIC_INFO: read<void, SalesmanBasicInfo | null>('/query/person/salesman/salesman-basic-info'),
  CLIENT_VERSION: read<{ enumClientType: number }, { currVersion: string | null } | null>('/query/system/clientversion'),
  ADVERTISEMENTS: read<{ TerminalType: 2; Position: 1 }, HomeBanner[]>('/query/content/advertisement/list'),
  MENU_BADGE: read<string[], MenuBadge[]>('/query/person/salesman/menu-badge', { by: 'post' }),
  IS_FILING_SUBSCRIPTION: read<{ isCustomerApp: false }, boolean>('/query/commodity/variety/control/is-filing-subscription'),

  ORDER_COUNTS: read<void, StateNumber>('/query/order/orderapp/bus-order-app-total-statistics'),
  RETURN_COUNT: read<{ terminalType: 2 }, number>('/query/pay/order-sub/return-count'),
  GUARANTEE_ORDER_COUNTS: read<void, { waitCount?: number; alreadyCount?: number } | null>('/query/coupon/guarantee-order-wait-count'),

  FIRST_SALE_REMIND: read<PageRequest, { data: FirstSaleRemind[] | null; totalCount: number } | null>(
    '/PersonQuery/api/v1/CustomerQualificationsQuery/GetCustomerFirstSaleRemind/unpost-remind',
  ),

  POCT_TOKEN: read<void, string>('/api/poct/salesman-poct-token'),
  GRANULES_URL: read<{ terminalType: 2 }, string | null>('/query/person/zykl/url'),
  PRICE_TAG_KEY: read<void, string>('/query/person/login/price-tag-login-key'),
}
