import { allKinds, companyPapers, isCompany, isHealthStation, kinds } from './kinds'
import {
  CertificateKind,
  type BasicInformation, type CertificateEntry, type CustomerFile, type Flag, type Purchaser, type StateCenter, type StoredCertificates,
} from './records'

/** How the server writes a day that was never set. */
const NO_TIME = '0001-01-01 00:00:00'

const defaultFlags: StateCenter = {
  isTwoInOne: false, isLegalPerson: false, hasGSP: false, hasApparatus: null, hasSecondApparatus: false, hasBusinessLincense: false,
  isHasFood: true, hasMedicinalLincense: false, isHasChineseMedicineDrink: false, ishasOrganLincense: false,
  isHasEnterpriseAnnualReport: false, isHasPowerOfAttorney: false, isHasQualitySystemQuestionnaire: false,
  isHasBillingInformation: false, isHasSealImpressionFiling: false,
}

/** If the server says nothing, a company counts as having these. */
const companyFlags: string[] = [CertificateKind.apparatus, ...companyPapers].map(kind => kinds[kind].flag)

export const emptyEntry = (xtype: CertificateKind): CertificateEntry => ({ name: kinds[xtype].name, xtype, no: '', time: '', imgList: [] })

/** The server's entries are known by their names; of two, the later counts. */
export function storedEntry(kind: CertificateKind, { zzInfos }: StoredCertificates): CertificateEntry | undefined {
  const found = zzInfos?.filter(({ name }) => name === kinds[kind].name).at(-1)
  if (!found) return
  const { no, time, imgList } = found
  return { ...emptyEntry(kind), no: no ?? '', time: time === NO_TIME ? '' : (time ?? ''), imgList: [...(imgList ?? [])] }
}

const purchaserOf = (stored: StoredCertificates['personZzInfo']): Purchaser => ({
  ...stored,
  name: stored?.name ?? '采购人员',
  personName: stored?.personName ?? '',
  idCode: stored?.idCode ?? '',
  no: stored?.no ?? '',
  time: stored?.time ?? '',
  imgList: stored?.imgList?.map(picture => ({ ...picture })) ?? [],
})

/** The file that the server holds, without what doesn't belong to a customer of this type. */
export function washData(basic: BasicInformation, stored: StoredCertificates): CustomerFile {
  const info = { ...basic, areaId: basic.area?.id ?? basic.areaId, franchiseNature: basic.franchiseNature || null }
  const zzInfos = Object.fromEntries(allKinds.map(kind => [kind, emptyEntry(kind)])) as CustomerFile['zzInfos']
  if (!stored.stateCenter) return { info, zzInfos, stateCenter: { ...defaultFlags }, personZzInfo: purchaserOf(null) }

  const flags = { ...stored.stateCenter }
  // It is the registration's, and the server doesn't take it back.
  delete flags.customerSecondApparatusType
  const file = { info, zzInfos, stateCenter: flags as StateCenter, personZzInfo: purchaserOf(stored.personZzInfo) }

  // In their order: whether a GSP certificate counts depends on the drug licence.
  for (const kind of allKinds) {
    const entry = storedEntry(kind, stored)
    if (!entry) continue
    const { flag, loaded } = kinds[kind]
    const applies = loaded(file)
    if (applies) zzInfos[kind] = entry
    flags[flag] = applies && (isAnswered(kind, file) ? flags[flag] === 'null' || flags[flag] : true)
  }
  for (const flag of Object.keys({ ...defaultFlags, ...flags }) as Flag[]) flags[flag] ??= isCompany(file) && companyFlags.includes(flag)
  flags.isLegalPerson = file.personZzInfo.isLegalPerson ?? null
  return file
}

/** Whether he has one is the customer's own answer, which a stored entry doesn't overrule. */
function isAnswered(kind: CertificateKind, file: CustomerFile) {
  const { flag, choice } = kinds[kind]
  return kind === CertificateKind.business ? isHealthStation(file) || isCompany(file) : choice?.flag === flag
}
