/** A customer to whom documents may be sent, with his own receiving address. */
export interface Recipient {
  customerId: string
  customerName: string
  areaName?: string | null
  receivingAreaName?: string | null
  receivingAddress?: string | null
  receivingMan?: string | null
  receivingPhone?: string | null
}

export interface MailingAddress {
  receiver: string
  receiverPhone: string
  addressAreaId: string
  addressAreaName: string
  addressDetailed: string
}

/** A customer who is mailed the papers of each order. */
export interface StandingMailing extends Omit<MailingAddress, 'addressAreaId'> {
  id: string
  customerName: string
  dataType: number
  dataTypeStr: string
}

export enum ReceivingAddressType {
  own,
  other,
}

export interface StandingMailingDetail extends Partial<MailingAddress> {
  customerId: string
  customerName: string
  receivingAddressType: number | string
  defaultAreaName?: string | null
  defaultAddress?: string | null
  defaultReceivingMan?: string | null
  defaultPhone?: string | null
}

export enum FirstCampApplyType {
  paper,
  electronic,
}

/** The catalogue and the applications name its picture, name and price apart. */
export interface Variety {
  id: string
  icon?: string | null
  logo?: string | null
  commodityName?: string | null
  name?: string | null
  specifications?: string | null
  expiryDate?: string | null
  originalPrice?: number | string | null
  price?: number | string | null
}

export type ApplicationStatus = '待支付' | '待处理' | '处理中' | '已处理' | '已关闭'

/** A one-time application for the papers of some goods. */
export interface Application {
  id: string
  applyType: FirstCampApplyType
  applyTypeStr: string
  customerName?: string | null
  /** It counts for paper alone. */
  showStatusStr: ApplicationStatus
  applyNumber: string
  paidAmount: number
}

export interface ApplicationRow extends Application {
  applyTime: string
  commodityInfos?: Variety[] | null
}

export const PayStatus = { unpaid: 1, paid: 3, refunded: 5 } as const
export const HandleStatus = { 待处理: 0, 处理中: 1, 已处理: 2, 已关闭: 3 } as const

export interface ApplicationDetail extends Omit<Application, 'id'> {
  createTime: string
  packageWayStr?: string | null
  /** The names of the document types, with commas between them. */
  packageDataType?: string | null
  varietyAmount?: number | null
  logisticsAmount?: number | null
  payStatus: number
  handleStatus: number
  payInfo?: { amount: number; payMethodStr: string; createTime: string; serialNumber: string } | null
  refundInfo?: { refundStatus: number; refundAmount: number; refundAccountTypeStr?: string | null; createTime?: string | null; refundNo?: string | null } | null
}

export interface Fees {
  /** For each variety. */
  varietyAmount: number
  logisticsAmount?: number | null
}

/** What a new application holds once its varieties are chosen. */
export interface ChosenVarieties {
  customerId: string
  customerName: string
  commodityIds: string[]
}
