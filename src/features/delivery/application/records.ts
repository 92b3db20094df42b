import type { ReprintApplyType } from '../reprints/records'

/** How the new amounts of a bill with invoice are set. */
export enum ReprintMode {
  /** One difference, which the server spreads over the goods. */
  wholeOrderAmount = 1,
  varietyUnitPrice,
  /** New prices for some of the boxes; a line may be split. */
  partialVariety,
}

export interface OrderInfo {
  orderId: string
  orderNo: string
  customerId?: string
}

export interface OutboundBill {
  erpCustomerName?: string
  orderNo?: string
  erpDeliveryTime?: string
  consignee?: string
  erpDeliveryAmount?: number
  postage?: number | null
  serviceChargeAmount?: number | null
  /** In per cent. */
  taxRate?: number | null
}

/** To whom the difference goes back. */
export interface Payee {
  payee: string
  bankAccount: string
  bankName: string
  /** The number of the bank's branch. */
  backCardId: string
  payeeIdCard: string
  payeePhone: string
}

export interface ReprintDetail extends OutboundBill, Partial<Payee> {
  replenishPrintTypeTxt?: string
  replenishPrintModeTxt?: string
  replenishPrintMode?: ReprintMode | null
  invoiceTypeText?: string
  diffAmount?: number | null
  actualAmount?: number | null
  aboutreturnAmount?: number | null
  taxAmount?: number | null
}

/** What tells one delivery line from all others. */
interface LineIdentity {
  erpCommodityId: string
  erpBatchNo: string
  erpDeliveryNo: string
  orderRowIndex: number
  erpDeliveryRowIndex: number
}

export interface DeliveryLine extends LineIdentity {
  erpCommodityName: string
  erpCommoditySepc?: string
  manufacturerName?: string
  url?: string | null
  erpPrice?: number | null
  orginalPrice?: number | null
  erpBuyCount: number
  salesReturnCount?: number | null
}

export interface ReprintItem extends LineIdentity {
  price: number
  buyCount: number
  total: number
}

/** A line of an application that was made. */
export type ReprintedLine = DeliveryLine & Omit<ReprintItem, 'price'> & { price: number | null; priceDifference?: number | null }

export interface Fees {
  serviceChargeAmount: number
  taxAmount: number
  aboutReturnAmount: number
}

/** The bill as it came, with all that the form doesn't read, and what was entered on top. */
export interface DetailDto extends OutboundBill, Partial<Payee>, Partial<Omit<Fees, 'serviceChargeAmount'>> {
  replenishPrintType: ReprintApplyType
  replenishPrintMode?: ReprintMode
  invoiceType?: number
  diffAmount?: number | string
  items?: ReprintItem[]
}

export interface BillFile {
  outboundFileName: string
  url: string
}
