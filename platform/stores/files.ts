import { records } from '../records'
import { addressOf, areaNameOf, customersOf, customerTypes, FirstOrderStatus, qualificationTypeOf, type Customer, type Licence } from './customers'
import { registeredPapers } from './registrations'
import type { Salesman } from './salesmen'

export interface Certificate {
  name: string
  no: string
  time: string
  imgList: string[]
}

export interface Purchaser {
  name: string
  personName: string
  idCode: string
  isLegalPerson: boolean
  imgList: { type: number; url: string }[]
}

/** A customer's first-business file, as it was last handed in. What the platform has accepted of it are his `licences`. */
export interface CustomerFile {
  address: string
  /** 1 for profit, 2 not. */
  businessNature: number
  receivingAreaName: string
  receivingAddressName: string
  stateCenter: Record<string, boolean | number | null>
  personZzInfo: Purchaser | null
  zzInfos: Certificate[]
}

const handedIn = records(() => new Map<string, CustomerFile>())

const ofLicence = ({ name, no, validUntil = '2999-12-31', pictures }: Licence): Certificate => ({ name, no, time: `${validUntil} 00:00:00`, imgList: pictures })

/** What a customer handed in before today: nothing, what was accepted, or his papers with one picture each. */
function earlierFile(customer: Customer): CustomerFile {
  const { type, licences, businessLicenseNo, contact, street, firstOrderStatus } = customer
  const isClinic = type === customerTypes.诊所
  const isPublic = type === customerTypes['卫生室/卫生站'] || type === customerTypes.卫生院
  const isEmpty = firstOrderStatus === FirstOrderStatus.notSubmitted
  const permit = isClinic || isPublic ? '医疗机构执业许可证' : '药品经营许可证'
  const unaccepted: Licence[] = [
    { name: '营业执照', no: businessLicenseNo, pictures: ['/papers/licence.svg'] },
    { name: permit, no: `浙${businessLicenseNo.slice(-9)}`, validUntil: '2031-06-30', pictures: ['/papers/permit.svg'] },
  ]
  const idCard = [1, 2].map(type => ({ type, url: '/papers/idCard.svg' }))
  return {
    address: addressOf(customer),
    businessNature: isPublic || (isClinic && isEmpty) ? 2 : 1,
    receivingAreaName: areaNameOf(customer),
    receivingAddressName: street,
    stateCenter: { isTwoInOne: true, hasBusinessLincense: !isEmpty, hasApparatus: false, isHasFood: null, hasGSP: null, customerSecondApparatusType: 1 },
    personZzInfo: isEmpty ? null : { name: '采购人员', personName: contact, idCode: '330106198503120011', isLegalPerson: true, imgList: idCard },
    zzInfos: (isEmpty ? [] : licences.length ? licences : unaccepted).map(ofLicence),
  }
}

/** The file of a store that was registered here begins with what its registration said. */
function registeredFile(customer: Customer): CustomerFile | undefined {
  const papers = registeredPapers.current.get(customer.id)
  if (!papers) return
  const { address, customerSecondApparatusType = 1, isHasFood = null, isHasChineseMedicineDrink = null } = papers
  const { businessNature, businessLicenseNo, licences } = customer
  const usual = earlierFile(customer)
  return {
    ...usual,
    address: address || usual.address,
    businessNature,
    stateCenter: { ...usual.stateCenter, hasBusinessLincense: !!businessLicenseNo, customerSecondApparatusType, isHasFood, isHasChineseMedicineDrink },
    // A registration asks for no end of validity.
    zzInfos: licences.map(licence => ({ ...ofLicence(licence), time: '' })),
  }
}

export const fileOf = (customer: Customer) => handedIn.current.get(customer.id) ?? registeredFile(customer) ?? earlierFile(customer)

export function handIn(customer: Customer, file: CustomerFile) {
  handedIn.current.set(customer.id, file)
  customer.firstOrderStatus = FirstOrderStatus.underReview
}

export const refusalOf = ({ firstOrderStatus }: Customer) => (firstOrderStatus === FirstOrderStatus.failed ? '许可证照片模糊，请重新拍摄后上传' : null)

/** What may be wrong with a customer's papers, by the key of its tab. */
const problems: Record<number, (customer: Customer) => boolean> = {
  2: ({ firstOrderStatus }) => firstOrderStatus === FirstOrderStatus.notSubmitted,
  3: ({ firstOrderStatus }) => firstOrderStatus === FirstOrderStatus.failed,
  4: customer => qualificationTypeOf(customer) === '资质预警',
  5: customer => qualificationTypeOf(customer) === '资质过期',
}

/** His customers whose papers need work: for one reason, or for any. */
export function customersWithProblems(user: Salesman, key = 1): Customer[] {
  const has = problems[key] ?? ((customer: Customer) => Object.values(problems).some(has => has(customer)))
  return customersOf(user).filter(has)
}
