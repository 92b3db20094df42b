import { ClaimStatus } from '@/features/orders/records'
import type { Tone } from '@/kit/texts/KvnTag.vue'

/** The server's number for this app, as the applicant's kind and as the source of a claim. */
export const FIELD_STAFF = 2

export const DamageProblemType = { damaged: 1, other: 2 } as const
export const problemTypes: { text: string; value: number }[] = [
  { text: '品种破损、污染', value: DamageProblemType.damaged },
  { text: '其他', value: DamageProblemType.other },
]
export const problemTextOf = (type: number) => problemTypes[type === DamageProblemType.damaged ? 0 : 1]!.text

export const claimStatuses = [
  { value: ClaimStatus.pending, text: '待处理', tone: 'warn', countedIn: 'pendingCount' },
  { value: ClaimStatus.completed, text: '处理完成', tone: 'good', countedIn: 'processedCount' },
  { value: ClaimStatus.failed, text: '处理失败', tone: 'bad', countedIn: 'processingFailedCount' },
] as const satisfies { value: number; text: string; tone: Tone; countedIn: string }[]

/** One that the app doesn't know shows as failed. */
export const statusOf = ({ processingStatus }: Claim) => claimStatuses.find(({ value }) => value === processingStatus) ?? claimStatuses[2]
export const isHandled = ({ processingStatus }: Claim) => processingStatus === ClaimStatus.completed || processingStatus === ClaimStatus.failed

export type ClaimCounts = Record<(typeof claimStatuses)[number]['countedIn'], number | null>

export const DamageClaimStatementType = { box: 1, waybill: 2, goods: 3 } as const

/** A claim has at least one photo of each. */
export const photoGroups = [
  { key: 'img1', type: DamageClaimStatementType.box, name: '外箱图片', note: '（完整外箱图片，能看到外箱破损位置）', caption: '外箱示例图' },
  { key: 'img2', type: DamageClaimStatementType.waybill, name: '快递面单图片', note: '（能看到清晰的快递面单内容）', caption: '快递面单示例图' },
  { key: 'img3', type: DamageClaimStatementType.goods, name: '产品破损图片', note: '（破损产品平铺拍照，能看到产品名称及数量）', caption: '产品破损示例图' },
] as const
export type PhotoGroup = (typeof photoGroups)[number]

export interface ClaimPicture {
  fileUrl: string
  /** The name of its group. */
  fileName?: string | null
  damageClaimStatementType: number
}

export const photosOf = ({ claimStatementFiles }: ClaimDetail, { type }: PhotoGroup) =>
  (claimStatementFiles ?? []).filter(picture => picture.fileUrl && picture.damageClaimStatementType === type)

/** A line of an order. It goes into the claim whole, with all that the server has sent. */
export interface ClaimGoods {
  id: string
  commodityName: string
  commodityLogo?: string | null
  specifications?: string | null
  unit?: string | null
  expiryDate?: string | null
  actualPrice: number
  buyCount: number
  /** The most that may still be claimed. */
  maxRefundedCount: number | null
  sortType?: number | string | null
  /** The pieces that are claimed. */
  quantity?: number | null
  checked?: boolean
}

/** By `sortType`. */
export const goodsKinds: Record<string, string> = { 1: '换购品', 2: '赠品', 3: '礼样品', 4: '物料', 5: '套餐', 6: '副品', 100: '其他' }

export interface ClaimableOrder {
  id: string
  orderNo: string
  orderStatusName: string
  orderProducts?: { logo?: string | null }[] | null
  allBuyCount: number
  payableAmount: number
  createTime: string
}

export interface ClaimCustomer {
  customerId: string
  customerName: string
}

export interface ClaimOrder {
  orderId: string
  orderNo: string
}

/** How the wizard is opened. */
export interface ClaimEntry {
  /** It begins at the goods, with this customer and this order. */
  isJump?: boolean
  checkCustomer?: ClaimCustomer
  checkOrder?: ClaimOrder
  /** This claim is filed again. */
  isModify?: boolean
  damageCompensationId?: string
  /** The way leads back to the claim's detail. */
  isDetails?: boolean
}

/** What a claim's row and its detail share. */
export interface Claim extends ClaimCustomer, ClaimOrder {
  id: string
  problemType: number
  processingStatus: number
  processingResults?: string | null
  /** Its order is open to claims. */
  isSettlementOfClaims?: boolean | null
  isApplyCancel?: boolean | null
}

export interface ClaimRow extends Claim {
  /** The applicant's. */
  name: string
  departmentName?: string | null
  postName?: string | null
  createTimeText: string
  updateTimeText?: string | null
}

export interface ClaimDetail extends Claim {
  processingStatusText: string
  applicantName: string
  createTime: string
  updateTime?: string | null
  problemTypeText: string
  describe?: string | null
  claimStatementFiles?: ClaimPicture[] | null
  totalAmount: number
  commodityData?: ClaimGoods[] | null
  isBankTransfer?: boolean | null
  openBankName?: string | null
  accountName?: string | null
  bankNum?: string | null
}

export interface ClaimBody extends ClaimCustomer, ClaimOrder {
  /** Empty for a new claim. */
  damageCompensationId: string
  problemType?: number
  damageCommodities: ClaimGoods[]
  applicantType: number
  applicantSource: number
  isBankTransfer?: boolean
  openBankName: string
  accountName: string
  bankNum: string
  describe: string
  claimStatementFiles: (ClaimPicture & { url?: string })[]
}

export type ClaimFilter = Record<'customerName' | 'orderNo' | 'logisticsNo' | 'startTime' | 'endTime', string>
