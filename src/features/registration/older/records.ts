import { formateDatetime, Format_Date } from '@/core/values/dates'
import type { Tone } from '@/kit/texts/KvnTag.vue'

type Text = string | null

/** The older gateway knows two kinds of store, under codes of its own. */
export const OlderType = { 药店: 1, 诊所: 2 } as const
export type OlderTypeName = keyof typeof OlderType
export const olderTypeName = (code: unknown): OlderTypeName => (Number(code) === OlderType.诊所 ? '诊所' : '药店')

/** A store that was added on the older road, and waits for its audit or has failed it. */
export interface IntentionCustomer {
  Id: string
  CustomerId?: Text
  Name: string
  Logo?: Text
  AuditStatus: string | number
  CustomerType: number | string
  AddressDetail?: Text
  AddressAreaId?: Text
  CreateTime?: Text
  Contactor?: Text
  ContactPhone?: Text
  ReasonForRefusal?: Text
  AuditDate?: Text
}

export const AuditStatus: Record<string, string> = { 审核中: '1', 审核失败: '3' }
const states: Record<string, { tag: string; tone: Tone }> = { 1: { tag: '审核中', tone: 'warn' }, 3: { tag: '审核失败', tone: 'bad' } }
export const stateOf = (customer: IntentionCustomer) => states[customer.AuditStatus]
export const isRejected = (customer: IntentionCustomer) => String(customer.AuditStatus) === AuditStatus.审核失败

export interface ReceivingInfo {
  AddressName?: Text
  Address?: Text
  AreaId?: Text
  Phone?: Text
}

export interface AttributeGroup {
  GroupCode: string
  CustomerAttrDtos?: { AttrType: number; AttrValue: string }[] | null
}

/** A licence: its picture, its number, and the day until which it holds. */
export interface Paper {
  src: string
  code: string
  time: string
}

/** Business licence, drug trading licence, medical institution licence. */
export type FileData = Record<'yyzz' | 'ypxkz' | 'ylxkz', Paper>

export function documentsOf(groups: readonly AttributeGroup[]): { StorePhoto: string; FileData: FileData } {
  function paperOf(groupCode: string): Paper {
    const attributes = groups.find(({ GroupCode }) => GroupCode === groupCode)?.CustomerAttrDtos
    const value = (type: number) => attributes?.find(({ AttrType }) => Number(AttrType) === type)?.AttrValue ?? ''
    return { src: value(3), code: value(4), time: formateDatetime(value(1), Format_Date) }
  }
  return {
    StorePhoto: paperOf('StorePhoto').src,
    FileData: { yyzz: paperOf('BusinessLincense'), ypxkz: paperOf('MedicinalLincense'), ylxkz: paperOf('OrganLincense') },
  }
}

/** All that is known of an intention customer. */
export interface IntentionFile {
  CustomerInfo: IntentionCustomer
  ReceivingInfo?: ReceivingInfo
  StorePhoto: string
  FileData: FileData
}

/** A store of an account. */
export interface AccountStore {
  Logo?: Text
  CustomerName: string
  Address?: Text
}
