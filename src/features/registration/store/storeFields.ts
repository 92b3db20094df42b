/*
 * Works out which fields the registration form shows for the answers given so far. fieldsOf picks
 * the drugstore or the clinic list by the kind of store, and small builders make the entries,
 * which say by their kind how they are to be drawn. Nothing is remembered between calls: after an
 * answer changes, the list has to be worked out again from the new info.
 */
import { BusinessNature } from '@/core/values/businessNature'
import { CustomerType } from '@/features/customers/records'
import { deviceScopes, foodScopes, questions, type Question, type ScopeQuestion } from './questions'
import { DeviceCertificate, isDrugKind, type StoreFormInfo } from './storeForm'

/** What no two stores may share: the platform's code for it, and what it is called when two do. */
export const uniqueFields = {
  secondApparatusNo: { codeType: 1, title: '第二类医疗器械经营备案凭证' },
  foodBusinessLincenseNo: { codeType: 2, title: '食品经营许可证' },
  medicalEstablishmentNo: { codeType: 3, title: '医疗机构执业许可证' },
  pharmaceuticalTradingNo: { codeType: 6, title: '药品经营许可证' },
  businessLicenseNo: { codeType: 7, title: '营业执照证号' },
  customerName: { codeType: 10, title: '机构名称' },
}
export type UniqueField = keyof typeof uniqueFields
/**
 * Narrows a plain field name so that it can index uniqueFields; address and customerAlias, which
 * stores may share, fail it.
 */
export const isUnique = (field: string): field is UniqueField => field in uniqueFields

interface TextField {
  kind: 'text'
  field: UniqueField | 'customerAlias' | 'address' | 'receivingAddress'
  label?: string
  placeholder: string
  maxlength: number
  above?: boolean
  note?: string
}
interface PicturesField {
  kind: 'pictures'
  field: 'businessLicenseUrls' | 'medicalEstablishmentUrls' | 'pharmaceuticalTradingUrls'
  name: string
}
/**
 * The kind tells the variants apart. Questions and scopes carry their whole definition along, so
 * what draws them needs no second lookup.
 */
export type StoreField =
  | TextField
  | PicturesField
  | { kind: 'area'; field: 'receivingArea' }
  | ({ kind: 'question' } & Question)
  | ({ kind: 'scopes' } & ScopeQuestion)

const text = (field: TextField['field'], label: string, placeholder: string): TextField => ({ kind: 'text', field, label, placeholder, maxlength: 50 })
const number = (field: UniqueField, label: string, placeholder = '请输入（区分字母大小写）'): TextField => ({ ...text(field, label, placeholder), above: true })
const pictures = (field: PicturesField['field'], name: string): PicturesField => ({ kind: 'pictures', field, name })
const asked = (question: Question): StoreField => ({ kind: 'question', ...question })
/**
 * Spreading the empty list adds nothing, so a hidden field leaves no gap.
 */
const when = (isShown: unknown, ...fields: StoreField[]) => (isShown ? fields : [])

/**
 * These entries are shared by the clinic and drugstore lists and by successive calls, so they must
 * not be changed in place.
 */
const receiving: StoreField[] = [
  { kind: 'area', field: 'receivingArea' },
  { kind: 'text', field: 'receivingAddress', placeholder: '乡镇、街道、小区、楼牌号等', maxlength: 40 },
]
const businessLicence = [number('businessLicenseNo', '营业执照证号'), pictures('businessLicenseUrls', '营业执照')]

/**
 * The caller decides when the number shows, as the kinds differ: a clinic sees it until food is
 * denied, a drugstore only once food is affirmed.
 */
const food = ({ isHasFood }: StoreFormInfo, showsNumber: unknown) => [
  asked(questions.food),
  ...when(isHasFood, { kind: 'scopes', ...foodScopes }),
  ...when(showsNumber, number('foodBusinessLincenseNo', '食品经营许可证号', '（区分大小写）如：JY786799999')),
]

function Clinic(info: StoreFormInfo): StoreField[] {
  // Only 诊所 starts without a nature and is asked for it. Until then just that question and the
  // food fields show; the other clinic kinds have theirs preset by emptyStore and show everything
  // at once.
  const nature = info.businessNature
  // The nature changes the hints, which name the document to copy from, and whether the business
  // licence is asked for. The medical licence is asked for either way.
  const isNonProfit = nature === BusinessNature.nonProfit
  return [
    ...when(info.customerType === CustomerType.诊所, asked(questions.nature)),
    ...when(
      nature,
      text('customerName', '机构名称', isNonProfit ? '医疗机构执业许可证上的名称' : '营业执照上的名称'),
      text('address', '注册地址', isNonProfit ? '医疗机构执业许可证上注册地址' : '营业执照上的注册地址'),
      ...receiving,
      ...when(!isNonProfit, ...businessLicence),
      number('medicalEstablishmentNo', '医疗机构执业许可证证号'),
      pictures('medicalEstablishmentUrls', '医疗机构执业许可证'),
    ),
    ...food(info, info.isHasFood !== false),
    ...when(nature, asked(questions.treatment)),
  ]
}

/**
 * The alias entry spreads text() first, so that its maxlength of 10 replaces the usual 50. The
 * scopes and number of the device certificate appear only while it is held. decoctionPieces fills
 * the same field as the clinic's treatment question, so a form must show only one of the two.
 */
const Drugstore = (info: StoreFormInfo): StoreField[] => [
  text('customerName', '机构名称', '营业执照上的名称'),
  ...when(info.customerType === CustomerType.连锁药店, {
    ...text('customerAlias', '门店别名', '请输入门店别名'),
    maxlength: 10,
    note: '* 用于出库单区分分店客户',
  }),
  ...businessLicence,
  number('pharmaceuticalTradingNo', '药品经营许可证证号'),
  pictures('pharmaceuticalTradingUrls', '药品经营许可证'),
  text('address', '注册地址', '营业执照上的注册地址'),
  ...receiving,
  asked(questions.devices),
  ...when(
    info.customerSecondApparatusType === DeviceCertificate.held,
    { kind: 'scopes', ...deviceScopes },
    number('secondApparatusNo', '二类医疗器械备案编号', '如：辽金食药经营备29088号'),
  ),
  asked(questions.decoctionPieces),
  ...food(info, info.isHasFood),
]

/** The fields of a store as far as it is answered, from top to bottom. */
export const fieldsOf = (info: StoreFormInfo) => (isDrugKind(info.customerType) ? Drugstore(info) : Clinic(info))
