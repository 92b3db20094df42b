/*
 * Translates a customer's papers between the older gateway's names and the file that today's
 * editing code works on. On the way in they are renamed, washed as those of a present-day type of
 * customer, and given their required licences; on the way out they are only renamed. Both
 * directions read the flags from one table.
 */
import { BusinessNature } from '@/core/values/businessNature'
import { CustomerType } from '@/features/customers/records'
import { requireLicences } from '../file/edits'
import { CertificateKind, type CustomerFile } from '../file/records'
import { washData } from '../file/stored'

/** A customer's papers as the older gateway names them. */
export interface OlderFile {
  /**
   * HasFoodBusinessLicense is only written, as a copy of isHasFood; on the way in, IsHasFood alone
   * counts.
   */
  StateCenter: Partial<Record<OlderFlag | 'HasFoodBusinessLicense', boolean | null>>
  /**
   * Xtype may be absent because entries are matched by their Name on the way in.
   */
  ZzInfos: { Name: string; No: string; Time: string; ImgList: string[]; Xtype?: number }[]
  PersonZzInfo: { Name: string; PersonName: string; IdCode: string; ImgList: { Type: number; Url: string }[] }
}

/** It knows two kinds of store. */
export enum OlderStoreKind {
  drugstore = 1,
  clinic,
}

const flagNames = {
  HasBusinessLincense: 'hasBusinessLincense',
  IsTwoInOne: 'isTwoInOne',
  IsLegalPerson: 'isLegalPerson',
  IsHasFood: 'isHasFood',
  HasGSP: 'hasGSP',
  HasSecondApparatus: 'hasSecondApparatus',
} as const
type OlderFlag = keyof typeof flagNames

/**
 * Object.entries widens the keys to string, so the cast restores the pairs of literal names.
 */
const renamed = Object.entries(flagNames) as [OlderFlag, (typeof flagNames)[OlderFlag]][]

const { business, drug, food, gsp, institution, secondApparatus } = CertificateKind
/**
 * The order in which the entries are handed back: six of them, with empty ones for papers the
 * store hasn't.
 */
export const olderOrder = [business, drug, food, gsp, institution, secondApparatus]

/** An older clinic is asked whether it has a business licence, as a health station is today. */
const today = {
  [OlderStoreKind.drugstore]: { customerType: CustomerType.单体药店, businessNature: BusinessNature.profit },
  [OlderStoreKind.clinic]: { customerType: CustomerType['卫生室/卫生站'], businessNature: BusinessNature.nonProfit },
}

/** The papers of the other kind of store are left empty. */
export function fromOlder({ StateCenter, ZzInfos, PersonZzInfo }: OlderFile, kind: OlderStoreKind): CustomerFile {
  const { Name, PersonName, IdCode, ImgList } = PersonZzInfo
  const imgList = ImgList.map(({ Type, Url }) => ({ type: Type, url: Url }))
  // The older papers have no flag for the drug licence, so the kind of store decides it.
  // IsLegalPerson goes along with the purchaser too, because washData overwrites the flag with his
  // value and would otherwise leave null.
  const file = washData(today[kind], {
    stateCenter: { ...Object.fromEntries(renamed.map(([older, flag]) => [flag, StateCenter[older]])), hasMedicinalLincense: kind === OlderStoreKind.drugstore },
    zzInfos: ZzInfos.map(({ Name, No, Time, ImgList }) => ({ name: Name, no: No, time: Time, imgList: ImgList })),
    personZzInfo: { name: Name, personName: PersonName, idCode: IdCode, isLegalPerson: StateCenter.IsLegalPerson, imgList },
  })
  requireLicences(file)
  return file
}

export const toOlder = ({ stateCenter, zzInfos, personZzInfo }: CustomerFile): OlderFile => ({
  StateCenter: { ...Object.fromEntries(renamed.map(([older, flag]) => [older, stateCenter[flag]])), HasFoodBusinessLicense: stateCenter.isHasFood },
  ZzInfos: olderOrder.map(kind => zzInfos[kind])
    .map(({ name, no, time, imgList, xtype }) => ({ Name: name, No: no, Time: time, ImgList: [...imgList], Xtype: xtype })),
  PersonZzInfo: {
    Name: personZzInfo.name,
    PersonName: personZzInfo.personName,
    IdCode: personZzInfo.idCode,
    ImgList: personZzInfo.imgList.map(({ type, url }) => ({ Type: type, Url: url })),
  },
})
