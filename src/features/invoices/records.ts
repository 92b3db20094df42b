import type { BusinessNature } from '@/core/values/businessNature'

export enum InvoiceType {
  none,
  /** Issued electronically. */
  plain,
  dedicated,
  /** Never offered; a unit may have it preset. */
  paper,
}

export const invoiceTypeTexts: Record<InvoiceType, string> = {
  [InvoiceType.none]: '暂不开票',
  [InvoiceType.plain]: '普通发票',
  [InvoiceType.dedicated]: '增值税专用发票',
  [InvoiceType.paper]: '纸质普通发票',
}

/** A store as `StoreChoiceSheet` lists it: one that is invoiced, or one that receives the goods. */
export interface StoreEntry {
  id?: string
  customerId?: string
  customerName?: string
  storeName?: string
  /** A head store. */
  isMain?: boolean
  /** The store that orders. */
  isDefault?: boolean
  /** A head store without it has no invoice information, and can't be chosen. */
  isSelect?: boolean
  receivingMan?: string
  phone?: string
  areaName?: string
  address?: string
  taxpayerNo?: string
}

/** A store to which an order's outbound bill and invoice can be made out. */
export interface InvoicingUnit extends StoreEntry {
  customerId: string
  customerName: string
  orderInvoiceType?: InvoiceType | null
  businessNature?: BusinessNature
}

export interface HeadStoreState {
  /** The customer heads several stores. */
  isMultPartMain: boolean
  /** It is one of several stores. */
  isMultRel: boolean
}

export interface BusinessInformation {
  customerName?: string
  customerType?: number
  businessNature?: BusinessNature
  address?: string
  /** The phone number that the customer logs in with. */
  accountName?: string
}

export interface InvoiceTitle {
  companyName: string
  taxpayerNo: string
  address: string
  phone: string
  bankOfDeposit: string
  bankAccount: string
}

/** The two tax forms of a VAT title, each as the addresses of its pictures joined by commas. */
export interface TaxForms {
  taxpayerFormURL: string
  collectTaxFor: string
}

/** A title as the server has it: any field may be missing. */
export type StoredTitle = { [Field in keyof (InvoiceTitle & TaxForms)]?: string | null }

export interface StoredTitles extends StoredTitle {
  customerId?: string
  plainInvoice?: StoredTitle | null
  dedicatedInvoice?: StoredTitle | null
  /** With these two, the record is itself a title, as the older gateway has it. */
  Id?: string
  OrderInvoiceType?: InvoiceType
}

export enum InvoiceTitleAuditStatus {
  draft,
  pending,
  passed,
  rejected,
  unsubmitted,
}

export interface TitleAudit {
  auditStatus: InvoiceTitleAuditStatus
  reason?: string | null
}

export interface TitleAudits {
  plainInvoiceAudit?: TitleAudit | null
  dedicatedInvoiceAudit?: TitleAudit | null
}

export interface TitleChange extends StoredTitle {
  createTime: string
  operationName: string
}

/** What an application needs of its order. Lists and the detail name the invoice's customer differently. */
export interface InvoicedOrder {
  id: string
  customerId: string
  invoiceCustomerId?: string | null
  orderInvoiceCustomerId?: string | null
  /** What was paid, where the screen knows it. */
  actualAmount?: number | null
}

export enum InvoiceApplyStatus {
  none = 1,
  pending,
  applied,
  rejected,
}

export enum InvoiceStatus {
  issued = 1,
  voided,
  reversed,
}

export enum InvoiceReopenStatus {
  none,
  pending,
  confirmed,
  refused,
}

/** What an order, or a reprinted bill, is invoiced with. */
export interface InvoiceApplication extends StoredTitle {
  orderNo?: string
  orderStatusText?: string
  createTime?: string
  invoiceTypeText?: string
  consigneeAddress?: string
  consigneePhone?: string
  /** A reprinted bill has this in place of `taxpayerFormURL`. */
  taxpayerFormUrlList?: string[] | null
  isReopenInvoice?: boolean
  reopenInvoiceStatus?: InvoiceReopenStatus | null
  ReasonRejection?: string
}

export interface IssuedInvoice {
  invoiceNo: string
  invoiceType: InvoiceType
  invoiceTypeText?: string
  status: InvoiceStatus
  invoicePdfURL?: string | null
  invoiceURL?: string | null
  invoiceImgURL?: string | null
}

/** The order whose invoices are shown. For a reprinted bill, `id` is that of the application, and `orderId` that of the order. */
export interface InvoiceViewRecord {
  id: string
  orderId?: string
  customerId?: string
  invoiceCustomerId?: string | null
  orderInvoiceCustomerId?: string | null
}

/** The request for a new invoice, as the older gateway takes it. */
export interface Reissue {
  Id?: string
  OrderId: string
  CustomerId: string
  OrderInvoiceMediumType: InvoiceType
  OrderInvoiceTitleType: InvoiceType
  Name: string
  IdentificationNo: string
  BankOfDeposit: string
  BankAccount: string
  Address: string
  Phone: string
  IdentificationPicUrl: string
  IdentificationSummaryUrl: string
}

export const picturesIn = (addresses: string | null | undefined) => (addresses ?? '').split(',').filter(Boolean)
