/*
 * Builds the body of a submission from an edited file: unanswered flags are settled, certificates
 * are picked and ordered by customer type, and the purchaser's pictures are numbered by place.
 * Nothing here rejects an incomplete file; that is the work of `faultOf`.
 */
import { businessNatureNames } from '@/core/values/businessNature'
import { purchaserUrls } from './checks'
import { companyPapers, isChainStore, isClinic, isCompany, isDrugstore, isHealthStation, isHospital, kinds, sellsDrugs } from './kinds'
import { CertificateKind, type CustomerFile, type StateCenter } from './records'

const { business, drug, secondApparatus, institution, gsp, apparatus, food } = CertificateKind

/** The order in which the server takes the certificates of each type. */
const orders: [(file: CustomerFile) => boolean, CertificateKind[]][] = [
  [isClinic, [business, food, institution]],
  [isHealthStation, [business, food, institution]],
  [isDrugstore, [business, drug, gsp, food, secondApparatus]],
  [isHospital, [business, institution, food]],
  [isCompany, [business, drug, gsp, secondApparatus, apparatus, food, ...companyPapers]],
]

/** What is sent for review. The file itself stays as it is. */
export function bodyOf(customerId: string, file: CustomerFile) {
  const { info, personZzInfo, zzInfos } = file
  // An unanswered flag goes out as false, except `isTwoInOne`, which becomes true; `??` leaves an
  // answered false alone.
  const answered = Object.entries(file.stateCenter).map(([flag, value]) => [flag, value ?? flag === 'isTwoInOne'])
  // The institution licence is no choice of the user, so its flag is derived from the type, over
  // whatever the file holds.
  const stateCenter = { ...(Object.fromEntries(answered) as StateCenter), ishasOrganLincense: !sellsDrugs(file) }
  // A type that matches no row gets an empty order, and so sends no certificates.
  const order = orders.find(([isHis]) => isHis(file))?.[1] ?? []
  // `sent` is given the settled flags, not the file's own: an `isTwoInOne` of null counts as true
  // there, and the GSP certificate stays out.
  return {
    customerType: info.customerType,
    customerId,
    customerName: info.customerName,
    erpReceiveAddress: info.erpReceiveAddress,
    address: info.address,
    contactsName: info.contactsName,
    areaId: info.areaId,
    receivingAreaId: '',
    receivingAreaName: info.receivingAreaName,
    receivingAddressName: info.receivingAddressName,
    phone: info.accountName,
    businessNature: info.businessNature,
    businessNatureTxt: info.businessNature ? businessNatureNames[info.businessNature] : null,
    stateCenter,
    personZzInfo: { ...personZzInfo, isLegalPerson: stateCenter.isLegalPerson, imgList: purchaserUrls(file).map((url, place) => ({ type: place + 1, url })) },
    zzInfos: order.filter(kind => kinds[kind].sent({ info, stateCenter })).map(kind => ({ ...zzInfos[kind] })),
    ...(isChainStore(file) && { franchiseNature: info.franchiseNature }),
  }
}

/**
 * Derived from `bodyOf`, so a field added there reaches the type of the `SUBMIT` request at once.
 */
export type Submission = ReturnType<typeof bodyOf>
