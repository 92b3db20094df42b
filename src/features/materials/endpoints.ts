import { read, write } from '@/core/requests/endpoints'
import type { Delivery, OrderConfirmResult, OrderRequest } from '@/features/cart/records'
import type { SalesmanAddress } from '@/features/delivery/addresses/records'
import type { OrderSummary } from '@/features/orders/records'

type Lines = Pick<OrderRequest, 'commodities' | 'orderAmountSum' | 'activities'> & { receivingAreaId?: string }
/** The salesman stands where a customer would. */
type Own = { customerId?: string; businessType: 1 }
type Submission = Lines & { id: string; logisticsDocmentId?: string; receivingAreaName?: string; receivingAddress?: string }

export const materialEndpoints = {
  ADDRESSES: read<{ customerId?: string }, SalesmanAddress[] | null>('/query/person/salesman/receivings'),
  DELIVERY: read<Own & { areaId: string }, Delivery | null>('/query/aftersale/logistics/salesman/logistics-docment'),
  // Quiet where a refusal may get a dialog in place of its own words.
  SETTLEMENT: read<Own & Lines, OrderConfirmResult>('/query/order/confirm/wl/settlement', { by: 'post', quiet: true }),
  /** Answers the id of the new order, or what has run short. */
  SUBMIT: write<Submission, OrderConfirmResult>('/usecase/order/submit/wl-submit', { quiet: true }),

  ORDERS: read<{ orderState: number; Pageindex: number; Pagesize: number }, OrderSummary[] | null>('/query/order/orderapp/material-order-bus-list'),
  RETURN_MONEY: read<{ orderId: string }, number | null>('/query/order/serviceorder-returnofmoney/getreturnofmoney'),
}
