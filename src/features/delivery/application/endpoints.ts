/*
 * Describes the requests behind a reprint application: reading the bill and its delivery lines,
 * sending the application, and reading back one that was made. The reads of lines demand the
 * paging fields in their type, so a call has to add ALL_LINES or its own page.
 */
import { read, write } from '@/core/requests/endpoints'
import type { BillFile, DeliveryLine, DetailDto, OrderInfo, OutboundBill, ReprintDetail, ReprintedLine } from './records'

/** Lines come as one page. */
export const ALL_LINES = { isApp: true, pageIndex: 1, pageSize: 999 }

interface OfApplication {
  replenishPrintOutboundOrderId: string
}

/**
 * Both posts take this body. Its detailDto carries the bill as it came, with what was entered laid
 * over it.
 */
interface Application {
  supplementalPrintDeliveryOrderId: string
  detailDto: DetailDto
}

/**
 * Lists may be null; the details are typed as present.
 */
export const applicationEndpoints = {
  SUPPLEMENT_DETAIL_GET: read<OrderInfo, OutboundBill>('/api/outsourcing/supplemental-print-delivery-order/detail'),
  ERP_DELIVERY_DETAIL_GET: read<{ orderId: string; erpCommodityName?: string } & typeof ALL_LINES, DeliveryLine[] | null>(
    '/api/outsourcing/erp-delivery/details',
  ),
  OUTBOUND_PDF_GET: read<{ orderNo: string }, BillFile[] | null>('/query/aftersale/orderoutbound/outbound-pdf-by-orderno'),
  OUTBOUND_APP_DETAILS_GET: read<OfApplication, ReprintDetail>('/query/aftersale/supplement-outbound/app-details'),
  OUTBOUND_COMMODITIES_GET: read<OfApplication & typeof ALL_LINES, ReprintedLine[] | null>('/query/aftersale/supplement-outbound/commodities'),
  /** The bill alone. */
  CREAT_SUPPLEMENTAL_PRINT_POST: write<Application>('/usecase/aftersale/supplemental-print-delivery-order/create'),
  /** Bill and invoice. */
  CREAT_SUPPLEMENTAL_PRINT_GENGERTE_POST: write<Application>('/usecase/aftersale/supplemental-print-delivery-order/generate'),
}
