import type { Goods } from '@/features/goods/records'

export interface FilingCustomer {
  customerId: string
  customerName: string
  address?: string | null
}

/** What decides which licences a filing must carry. */
export interface CustomerKind {
  customerType: number
  businessNature?: number | null
}

export interface FilingGoods extends Goods {
  /** The server's words for its `purchaseAuditStatus`. */
  purchaseAuditStatusTxt?: string | null
}

/** A licence in the customer's first-business file. */
export interface PrefilledLicence {
  xtype: number | string
  no?: string | null
  imgList?: string[] | null
  time?: string | null
}

/** A licence in a filing. */
export interface PurchaseCertificate {
  certificateType: number
  certificatePhotoUrl?: string | null
  certificateNumber?: string | null
  certificateExpiryDay?: string | null
}

/** What was handed in the last time. For a new filing, only the goods are known. */
export interface Application {
  remark?: string | null
  commoditySimInfos?: FilingGoods[] | null
  certifications?: PurchaseCertificate[] | null
  doorHeadPhotos?: string[] | null
}

export interface FilingRequest {
  customerType: number
  customerId: string
  isSaleman: true
  doorHeadPhotos: string[]
  gpsAddress: string
  longitude?: number
  latitude?: number
  commodityIds: string[]
  purchaseCertificates: PurchaseCertificate[]
  terminalType: 2
}
