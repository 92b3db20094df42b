/** How a request stands, and each of its steps. */
export const AuditStatus = { pending: 1, passed: 2, failed: 3 } as const

/** What a detail screen is opened with. */
export interface ApprovalDetailParams {
  /** The `auditRecordId`; of a purchase authorisation, its own id. */
  id: string
  /** For reading only. */
  approvaled?: boolean
  /** The kind's code, where one screen serves two. */
  currentBatch?: string
  /** The applicant looks at his own request. */
  isApplication?: boolean
  /** A dealer discount has no record of its own: these three come from its row. */
  orderId?: string
  auditStatus?: number
  auditRemark?: string
}

export interface ProcessProgressStep {
  postName?: string
  auditName?: string
  /** 0 for the applicant's own step. */
  level: number
  auditStatus: number
  remark?: string
  auditTime?: string
}

export interface WithSteps {
  processProgressList?: ProcessProgressStep[] | null
}

/** An answer that holds the case under a key of its kind, and the steps beside it. */
export type Detail<Key extends string, Info> = Partial<Record<Key, Info | null>> & WithSteps

export interface Audited {
  createTime?: string
  auditStatus: number
}

export interface CreatedBy {
  createByName: string
  createByDepartmentName: string
  createByPostName: string
}

export interface AuditCustomer {
  customerName: string
  address?: string
  isEnable: boolean
  digestionName?: string
  /** In a transfer, the salesman whom he leaves. */
  salesManName?: string
  salesManPhone?: string
}

export interface Registration extends Audited {
  auditRecordId: string
  customerAuditId: string
  similarCustomerCount?: number
  isViewSimilarCustomers?: boolean
  auditRemark?: string
  salesmanName: string
  salesManPhone: string
  /** The number to dial. */
  phone?: string
  salesManArea: string
  customerName: string
  customerAddress: string
  longitude?: number | string | null
  latitude?: number | string | null
  SaleManId?: string
  changeMessage?: string
}

export interface LicensedCustomer {
  customerName: string
  businessLicenseNo?: string
  businessLicenseImageUrl?: string[] | null
  medicalInstitutionLicenseNo?: string
  medicalInstitutionLicenseImageUrl?: string[] | null
  pharmaceuticalTradingNo?: string
  pharmaceuticalTradingImageUrl?: string[] | null
}

/** The words in which two customers are alike. */
export type HighLightKeyword = Partial<
  Record<`${'customerName' | 'businessLicenseCode' | 'organLicenseCode' | 'medicineLicenseCode'}HighLightList`, string[] | null>
>

export interface SimilarCustomer extends LicensedCustomer {
  isFirstAuthStatus: boolean
  highLightKeyword?: HighLightKeyword | null
}

export interface PurchaseStep {
  processName: string
  operatorName?: string
  status: number
  remark?: string
  processTime?: string
}

export interface PurchaseAuthorisation extends Audited {
  id: string
  divisionName: string
  contact: string
  phone: string
  customerName: string
  customerTypeStr: string
  address: string
  areaFullName?: string
  receivingAddress?: string
  approvalList?: PurchaseStep[] | null
}

/** A request about one of the staff. */
interface AboutPerson extends Audited {
  name: string
  phone: string
  departmentName: string
}

export interface Transfer extends AboutPerson {
  auditRemark?: string
  remark: string
  customerCount?: number
  customers?: AuditCustomer[]
}

export interface Closing extends AboutPerson {
  auditRemark?: string
  applyName: string
  codeType?: number
  remark: string
  dimissionTime: string
}

export interface AssistantBinding extends AboutPerson, WithSteps {
  /** The approver's opinion; the applicant's reason is `applyRemark`. */
  remark?: string
  applyRemark?: string
  submitPostName: string
  customers?: AuditCustomer[]
}

export interface Opening extends Audited {
  auditRemark?: string
  codeType?: number
  currentLevel?: number
  divisionName: string
  parentDepartName?: string
  parentName?: string
  name: string
  phone: string
  idCardFace?: string
  idCardNationalEmblem?: string
  idCard: string
  bankCardImg?: string
  bankNum: string
  bankReservePhone: string
  bankName: string
  openBankName: string
  openBankNum: string
}

export interface Regularisation extends Audited {
  applyTime: string
  auditRemarks?: string
  salesmanName: string
  phone: string
  departmentName: string
  customerName: string
  inTime: string
  visitCount: number
  putOnRecordCount: number
  totalPrescription: number
  score: number
}

export interface Refund extends Audited {
  auditRemark?: string
  applyAmount: number
  refundReason: string
  bankNum: string
  bankName: string
  openBankName: string
  openBankNum: string
  salesmanName: string
  postName: string
  auditName?: string
  /** The id of the approver's post. */
  auditBy?: string
  auditTime?: string
}

export interface DigestionBinding extends Audited {
  /** 1 binds, any other unbinds. */
  applyType?: number
  salesmanName: string
  digestionName?: string
  phone?: string
  departmentFullName: string
  bindCount?: number
  reason?: string
}

export interface AppliedCustomer {
  customerName: string
  contact: string
  phone: string
  address: string
}

export interface OverallPlanning extends Audited, CreatedBy {
  auditRecordId: string
  remark: string
  overallPlanningCustomers?: AppliedCustomer[] | null
}

export interface Store {
  name: string
  customerTypeName: string
  registeredAddress: string
  contact: string
  phone: string
  taxpayerNo?: string
}

export interface CommercialBinding extends Audited, CreatedBy {
  commercialCompanyInfo?: Store | null
  bindingStoreInfo?: Store | null
}

/** The `createByRole` of a request for which the store itself has applied, not one of the staff. */
export const BY_CUSTOMER = 1

export interface ChainStep extends Pick<ProcessProgressStep, 'level' | 'auditStatus' | 'auditTime'> {
  name?: string
  auditPostName?: string
  auditRemark?: string
}

export interface ChainBinding extends Audited, CreatedBy {
  createByRole?: number
  isMainStoreApply?: boolean
  applyStoreInfo?: Store | null
  bindingStoreInfo?: Store | null
  bindingFiles?: { fileUrl: string }[] | null
  processList?: ChainStep[] | null
}

export interface NotJoining extends Audited {
  salesmanName: string
  salesManArea: string
  postName: string
  remark: string
  auditRemark?: string
  /** A failed application has been dealt with. */
  isHandle?: boolean
  customerId: string
  customerName: string
  customerTypeText: string
  customerAddress: string
  contactName: string
  contactPhone: string
}

export interface TherapyPlan extends Audited {
  therapyPenetrationId: string
  remark?: string
  therapyConfigName: string
  customerName: string
  startDate: string
  endDate: string
  taskDays: number
  prescriptionCount: number
  /** Who submitted it. */
  auditName: string
}

export const RegionalAudit = { opening: 1, release: 2, goods: 3 } as const

/** The server's further keys go back with the decision. */
export interface RegionalGoods {
  name: string
  specifications: string
  [further: string]: unknown
}

export interface RegionalRequest extends Audited, CreatedBy {
  auditType: number
  controlReason: string
  controlAreaNameList?: string[] | null
  controlCustomerList?: string[] | null
  applyList?: (RegionalGoods & Record<'lastMonthCustomerNum' | 'lastMonthSalesNum' | 'storeNum' | 'salesNum', number>)[] | null
  relieveList?: (RegionalGoods & { commodityId: string; storeList?: { id: string; name: string; lastMonthBuyNum: number }[] | null })[] | null
  commodityInfo?: { commodityList?: RegionalGoods[] | null } | null
}

export interface Holder {
  id: string
  customerName: string
  /** Days until the variety is released, and from then on until his right is lost. */
  controlDays: number
  bufferPeriodDays: number
}

export interface VarietyRequest extends Audited, WithSteps {
  /** "CXZD" re-designates a variety, "TCCY" removes a member, "JSQZ" dissolves a group. */
  code: string
  salesmanName: string
  phone: string
  fullName: string
  reason: string
  commodityName?: string
  specifications?: string
  manufacturersName?: string
  oldCustommerList?: Holder[] | null
  newCustommerList?: { customerName: string; salesmanName: string; phone: string; isEnable: boolean; fullName: string }[] | null
  groupName?: string
  ctmName?: string
}
