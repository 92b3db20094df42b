export const RecallOrderStatus = { unanswered: -1, saved: 0, sent: 1, received: 2, finished: 100 } as const

export const recallTabs: { text: string; value: number }[] = [
  { text: '待处理', value: RecallOrderStatus.unanswered },
  { text: '待提交', value: RecallOrderStatus.saved },
  { text: '待签收', value: RecallOrderStatus.sent },
  { text: '待退款', value: RecallOrderStatus.received },
  { text: '已完成', value: RecallOrderStatus.finished },
]

/** It is the salesman's turn. */
export const awaitsAnswer = (status: number) => status === RecallOrderStatus.unanswered || status === RecallOrderStatus.saved

/** What names a case, and the tab on which its card stood. Nothing more may stand in the sub-app's address. */
export interface RecallKey {
  customerId: string
  recallAnnouncementId: string
  id?: string | null
  displayType: number
}

export interface RecalledProduct {
  commodityLogo?: string | null
  erpCommodityName: string
  specifications?: string | null
  manufacturer?: string | null
}

/** A row of the list: one customer's part in one recall. */
export interface RecallRecord extends RecalledProduct, Omit<RecallKey, 'displayType'> {
  customerName: string
  /** The boxes that he holds. */
  quantity: number
  /** All of the batches, as one text. */
  batchNo?: string | null
  recallNo?: string | null
  createTime?: string | null
  submitTime?: string | null
  endTime?: string | null
}

export interface RecallBatch {
  batchNo: string
  ableReturnQuantity: number
  /** Empty, or null from the server, while none is entered; that is not the same as 0. */
  quantity?: number | '' | null
  /** What the warehouse has counted. */
  actualQuantity?: number | null
}

export interface Courier {
  logisticsName: string
  logisticsNo: string
  /** The photo of the waybill. */
  logisticsNoUrl: string
}

export interface StatusInfo {
  orderStatus: number
  createTime?: string | null
}

export interface RecallDetail extends RecalledProduct, Partial<Record<keyof Courier, string | null>> {
  orderStatus: number
  recallOrderId: string
  batchInfo?: RecallBatch[] | null
  receivingAddress?: string | null
  receivingConsignee?: string | null
  receivingPhone?: string | null
  statusInfos?: StatusInfo[] | null
}

/** By `refundAccountType`. */
export const RecallRefundAccountType: Record<number, string> = { 1: '原路退回', 2: '退回账户余额', 3: '线下打款' }

export interface RecallRefund {
  orderNo: string
  refundAmount: number
  refundAccountType: number | string
}

export interface RecallFilter {
  customerName: string
  customerType?: number
}
