import { BusinessNature } from '@/core/values/businessNature'
import { allKinds, companyPapers, isCompany, isHealthStation, kinds, mustHaveBusinessLicence, sellsDrugs } from './kinds'
import { CertificateKind, LONG_TERM, type CustomerFile, type StoredCertificates } from './records'
import { emptyEntry, storedEntry } from './stored'

// What a choice does to the rest of the file. Each of these changes the file that it is given.

const { business, drug, gsp } = CertificateKind
const empty = (file: CustomerFile, kind: CertificateKind) => void (file.zzInfos[kind] = emptyEntry(kind))

/** Asks for the licences that a customer of this type can't do without. */
export function requireLicences(file: CustomerFile) {
  if (sellsDrugs(file)) file.stateCenter.hasMedicinalLincense = true
  if (mustHaveBusinessLicence(file)) file.stateCenter.hasBusinessLincense = true
}

/** The papers of one type are not those of another: all begin anew. The purchaser keeps his name and number. */
export function chooseType(file: CustomerFile, customerType: number) {
  const former = file.info.customerType
  if (customerType === former) return
  file.info.customerType = customerType
  file.info.businessNature = isHealthStation(file) ? BusinessNature.nonProfit : BusinessNature.profit
  if (!former) return requireLicences(file)

  judgeByType(file)
  for (const kind of allKinds) empty(file, kind)
  Object.assign(file.personZzInfo, { imgList: [], no: '', time: '' })
}

function judgeByType(file: CustomerFile) {
  const flags = Object.assign(file.stateCenter, { isHasFood: true, isLegalPerson: true, isTwoInOne: true, hasGSP: false }) as CustomerFile['stateCenter']
  flags.hasBusinessLincense = !isHealthStation(file)
  flags.hasSecondApparatus = flags.hasMedicinalLincense = sellsDrugs(file)
  flags.ishasOrganLincense = !sellsDrugs(file)
  if (isCompany(file)) flags.hasApparatus = true
  for (const kind of companyPapers) flags[kinds[kind].flag] = isCompany(file)
}

/** A clinic's nature touches its business licence alone: for profit, the stored one comes back. */
export function chooseNature(file: CustomerFile, nature: BusinessNature, stored: StoredCertificates) {
  if (nature === file.info.businessNature) return
  const isForProfit = nature === BusinessNature.profit
  file.info.businessNature = nature
  file.stateCenter.hasBusinessLincense = isForProfit
  file.zzInfos[business] = (isForProfit && storedEntry(business, stored)) || emptyEntry(business)
}

/** What was entered in a block belongs to the choice under which it was entered. */
export function chooseInBlock(file: CustomerFile, kind: CertificateKind, value: boolean) {
  file.stateCenter[kinds[kind].choice!.flag] = value
  empty(file, kind)
  if (kind === drug && value) empty(file, gsp)
  if ((kind === drug && !value) || (kind === gsp && value)) file.zzInfos[gsp].time ||= LONG_TERM
}

/** The other choice means another person. What was entered before any choice stays. */
export function choosePurchaser({ stateCenter, personZzInfo }: CustomerFile, isLegalPerson: boolean) {
  if (stateCenter.isLegalPerson !== null) Object.assign(personZzInfo, { personName: '', idCode: '', no: '', time: '', imgList: [] })
  stateCenter.isLegalPerson = isLegalPerson
}
