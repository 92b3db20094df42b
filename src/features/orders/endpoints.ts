/*
 * Pairs the address of each request about orders and refunds with the types of its parameters and
 * its answer. `read` marks the queries and `write` the changes. Callers pass an entry with its
 * parameters to `host.ask` and look at `success` before using `data`, as `loadOrderGoods` does.
 * Where a type allows null, the caller has to choose what stands in for it, such as an empty list
 * for payments. An address like `order-pay-recored` is agreed with the server, so respelling it
 * here alone would ask for something else.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { GiftGoodsLine, OrderGoods } from './goods/records'
import type { Agreement } from './guarantee/records'
import type { OrderQuery } from './list/filter'
import type { GiftCharge, LuckyDrawPrize, TaskPrizes } from './prizes/records'
import type { Deduction, OrderDetailRecord, OrderSummary, PaymentRecord } from './records'
import type { Payee, RefundDetailRecord, RefundSummary } from './refunds/records'

/**
 * The one parameter most order requests share; those that need more add it with `&`.
 */
type OfOrder = { orderId: string }
/**
 * Refunds are found by `id`, not by `orderId`, so the two types can't stand in for each other.
 */
type OfRefund = { id: string; isReturnBank?: boolean }
/** Only the sub-app tells whether the order is paid together with others. */
type Ending = { id: string; isMulitPay?: boolean }

/**
 * Shared by requests whose failure may go untold. `useOrder` passes over a failed deduction or
 * prize, which have this option, but explains a failed gift charge, which doesn't.
 */
const quiet = { quiet: true }

/**
 * Literal types such as `orderPayStatus: 5` or `RefunderType: 2` make the compiler refuse any
 * other value. Parameter names follow each address: the material returns take `Pageindex`,
 * `Pagesize` and `TerminalType`, so `PageRequest` doesn't fit them, while the ordinary returns use
 * `PageRequest` and `terminalType`. `QUERY_CART_AGAIN_JUDGE` is sent by post and is still a read.
 * The answer of `INVOICING_FOUNDATION_VERIFY` has a `success` inside its `data`, apart from that
 * of the request itself, so a caller has both to check.
 */
export const orderEndpoints = {
  ORDER_BUS_LIST: read<OrderQuery & PageRequest, OrderSummary[] | null>('/query/order/orderapp/order-bus-list'),
  ORDER_BUS_CUSTOMER_LIST: read<OrderQuery & PageRequest, OrderSummary[] | null>('/query/order/orderapp/order-app-list'),
  QUERY_ORDER_IS_DEALERS_OFFER: read<{ divisionId?: string }, boolean>('/query/basics/division/is-dealers-offer'),

  QUERY_ORDER_APP_DETAIL: read<OfOrder & { mulitCustomerOrderId?: string }, OrderDetailRecord | null>('/query/order/orderapp/order-app-detail'),
  QUERY_ORDER_PAY_RECORED: read<OfOrder, PaymentRecord[] | null>('/query/pay/order-pay-recored'),
  GET_XS_LOAN_PAY_DEDUCTION: read<OfOrder, Deduction | null>('/query/order/order/payment-deduction', quiet),
  QUERY_ORDER_COMMODITYS: read<OfOrder, OrderGoods | null>('/query/order/orderapp/order-app-commoditys'),

  QUERY_ORDER_PRIZE_COMMODITY: read<OfOrder, LuckyDrawPrize[] | null>('/query/order/order/query-prize-commodity', quiet),
  QUERY_ORDER_PRIZE_QUANTITY_SUMMARY: read<OfOrder & PageRequest & { activityGiftFlag: number[] }, TaskPrizes | null>(
    '/query/order/prizequantitysummerary/get-prizes',
    quiet,
  ),
  QUERY_ORDER_PRESCRIPTION_GIFT_AMOUT: read<OfOrder, GiftCharge | null>('/query/order/serviceorder-returnofmoney/getorderprescriptiongiftamout'),
  QUERY_ORDER_PRESCRIPTION_GIFT_LIST: read<OfOrder & PageRequest & { divisionId?: string }, GiftGoodsLine[] | null>(
    '/query/order/serviceorder-returnofmoney/getorderprescriptiongift',
  ),

  QUERY_CART_AGAIN_JUDGE: read<OfOrder, number | null>('/query/order/salesman-shoppingcart/cart-again-judge', { by: 'post', quiet: true }),
  USECASE_SALESMAN_SHOPPINGCART_CART_AGAIN: write<OfOrder, number | null>('/usecase/order/salesman-shoppingcart/cart-again'),
  USECASE_ORDER_RECEIVING: write<OfOrder>('/usecase/order/order-receiving'),
  USECASE_ORDER_APPLY_FOR_DEALER_DISCOUNT: write<OfOrder>('/usecase/order/submit/apply-for-dealer-discount'),
  INVOICING_FOUNDATION_VERIFY: read<OfOrder, { success: boolean; errorMsg?: string } | null>('/query/aftersale/orderinvoice/invoicing-foundation-verify'),
  USECASE_PAY_ORDER_CLOSE: write<Ending>('/usecase/pay/order/close'),

  /** These two are done when their `data` says so, whatever `success` says. */
  USECASE_ORDER_APPLY_REFUND: write<Ending>('/usecase/pay/order/apply-refund'),
  USECASE_ORDER_ORDERBANKREFUND_CREATE_RETURN_BANK: write<OfOrder & Payee & { RefunderType: 2 }>('/usecase/order/orderbankrefund/create-return-bank'),
  LAST_BANK_REFUND_DETAILS: read<void, { receiverInfo?: Partial<Payee> | null } | null>('/query/order/order-bank-refund/last-bank-refund-details'),

  ORDER_ISSHOW_REFOUND: read<{ CustomerId?: string }, boolean>('/query/order/orderapp/isshow-refound'),
  PAY_ORDER_SUB_RETURN_LIST: read<PageRequest & { CustomerId?: string; orderPayStatus: 5; terminalType: 2 }, RefundSummary[] | null>(
    '/query/pay/order-sub/return-list',
  ),
  MATERIAL_RETURN_LIST: read<{ Pageindex: number; Pagesize: number; orderPayStatus: 5; TerminalType: 2 }, RefundSummary[] | null>(
    '/query/pay/order-sub/material-return-list',
  ),
  QUERY_ORDER_SUB_REFUND_DETAIL: read<OfRefund & { mulitCustomerOrderId?: string }, RefundDetailRecord | null>('/query/pay/order-sub/return-detail'),
  QUERY_ORDER_SUB_REFUND_COMMODITYS: read<OfRefund, OrderGoods | null>('/query/pay/order-sub/return-commoditys'),

  GET_ORDER_GUARANTEE_ORDER_PROTOCOL: read<OfOrder, Agreement | null>('/query/order/guaranteeorder/guarantee-order-protocol'),
  USECASE_ORDER_MODIFY_GUARANTEE_ORDER_PROTOCOL: write<OfOrder & { securityAgreementUrl: string }>(
    '/usecase/order/guaranteeorder/modify-guarantee-order-protocol',
    quiet,
  ),
}
