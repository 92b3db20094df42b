import type { SalesmanAddress } from '../addresses/records'
import type { ReprintApplication, ReprintApplyType } from '../reprints/records'

/** All other statuses are shown in the server's words. */
export const MailOrderStatus = { unpaid: 1 } as const

/** Some approved reprints in one envelope. */
export interface MailOrder {
  id: string
  postApplyNo: string
  orderStatus: number
  orderStatusText: string
  orderCount: number
  createTime: string
  /** The postage. */
  actualAmount: number
  logisticsNo?: string | null
  /** Why it was refused. */
  reason?: string | null
  type?: ReprintApplyType | null
}

export interface MailOrderDetail extends MailOrder, Pick<SalesmanAddress, 'receivingMan' | 'phone' | 'areaName' | 'address'> {
  replenishPostApplyOrders?: ReprintApplication[] | null
}

/** The address, under the mail order's own id. */
export interface NewMailOrder extends SalesmanAddress {
  replenishPrintOutboundOrderIdList: string[]
  receiveAddressId: string
  actualAmount: number
}

export const isUnpaid = ({ orderStatus }: MailOrder) => orderStatus === MailOrderStatus.unpaid
