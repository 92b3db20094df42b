import type { Check } from '@/core/feedback/checks'
import type { Point } from '@/core/phone/map'
import { olderTypeName, OlderType, type IntentionFile, type OlderTypeName, type Paper } from '../records'

/** A store on the older road, while it is added or corrected. */
export interface IntentionForm {
  CustomerName: string
  customerType: OlderTypeName | ''
  /** Where the phone stood, and the district there; empty where the gateway knows none. */
  MAddress: string
  AreaId: string
  receivingArea?: { id: string; name: string }
  SAddress: string
  /** The points of the two addresses, once they were located. */
  MLocal?: Point
  SLocal?: Point
  /** The photo of the shop front. */
  photo: string
  papers: Record<PaperKey, Paper>
}

/** Each type has a business licence of its own, so that a change of type loses neither. */
type PaperKey = 'YDyyzz' | 'ypxkz' | 'ylzyxkz' | 'ZSyyzz'

export interface PaperKind {
  key: PaperKey
  name: string
  /** The fields of its picture, its number and its date. */
  sentAs: [string, string, string]
  isOptional?: boolean
  mayBeLongTerm?: boolean
}

const business = { name: '营业执照', sentAs: ['BusinessLicense', 'BusinessLicenseNo', 'BusinessLicenseDate'], mayBeLongTerm: true } satisfies Partial<PaperKind>

export const papersOf = (type: IntentionForm['customerType']): PaperKind[] =>
  type === '药店'
    ? [
      { key: 'YDyyzz', ...business },
      { key: 'ypxkz', name: '药品经营许可证', sentAs: ['PharmaceuticalTrading', 'PharmaceuticalTradingNo', 'PharmaceuticalTradingDate'] },
    ]
    : [
        { key: 'ylzyxkz', name: '医疗机构执业许可证', sentAs: ['MedicalEstablishmentPermit', 'MedicalEstablishmentNo', 'MedicalEstablishmentDate'] },
        { key: 'ZSyyzz', ...business, isOptional: true },
      ]

const paper = (stored?: Paper): Paper => ({ src: '', code: '', time: '', ...stored })

/** Empty, or filled with what is known of a customer. */
export const formOf = ({ CustomerInfo, ReceivingInfo, StorePhoto, FileData }: Partial<IntentionFile> = {}): IntentionForm => ({
  CustomerName: CustomerInfo?.Name ?? '',
  customerType: CustomerInfo ? olderTypeName(CustomerInfo.CustomerType) : '',
  MAddress: CustomerInfo?.AddressDetail ?? '',
  AreaId: CustomerInfo?.AddressAreaId ?? '',
  receivingArea: ReceivingInfo?.AreaId ? { id: ReceivingInfo.AreaId, name: ReceivingInfo.AddressName ?? '' } : undefined,
  SAddress: ReceivingInfo?.Address ?? '',
  photo: StorePhoto ?? '',
  papers: { YDyyzz: paper(FileData?.yyzz), ypxkz: paper(FileData?.ypxkz), ylzyxkz: paper(FileData?.ylxkz), ZSyyzz: paper(FileData?.yyzz) },
})

export const hasBasics = (form: IntentionForm) => !!(form.CustomerName && form.customerType && form.MAddress && form.SAddress)

export const hasPapers = ({ customerType, papers }: IntentionForm) =>
  papersOf(customerType).every(({ key, isOptional }) => isOptional || Object.values(papers[key]).every(Boolean))

/** What `hasBasics` leaves open. */
export const addressChecks = (form: IntentionForm): Check[] => [
  [form.AreaId, '请先获取门店地址'],
  [form.receivingArea, '请先选择收货区域'],
  [form.SAddress.trim(), '请输入收货详细地址'],
]

export function bodyOf(form: IntentionForm, ReceivingPhone: string) {
  const papers = papersOf(form.customerType).flatMap(({ key, sentAs, isOptional }) => {
    const { src, code, time } = form.papers[key]
    return isOptional && !src ? [] : [src, code, time].map((value, at) => [sentAs[at]!, value] as const)
  })
  return {
    CustomerName: form.CustomerName,
    CustomerType: String(OlderType[form.customerType || '药店']),
    AreaId: form.AreaId,
    Address: form.MAddress,
    ReceivingAreaId: form.receivingArea?.id,
    ReceivingAreaName: form.receivingArea?.name,
    ReceivingAddressName: form.SAddress,
    ReceivingPhone,
    Logo: form.photo,
    HeadShot: form.photo,
    ...Object.fromEntries(papers),
  }
}
export type IntentionBody = ReturnType<typeof bodyOf>
