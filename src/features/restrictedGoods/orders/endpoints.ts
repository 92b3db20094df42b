/*
 * Declares the requests behind intention orders: the paged list, the account to pay into, and the
 * return receipt, which is read and handed in. The reads may succeed with null as their data, so
 * callers have to handle that.
 */
import { read, write } from '@/core/requests/endpoints'
import type { CompanyAccount, IntentionOrder, OrderFilter, ReturnReceipt } from './records'

/**
 * The name and the paging are sent alongside the filter's own keys.
 */
type OrderQuery = OrderFilter & { CustomerName: string; PageIndex: number; PageSize: number }

export const QUERY_CUSTOMER_SPECIALDRUGS_ORDERS = read<OrderQuery, IntentionOrder[] | null>('/query/order/order/customer-specialdrugs-orders')
export const QUERY_PAY_BANK_ACCOUNT = read<void, CompanyAccount | null>('/query/pay/bank-account')
export const QUERY_PERSON_CUSTOMER_RETURN_RECEIPT_DETAIL = read<{ orderId: string }, ReturnReceipt | null>('/query/person/customer-return-receipt/detail')
/** For the first receipt, and for each after a rejection. */
export const CUSTOMER_RETURN_RECEIPT_CREATE = write<{ orderId: string; returnReceiptImages: string[] }>('/usecase/person/customer-return-receipt/create')
