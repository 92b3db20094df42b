/*
 * Declares the server calls for damage claims, each with the type of its request and of its
 * answer, so that `host.ask` and `host.write` can be checked against them. The first group serves
 * the filing of a claim, the second its records, detail and cancellation.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { ClaimableOrder, ClaimBody, ClaimCounts, ClaimDetail, ClaimFilter, ClaimGoods, ClaimRow } from './records'

type OrdersQuery = { customerId: string; orderState?: number; keyWords: string; pageIndex: number; PageSize: number }
/**
 * Exported because a refusal's data has no type of its own: `cancelClaim` casts it to this to find
 * the reason.
 */
export type Cancelled = { isSuccess: boolean; reason?: string | null }

/**
 * The answers of the reads may be null, so callers have to handle that. The counts take the same
 * filter as the record list but no `processingStatus`, so one request covers the three statuses.
 */
export const claimEndpoints = {
  DAMAGE_COMPENSATION_ORDER_LIST: read<OrdersQuery, ClaimableOrder[] | null>('/query/order/orderapp/damage-compensation-order-list'),
  ORDER_ISSETTLEMENT_OF_CLAIMS: read<{ orderId: string }, { isSettlementOfClaims: boolean; reason?: string | null } | null>(
    '/query/aftersale/damagecompensation/order-issettlement-of-claims',
  ),
  AFTERSALE_DAMAGECOMPENSATIONSEARCH_ORDER_COMMODITS: read<{ orderId: string; commodityName: string }, ClaimGoods[] | null>(
    '/query/aftersale/damagecompensation/search-order-commodits',
  ),
  ORDER_ISBANKTRANSFER: read<{ orderId: string }, boolean | null>('/query/aftersale/damagecompensation/order-isbanktransfer'),
  USECASE_DAMAGE_COMPENSATION_APPLY: write<ClaimBody, { isSuccess: boolean; id: string }>('/usecase/aftersale/damagecompensation/damage-compensation-apply'),

  SALESMAN_APPLY_RECORD_COUNT: read<ClaimFilter, ClaimCounts | null>('/query/aftersale/damagecompensation/salesman-apply-record-count'),
  SALESMAN_APPLY_RECORD_LIST: read<ClaimFilter & PageRequest & { processingStatus: number }, ClaimRow[] | null>(
    '/query/aftersale/damagecompensation/salesman-apply-record',
  ),
  DAMAGE_COMPENSATION_DETAIL: read<{ damageCompensationId: string; applicantSource: number }, ClaimDetail | null>(
    '/query/aftersale/damagecompensation/damage-compensation-detail',
  ),
  DAMAGECOMPENSATION_CANCEL_APPLY: write<{ damageCompensationId: string }, Cancelled>('/usecase/aftersale/damagecompensation/cancel-apply', { by: 'put' }),
}
