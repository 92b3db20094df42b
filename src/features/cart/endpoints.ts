/*
 * Ties the path of each cart request to the types of its input and its answer. The entries are
 * descriptions that a caller hands to its host with the input, as useCart does with CART and
 * LOGISTICS_FEE. Where an answer type includes null, the caller must cope with empty data: useCart
 * falls back to an empty list or object.
 */
import { read, write } from '@/core/requests/endpoints'
import type { CartGroup, Delivery, GoodsCheck, LogisticsFee, OrderConfirmResult, OrderRequest, ReceivingEntry, SettlementRequest } from './records'

interface ForCustomer {
  customerId?: string
}
/**
 * Without as const the type of by would widen from 'post' to string. It is spread where quiet
 * comes on top.
 */
const byPost = { by: 'post' } as const

/**
 * The SALEMAN and CUSTOMER entries of a pair differ in nothing but their path, so a caller can
 * choose between them by owner without other types.
 */
export const cartEndpoints = {
  CART: read<ForCustomer & { businessType?: 1 }, CartGroup[] | null>('/query/order/shopping-cart/salesman-info'),
  LOGISTICS_FEE: read<ForCustomer & { logisticsUsedFor?: 1 }, LogisticsFee | null>('/query/aftersale/logistics/salesman-cost', { quiet: true }),

  MIN_VERSION: read<{ enumClientType: number }, { minVersion: string | null } | null>('/query/system/clientversion'),
  CHECK_GOODS: read<ForCustomer & { commodityIds: string[]; businessType: 0 | 1 }, GoodsCheck>('/query/order/order/check-order-commodity', byPost),
  // Quiet where a refusal may get a dialog in place of its own words.
  SETTLEMENT: read<SettlementRequest, OrderConfirmResult>('/query/order/confirm/settlement', { ...byPost, quiet: true }),
  MATERIAL_SETTLEMENT: read<SettlementRequest, OrderConfirmResult>('/query/order/confirm/wl/settlement', { ...byPost, quiet: true }),

  RECEIVERS_SALEMAN: read<ForCustomer, ReceivingEntry[] | null>('/query/person/customer/get-order-customers-saleman'),
  RECEIVERS_CUSTOMER: read<ForCustomer, ReceivingEntry[] | null>('/query/person/customer/get-order-customers'),
  DELIVERY_SALEMAN: read<ForCustomer & { areaId: string }, Delivery | null>('/query/aftersale/logistics/salesman/logistics-docment'),
  DELIVERY_CUSTOMER: read<ForCustomer & { areaId: string }, Delivery | null>('/query/aftersale/logistics/customer/logistics-docment'),
  RECOMPUTE: read<OrderRequest & { version: string; clientType: number }, OrderConfirmResult>('/query/order/confirm', { ...byPost, quiet: true }),
  /** Answers the id of the new order, or what has run short. */
  SUBMIT: write<OrderRequest & { id: string; invoiceType?: number; invoiceCustomerId?: string }, OrderConfirmResult>('/usecase/order/submit', { quiet: true }),
}
