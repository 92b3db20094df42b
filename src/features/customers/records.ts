/** The kinds of customer, in the order in which they are offered. */
export const CustomerType = {
  诊所: 1,
  民营医院: 32,
  '卫生室/卫生站': 2,
  卫生院: 4,
  单体药店: 8,
  连锁药店: 16,
  批发公司: 256,
  公立医院: 64,
  连锁总部: 128,
} as const

/** Empty for a number that names no kind. */
export const getTypeTxt = (type: number | null | undefined) => Object.entries(CustomerType).find(([, code]) => code === type)?.[0] ?? ''

/** Where a customer's first-business documents stand. */
export const FirstOrderStatus = { underReview: 1, passed: 2, failed: 3, notSubmitted: 4 } as const

export type QualificationType = '资质预警' | '资质过期' | ''

/** What a search can look in. */
export const searchFields = { customerName: '客户名称', accountName: '账号', contact: '联系人名字', address: '门店注册地址' }
export type SearchField = keyof typeof searchFields

/** A row of the list of customers. */
export interface CustomerSummary {
  customerId: string
  customerName: string
  /** What the customer logs in with. */
  accountName?: string | null
  contact?: string | null
  address?: string | null
  customerType: number
  isEnable: boolean
  firstOrderStatus: number
  /** The first-business qualification is certified. */
  isFirstAuthStatus: boolean
  qualificationType?: QualificationType | null
  latelyOrderDate?: string | null
  noOrderDays?: number | null
  isBindDigestion?: boolean
  digestionName?: string | null
  medicalAssistantName?: string | null
  departmentName?: string | null
  salesManName?: string | null
}

/** What the short card shows. */
export interface ShortCustomer {
  customerName: string
  enable: boolean
  digestionManagerName?: string | null
  address?: string | null
}

/** A customer whose first-business documents need work. */
export interface FirstCampCustomer {
  customerId: string
  customerName: string
  /** "临时客户" for a temporary one. */
  customerNormalType?: string | null
  firstOrderStatusName: string
  address?: string | null
  qualificationType?: QualificationType | null
}

export interface CustomerSuggestion {
  CustomerName: string
  Phone: string
}

/** An area in which the salesman has customers. */
export interface CustomerArea {
  id: string
  fullName: string
}

/** A store's chain. */
export interface ChainTreeData {
  mainCustomerId?: string | null
  mainCustomerName?: string | null
  childs?: ChainBranch[] | null
}

export interface ChainBranch {
  subCustomerId: string
  subCustomerName: string
  /** The store that was asked about. */
  isMy?: boolean
}

export interface ChainRelFlags {
  /** It can take no part in a chain. */
  isMultPart: boolean
  /** It is in one. */
  isMultRel: boolean
}

/** A store's application for a chain. */
export interface ChainBindAuditInfo {
  isHaveApply: boolean
  auditStatus: number
  auditRecordId: string
  mainCustomerId: string
  /** The other store. */
  customer?: { id: string; customerName: string } | null
  count: number
  /** The head office still lacks its first-business documents or its first order. */
  isFristOrder?: boolean
}

/** The commercial company of a binding, or one of its stores. */
export interface CommercialBinding {
  customerName: string
  isCommercialCompany: boolean
  isCurrentStore: boolean
  /** Only his own can a salesman unbind. */
  isCurrentUserCustomer: boolean
  commercialBindingId: string
  commercialCompanyId: string
  bindingStoreId: string
}

export interface FirstBusinessAuthState {
  /** 1 under review, 3 rejected. */
  auditStatus: number
  isFirstAuthStatus: boolean
  isSubmitAudit: boolean
}

export interface InitialGroup {
  pinYinTitle: string
  myCustomerInfoPinYinOutList: OwnCustomer[] | null
}

/** A row of the salesman's customers by initial. */
export interface OwnCustomer {
  customerId: string
  customerName: string
  contact?: string | null
  phone?: string | null
  areaName?: string | null
}
