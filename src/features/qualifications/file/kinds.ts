import { BusinessNature } from '@/core/values/businessNature'
import type { Line } from '@/core/values/segments'
import { CustomerType } from '@/features/customers/records'
import { CertificateKind, type CustomerFile, type Flag } from './records'

type Subject = Pick<CustomerFile, 'info' | 'stateCenter'>
type Condition = (file: Subject) => boolean

const ofType = (...types: (keyof typeof CustomerType)[]): Condition => ({ info }) => types.some(type => CustomerType[type] === info.customerType)
export const isClinic = ofType('诊所')
/** These may have no business licence. */
export const isHealthStation = ofType('卫生室/卫生站', '卫生院')
export const isDrugstore = ofType('单体药店', '连锁药店')
export const isChainStore = ofType('连锁药店')
export const isHospital = ofType('民营医院', '公立医院')
export const isCompany = ofType('连锁总部', '批发公司')

const always = () => true
const not = (condition: Condition): Condition => file => !condition(file)
const all = (...conditions: Condition[]): Condition => file => conditions.every(holds => holds(file))
const any = (...conditions: Condition[]): Condition => file => conditions.some(holds => holds(file))
const has = (flag: Flag): Condition => ({ stateCenter }) => !!stateCenter[flag]

export const sellsDrugs = any(isDrugstore, isCompany)
const treats = any(isClinic, isHealthStation, isHospital)
const isForProfit: Condition = ({ info }) => info.businessNature === BusinessNature.profit
const isNew: Condition = ({ info }) => !!info.isNewCustomerBySubmitAudit
const needsGsp = all(has('hasMedicinalLincense'), not(has('isTwoInOne')), not(treats))
const mayBeCompany = not(any(treats, isDrugstore))

/** He can't do without a business licence, and isn't asked whether he has one. */
export const mustHaveBusinessLicence = any(isForProfit, isHospital, sellsDrugs)

export interface Choice {
  flag: Flag
  options: { text: string; value: boolean; note?: Line }[]
  offered?: Condition
}

const whether = (flag: Flag, yes = '有', no = '没有'): Choice => ({ flag, options: [{ text: yes, value: true }, { text: no, value: false }] })

export interface Kind {
  name: string
  flag: Flag
  /** For whom a stored one is taken over, its block is shown, it must be complete, and it is sent. They differ on purpose. */
  loaded: Condition
  shown: Condition
  checked: Condition
  sent: Condition
  /** Without its flag there is nothing to fill in. */
  isOptional?: boolean
  choice?: Choice
  /** Its number, where it has one: as it is typed, or without blanks and special characters. */
  no?: 'typed' | 'cleaned'
  noPlaceholder?: string
  /** Its validity, where it has one: shown by its day, or as the server wrote it. */
  time?: 'day' | 'whole'
  /** Behind its name, and above its pictures. */
  note?: string
  caption?: string
}

const numbered = { no: 'cleaned', time: 'day' } as const
const ofCompanies = (name: string, flag: Flag): Kind =>
  ({ name, flag, loaded: mayBeCompany, shown: isCompany, checked: isCompany, sent: isCompany, caption: `上传${name}照片/` })

export const kinds: Record<CertificateKind, Kind> = {
  [CertificateKind.business]: {
    name: '营业执照',
    flag: 'hasBusinessLincense',
    loaded: any(not(isClinic), isForProfit),
    shown: any(all(isClinic, isForProfit), isHealthStation, isHospital, sellsDrugs),
    checked: any(all(any(isForProfit, isHealthStation), has('hasBusinessLincense')), isHospital, sellsDrugs),
    sent: any(all(isClinic, isForProfit), all(isHealthStation, has('hasBusinessLincense')), isHospital, sellsDrugs),
    isOptional: true,
    choice: { ...whether('hasBusinessLincense'), offered: not(mustHaveBusinessLicence) },
    no: 'typed',
    time: 'day',
    caption: '上传营业执照照片/',
  },
  [CertificateKind.drug]: {
    name: '药品经营许可证',
    flag: 'hasMedicinalLincense',
    loaded: sellsDrugs,
    shown: sellsDrugs,
    checked: sellsDrugs,
    sent: sellsDrugs,
    choice: { ...whether('isTwoInOne', '二证合一', '非二证合一'), offered: not(isNew) },
    ...numbered,
  },
  [CertificateKind.secondApparatus]: {
    name: '第二类医疗器械经营备案凭证',
    flag: 'hasSecondApparatus',
    loaded: not(treats),
    shown: not(treats),
    checked: all(not(treats), has('hasSecondApparatus')),
    sent: all(sellsDrugs, has('hasSecondApparatus')),
    isOptional: true,
    choice: whether('hasSecondApparatus'),
    ...numbered,
  },
  [CertificateKind.institution]: {
    name: '医疗机构执业许可证',
    flag: 'ishasOrganLincense',
    loaded: not(sellsDrugs),
    shown: not(sellsDrugs),
    checked: not(sellsDrugs),
    sent: treats,
    ...numbered,
  },
  [CertificateKind.gsp]: {
    name: 'GSP证书',
    flag: 'hasGSP',
    loaded: all(needsGsp, not(isNew)),
    shown: needsGsp,
    checked: all(sellsDrugs, ({ stateCenter }) => stateCenter.isTwoInOne === false),
    sent: all(sellsDrugs, not(has('isTwoInOne'))),
    choice: whether('hasGSP', '上传GSP证书', 'GSP缺失，上传证明'),
    no: 'typed',
    time: 'day',
  },
  [CertificateKind.apparatus]: {
    name: '医疗器械经营许可证',
    flag: 'hasApparatus',
    loaded: mayBeCompany,
    shown: isCompany,
    checked: all(isCompany, has('hasApparatus')),
    sent: all(isCompany, has('hasApparatus')),
    isOptional: true,
    choice: whether('hasApparatus'),
    no: 'cleaned',
    noPlaceholder: '医疗器械经营许可证（区分字母大小写）',
    time: 'whole',
    caption: '上传医疗器械经营许可证照片/',
  },
  [CertificateKind.food]: {
    name: '食品经营许可证',
    flag: 'isHasFood',
    loaded: always,
    shown: always,
    checked: has('isHasFood'),
    sent: has('isHasFood'),
    isOptional: true,
    choice: whether('isHasFood'),
    ...numbered,
  },
  [CertificateKind.annualReport]: ofCompanies('企业年度报告', 'isHasEnterpriseAnnualReport'),
  [CertificateKind.powerOfAttorney]: { ...ofCompanies('采购委托书', 'isHasPowerOfAttorney'), time: 'whole', note: '（含身份证复印件）' },
  [CertificateKind.qualityQuestionnaire]: ofCompanies('质量体系调查表', 'isHasQualitySystemQuestionnaire'),
  [CertificateKind.billing]: { ...ofCompanies('开票信息或开户许可证', 'isHasBillingInformation'), caption: '上传开票信息或开户许可证/' },
  [CertificateKind.seals]: ofCompanies('印章印模备案', 'isHasSealImpressionFiling'),
}

export const allKinds = Object.keys(kinds).map(Number) as CertificateKind[]

/** The papers that only companies hand in, besides their licences. */
export const companyPapers = allKinds.filter(kind => kind >= CertificateKind.annualReport)

/** What there is to fill in of a kind, with the choices as they stand. A missing GSP certificate has a statement in its place. */
export function asked(kind: CertificateKind, { stateCenter }: Subject) {
  const { flag, isOptional, no, time } = kinds[kind]
  const pictures = !isOptional || !!stateCenter[flag]
  const isStatement = kind === CertificateKind.gsp && !stateCenter.hasGSP
  const hasFields = pictures && !isStatement
  return { pictures, isStatement, no: hasFields && !!no, time: hasFields && !!time }
}
