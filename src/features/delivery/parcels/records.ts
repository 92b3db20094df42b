import { ReprintApplyType } from '../reprints/records'

/** What was sent. */
export type LogisticsTraceSource = 'OrderLogistics' | 'PaperFirstCamp' | 'SupplementOutboundOrder' | 'MailDeliveryOrder'

export enum LogisticsType {
  papersWithOrder = 4,
  paperSet,
  bill,
  billWithInvoice,
}

export const billLogisticsType = (type?: ReprintApplyType | null) =>
  type === ReprintApplyType.outboundBillAndInvoice ? LogisticsType.billWithInvoice : LogisticsType.bill

/** Which shipment is followed. Without `from`, the flags say what it is. */
export interface Shipment {
  id: string
  from?: LogisticsTraceSource
  logisticsType?: LogisticsType
  /** For an order: its invoice is followed, not its goods. */
  isInvoice?: boolean
  /** First-business documents, which are one parcel. */
  isFirstCampInfo?: boolean
  isFromSupplementOutboundOrder?: boolean
}

export interface Trace {
  action?: number | string
  actionTxt?: string
  acceptStation?: string | null
  acceptTime?: string
}

export interface Parcel {
  logisticCode?: string | null
  logistics?: string | null
  routeMapUrl?: string | null
  receivingAddress?: string | null
  traces?: Trace[] | null
  isPlatformDistribution?: boolean
  CreateTime?: string
  LogisticsDocmentState?: number
}

/** What it says itself holds for each of its parcels. */
export interface TracedShipment extends Parcel {
  logisticsTrajectoryGpsDtos?: Parcel[] | null
}
