/*
 * Works out which licences a filing must carry, fills them in, and prepares them for sending.
 * licencesOf combines the customer's kind, his file and his last application; checkMust then turns
 * the result into checks, and certificateOf turns each licence into its form for the request.
 */
import type { Check } from '@/core/feedback/checks'
import { BusinessNature } from '@/core/values/businessNature'
import { dayOf } from '@/core/values/dates'
import { CustomerType } from '@/features/customers/records'
import type { CustomerKind, PrefilledLicence, PurchaseCertificate } from './records'

/** In the order in which they are shown, checked and sent. The first-business file numbers them one way, a filing another. */
const kinds = [
  { key: 'license', name: '营业执照', xtype: 1, certificateType: 7 },
  { key: 'mechanism', name: '医疗机构执业许可证', xtype: 4, certificateType: 3 },
  { key: 'drugs', name: '药品经营许可证', xtype: 2, certificateType: 6 },
] as const

export type LicenceKey = (typeof kinds)[number]['key']

export interface LicenceValues {
  /** The first is shown and sent. */
  imgList: string[]
  no: string
  time: string
}

export type Licence = (typeof kinds)[number] & LicenceValues

const ofTrader: LicenceKey[] = ['license', 'drugs']
const forProfit: LicenceKey[] = ['license', 'mechanism']

/**
 * A type that isn't listed needs no licence, because requiredOf falls back to an empty list.
 */
const required: Partial<Record<number, LicenceKey[]>> = {
  [CustomerType.诊所]: ['mechanism'],
  [CustomerType['卫生室/卫生站']]: ['mechanism'],
  [CustomerType.卫生院]: ['mechanism'],
  [CustomerType.单体药店]: ofTrader,
  [CustomerType.连锁药店]: ofTrader,
  [CustomerType.连锁总部]: ofTrader,
  [CustomerType.批发公司]: ofTrader,
  [CustomerType.民营医院]: forProfit,
  [CustomerType.公立医院]: forProfit,
}

/**
 * A clinic run for profit needs the business licence as well: type 1 with nature 1 gives
 * certificates 7 and 3, with nature 2 only 3.
 */
const requiredOf = ({ customerType, businessNature }: CustomerKind) =>
  customerType === CustomerType.诊所 && businessNature === BusinessNature.profit ? forProfit : (required[customerType] ?? [])

/** Those that his type asks for, filled from his file. What the last application carried goes before, asked for or not. */
export function licencesOf(customer: CustomerKind, inFile: readonly PrefilledLicence[], filedBefore: readonly PurchaseCertificate[]): Licence[] {
  // Walking `kinds` rather than the inputs keeps the fixed order and leaves out a filed
  // certificate whose number no kind has.
  return kinds.flatMap((kind): Licence | [] => {
    const filed = filedBefore.find(({ certificateType }) => certificateType === kind.certificateType)
    if (filed) {
      // A filed certificate is taken as it is: what it lacks stays empty and isn't filled from the
      // file.
      const { certificatePhotoUrl: url, certificateNumber, certificateExpiryDay } = filed
      return { ...kind, imgList: url ? [url] : [], no: certificateNumber ?? '', time: dayOf(certificateExpiryDay) }
    }
    if (!requiredOf(customer).includes(kind.key)) return []
    // The file may give the number as text, so '1' has to be converted before it can match 1.
    const known = inFile.find(({ xtype }) => Number(xtype) === kind.xtype)
    return { ...kind, imgList: known?.imgList ?? [], no: known?.no ?? '', time: dayOf(known?.time) }
  })
}

/**
 * Each licence has its three checks together, so a missing photo of the first is complained of
 * before anything about the second.
 */
export const checkMust = (licences: readonly Licence[]) =>
  licences.flatMap(({ name, imgList, no, time }): Check[] => [
    [imgList.length, `请上传${name}照片`],
    [no.trim(), `请填写${name}证件号`],
    [time, `请填写${name}有效期`],
  ])

/**
 * Only the first picture goes along. Without one the address is undefined, so checkMust has to
 * pass beforehand.
 */
export const certificateOf = ({ certificateType, imgList, no, time }: Licence): PurchaseCertificate =>
  ({ certificatePhotoUrl: imgList[0], certificateNumber: no, certificateExpiryDay: time, certificateType })
