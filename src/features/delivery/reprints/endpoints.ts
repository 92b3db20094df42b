/*
 * Declares the requests behind the reprint screens: lists of applications and orders, the check
 * whether an order can be reprinted, closing, and the id for something new. That id has to be read
 * before the creating write, because `useCreation` builds the body from it.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { OutboundOrder, ReprintApplication } from './records'

/**
 * `type` is a sum of flags, as `queryOf` makes it: 1 and 2 ticked are sent as 3, and none ticked
 * leaves it undefined.
 */
type Search = PageRequest & { condition?: string; startTime?: string; endTime?: string; type?: number; divisionId?: string }

export const reprintEndpoints = {
  SUPPLEMENT_OUTBOUND_LIST_GET: read<Search & { status?: number }, ReprintApplication[] | null>('/query/aftersale/supplement-outbound/list'),
  OUTBOUND_CLOSE_ORDER_POST: write<{ id: string }>('/usecase/aftersale/replenish-print-outbound/close-order'),
  OUTBOUND_ORDER_LIST_GET: read<Search, OutboundOrder[] | null>('/query/order/orderapp/outbound-order-list'),
  NOT_REPLENISHMENT_GET: read<{ orderId: string; divisionId?: string }, { isCanReplenishment: boolean; reasons?: string[] | null } | null>(
    '/query/aftersale/supplement-outbound/not-replenishment',
  ),
  /** For a new application, and for a new mail order. */
  UNIQUE_IDENTIFY_ID_GET: read<void, string>('/usecase/aftersale/supplemental-print-delivery-order/unique-identification-id'),
}
