/*
 * Declares the calls for guarantee codes and for the orders placed under them: listing, creating
 * and clearing codes, the collection figures, and confirming receipt of the money.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { CollectionFigures, GuaranteeCode, GuaranteedOrder } from './records'

/**
 * The three writes change data although they are declared with `by: 'get'`.
 */
export const codeEndpoints = {
  CODES: read<PageRequest & { isValid: boolean }, GuaranteeCode[] | null>('/query/coupon/guarantees'),
  CREATE_CODE: write('/usecase/coupon/make-guarantee', { by: 'get' }),
  CLEAR_DEAD_CODES: write('/usecase/coupon/clear-failure-codes', { by: 'get' }),

  COLLECTION_FIGURES: read<void, CollectionFigures | null>('/query/coupon/guarantee-order-statistics'),
  GUARANTEED_ORDERS: read<PageRequest & { hasPaid: boolean; state: 1; taskCompleteStatus: number }, GuaranteedOrder[] | null>('/query/coupon/guarantee-orders'),
  CONFIRM_RECEIPT: write<{ guaranteeId: string }>('/usecase/coupon/confirm-receipt', { by: 'get' }),
}
