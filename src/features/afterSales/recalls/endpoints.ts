/*
 * Gives each recall request its address together with the types of what is sent and what comes
 * back, so that callers of `host.ask` are held to both. Each read may answer null, and callers
 * have to allow for that, as `readCase` does with `confirmed`.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { Courier, RecallBatch, RecallDetail, RecallFilter, RecallRecord, RecallRefund } from './records'

/**
 * These two ids are enough to name a case that has no id of its own yet; `readCase` then leaves
 * `recallOrderId` undefined.
 */
type Named = { customerId: string; recallAnnouncementId: string }
/** For type 1, the context is the address of a PDF file, for type 2 markup. */
type Announcement = { announcementType: number; announcementContext: string; announcementName: string }

export const recallEndpoints = {
  RECALL_ORDER_STATUS_COUNT_GET: read<void, { orderStatus: number; count: number }[] | null>('/query/aftersale/recallorder/status-statics'),
  RECALL_ORDER_LIST_GET: read<RecallFilter & PageRequest & { status: number }, RecallRecord[] | null>('/query/aftersale/recallorder/list'),
  RECALL_ORDER_DETAIL: read<Named & { recallOrderId?: string | null }, RecallDetail | null>('/query/aftersale/recallorder/details'),
  RECALL_REFUND_INFO_GET: read<{ id: string }, RecallRefund[] | null>('/query/aftersale/recallorder/app-refund-info'),
  RECALL_ANNOUNCEMENT_CONTENT_GET: read<{ id: string }, Announcement | null>('/query/aftersale/recallannouncement/view-announcement-context'),
  RECALL_ORDER_SUBMIT: write<Named & Courier & { recallOrderDetail: RecallBatch[]; isSave: boolean }>('/usecase/aftersale/recallorder'),
}
