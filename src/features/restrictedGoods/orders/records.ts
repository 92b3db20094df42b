import { BACK_TYPE } from '@/features/orders/records'

/** A query names the receipts' states as rows do, but for those that are not submitted: a row has 0 there. */
export const NOT_SUBMITTED_IN_QUERY = 4
export const OUTSTANDING_RECEIPTS = [NOT_SUBMITTED_IN_QUERY, BACK_TYPE.UNAUDIT, BACK_TYPE.REJECTED]

export interface IntentionOrder {
  orderId: string
  orderNo: string
  specialDrugsOrderStatus: number
  customerId: string
  customerName: string
  /** To whom it is invoiced. */
  invoiceCustomerId?: string | null
  actualAmount: number
  createTime: string
  /** 0 until an invoice is asked for. */
  invoiceType?: number | null
  isUploadReturnReceipt?: boolean
  returnReceiptStatus?: number | null
}

export interface OrderFilter {
  SpecialDrugsOrderStatus: string[]
  ReturnReceiptStatus: string[]
}

/** The company's account, to which intention orders are paid. */
export type CompanyAccount = Partial<Record<'receiver' | 'bank' | 'bankName' | 'cardNo' | 'qrCodeImgUrl', string | null>>

export interface ReceiptLine {
  commodityLogo?: string
  commodityName: string
  specifications?: string
  unit?: string
  manufacturer?: string
  actualPrice: number
  buyCount: number
}

/** The outbound bill of an order, signed and stamped by its customer. */
export interface ReturnReceipt {
  auditStatus?: number | null
  remark?: string | null
  receivingAddress?: string
  customerName?: string
  contactsPhone?: string
  actualAmount?: number
  commodities?: ReceiptLine[] | null
  returnReceiptImages?: string[] | null
}
