/*
 * Declares four read endpoints that differ only in the end of their path. They share one query, an
 * id with an optional invoice flag and logistics type, and answer with traced shipments or null.
 */
import { read } from '@/core/requests/endpoints'
import type { LogisticsType, TracedShipment } from './records'

const trace = (path: string) =>
  read<{ id: string; isInvoice?: boolean; logisticsType?: LogisticsType }, TracedShipment[] | null>(`/query/aftersale/logistics/${path}`)

export const logisticsEndpoints = {
  ORDER_LOGISTICS_BUSINESS_GET: trace('orderlogistics-business'),
  PAPER_FIRST_AUTH_LOGISTICS_GET: trace('paper-first-auth-logistics'),
  SUPPLEMENT_PRINT_ORDER_LOGISTICS: trace('supplemental-print-delivery-order-logistics'),
  OUNTBOUND_DIFFPRICE_OR_MAIL_LOGISTIC_GET: trace('outbound-or-diff-price-order-mail-logistic-infos'),
}
