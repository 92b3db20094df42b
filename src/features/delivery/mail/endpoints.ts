/*
 * Describes the requests for mail orders: listing, showing, creating and closing them, and looking
 * up the postage and a division's settings.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { MailOrder, MailOrderDetail, NewMailOrder } from './records'

/**
 * The division setting may come as text, number or null, so convert it before reckoning. The
 * postage may be null too, which is not the same answer as 0.
 */
export const mailEndpoints = {
  MAIL_CELIVERY_ORDER_LIST_GET: read<PageRequest & { divisionId?: string }, MailOrder[] | null>('/query/aftersale/replenishpostapplyorder/list'),
  MAIL_DETAIL_GET: read<{ id: string }, MailOrderDetail>('/query/aftersale/replenishpostapplyorder/detail'),
  DIVISON_CONFIG_BY_CODE_GET: read<{ code: string; divisionId?: string }, string | number | null>('/query/system/config/division-config-by-code'),
  AREA_POSTAGE_GET: read<{ divisionId?: string; areaId: string }, number | null>('/api/outsourcing/supplemental-print-delivery-order/postage'),
  CREATE_MAIL_POST: write<NewMailOrder>('/usecase/aftersale/replenishpostapplyorder/create'),
  MAIL_CLOSE_POST: write<{ id: string }>('/usecase/aftersale/replenishpostapplyorder/close'),
}
