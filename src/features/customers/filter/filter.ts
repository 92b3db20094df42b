/*
 * Defines the filter that the sheets edit, the parts that a sheet is built from, and the steps
 * between them. draftOf opens a filter for editing, refusalOf looks for a contradiction in the
 * draft, and filterOf turns the draft back into a filter. filterOf does not call refusalOf, so a
 * caller has to check first. Afterwards flagOf and stateCodes translate the chosen words into the
 * server's values.
 */
import type { Matter } from '../posts'
import { CustomerType } from '../records'

/** What a filter sheet hands back. A field that narrows nothing is empty. */
export const noFilter = {
  /** 0 the time of the order, 1 of its payment. */
  TimeType: 0 as 0 | 1,
  timeTag: '',
  startTime: '',
  endTime: '',
  regDateStart: '',
  regDateEnd: '',
  /** Codes of `CustomerType`; from the chooser of two, "药店" or "诊所". */
  customerTypes: [] as (number | string)[],
  states: [] as string[],
  aStates: [] as string[],
  tags: [] as string[],
  IsValid: '',
  IsEnable: '',
  InactivationDays: '',
  noOrderDaysBegin: '',
  noOrderDaysEnd: '',
  isBindDigestion: '',
  isBindMedicalAssistant: '',
  buyerType: '' as number | '',
  orderType: '' as number | '',
  name: '',
  phone: '',
  customerOrderNo: '',
  customerName: '',
  salesManName: '',
  SalesManName: '',
}
/**
 * Derived from the defaults, so a new field needs its empty value there. The casts above keep the
 * wider types that a bare [] or '' would lose.
 */
export type CustomerFilter = typeof noFilter

/**
 * TimeType is blanked first because its default 0 is not an empty text and would count as a
 * filter. flat makes empty lists vanish: customerTypes [] adds nothing, while [1] adds a 1 and
 * makes the answer true.
 */
export const isFiltering = (filter: CustomerFilter) =>
  Object.values({ ...filter, TimeType: '' }).flat().some(value => value !== '')

type Value = string | number
/** Either of two: both may be marked in the sheet, which then narrows nothing. */
const eitherFields = ['IsValid', 'IsEnable', 'isBindDigestion', 'isBindMedicalAssistant', 'buyerType', 'orderType'] as const
/**
 * Taken from the list above, so a field added there changes Draft, draftOf and filterOf together.
 */
type EitherField = (typeof eitherFields)[number]
type TextField = 'name' | 'phone' | 'customerOrderNo' | 'customerName' | 'salesManName' | 'SalesManName'

/** The filter while it is being changed. */
export type Draft = Omit<CustomerFilter, EitherField> & Record<EitherField, Value[]>

interface Chips {
  kind: 'chips'
  label: string
  field: EitherField | 'customerTypes' | 'states' | 'aStates' | 'tags'
  options: { text: string; value: Value }[]
  isSingle?: boolean
}
interface Text {
  kind: 'text'
  label: string
  field: TextField
  maxlength?: number
}
/**
 * onlyFor names a matter from posts.ts, for parts that not every post is offered.
 */
export type Part = (Chips | Text | { kind: 'time' | 'timeType' | 'regDate' | 'days' }) & { onlyFor?: Matter }

/**
 * For choices whose text is also the value kept in the filter.
 */
export const named = (...names: string[]) => names.map(text => ({ text, value: text }))
/**
 * The options keep the order in which the names are written in the object, so reordering
 * CustomerType reorders its chips.
 */
const coded = (codes: Record<string, number>) => Object.entries(codes).map(([text, value]) => ({ text, value }))
const chips = (label: string, field: Chips['field'], options: Chips['options']): Chips => ({ kind: 'chips', label, field, options })
const text = (label: string, field: TextField): Text => ({ kind: 'text', label, field })

const certification = chips('客户状态', 'states', named('已认证', '未提交', '认证中', '认证失败'))
const enabled = named('启用', '禁用')
const bound = named('已绑定', '未绑定')

/** What a sheet can hold, from top to bottom. */
export const sections = {
  type: [{ kind: 'timeType' }],
  date: [{ kind: 'time' }],
  customerState: [chips('客户类型', 'customerTypes', coded(CustomerType)), certification, chips('启用状态', 'IsValid', enabled)],
  managerCustomerState: [certification, chips('启用状态', 'IsEnable', enabled)],
  state: [chips('状态', 'aStates', named('审核中', '审核失败'))],
  customerType: [{ ...chips('客户类型', 'customerTypes', named('药店', '诊所')), isSingle: true }],
  regDate: [{ kind: 'regDate' }],
  customerTag: [chips('客户标签', 'tags', named('资质预警', '资质过期', '正常', '正式客户', '临时客户'))],
  inactivationDaysFlag: [{ kind: 'days' }],
  customerBind: [{ ...chips('是否已绑定消化经理', 'isBindDigestion', bound), onlyFor: 'filterByBinding' }],
  bindMedicalAssistant: [{ ...chips('是否已绑定医护助理', 'isBindMedicalAssistant', bound), onlyFor: 'filterByBinding' }],
  name: [{ ...text('联系人姓名', 'name'), maxlength: 10 }],
  managerContact: [text('联系人姓名', 'name')],
  phone: [text('联系人电话', 'phone')],
  buyerType: [chips('下单类型', 'buyerType', coded({ 客户下单: 1, 经销商优惠: 2 }))],
  orderType: [chips('订单类型', 'orderType', coded({ 普通订单: 1, 担保订单: 32 }))],
  customerOrderNo: [text('订单编号', 'customerOrderNo')],
  customerName: [text('客户名称', 'customerName')],
  SalesManName: [{ ...text('业务员名称', 'salesManName'), onlyFor: 'filterBySalesman' }],
  promotionManager: [text('推广经理', 'SalesManName')],
} satisfies Record<string, Part[]>
export type Section = keyof typeof sections

export const OWN_DAYS = '自定义'
/**
 * The days that belong to each choice. An empty end leaves the range open above; the user's own
 * range starts with both ends empty.
 */
export const dayRanges: Record<string, [begin: string, end: string]> = { '60~90天': ['60', '90'], '90天+': ['90', ''], [OWN_DAYS]: ['', ''] }

/**
 * Builds one entry for each of the either-of-two fields; spread after the other fields, these
 * replace the values of the other form.
 */
const forEither = <V>(valueOf: (field: EitherField) => V) =>
  Object.fromEntries(eitherFields.map(field => [field, valueOf(field)])) as Record<EitherField, V>

/**
 * An empty field becomes [] and a chosen one a list of one: orderType 32 becomes [32]. The spread
 * copies the top level alone, so states, tags and the other lists are still the filter's own
 * arrays, and a push into one would change the filter too.
 */
export const draftOf = (filter: CustomerFilter): Draft => ({ ...filter, ...forEither(field => (filter[field] === '' ? [] : [filter[field]])) })

/**
 * One mark is kept as the value; none or two give the empty text. So ['启用', '禁用'] and [] end up as
 * the same filter.
 */
export const filterOf = (draft: Draft) =>
  ({ ...draft, ...forEither(field => (draft[field].length === 1 ? draft[field][0]! : '')) }) as CustomerFilter

/** Days are written so that they compare as texts. */
const isReversed = (start: string, end: string) => !!start && !!end && start > end

/**
 * Gives the text of the first contradiction found, or undefined when the draft can be used.
 */
export function refusalOf(draft: Draft): string | undefined {
  const days = [draft.noOrderDaysBegin, draft.noOrderDaysEnd]
  // A range with one end missing passes, and so does one whose two ends are equal.
  if (isReversed(draft.regDateStart, draft.regDateEnd)) return '开始日期不能大于结束日期'
  // Ready-made ranges skip these checks; 90天+ has an empty end, which the digit test would refuse.
  if (draft.InactivationDays === OWN_DAYS) {
    // Both ends are required, since the pattern matches neither an empty text nor one like 2天.
    if (!days.every(number => /^\d+$/.test(number))) return '请输入区间天数'
    // Compared as numbers: as texts, "9" would stand above "10" and a good range would be refused.
    if (Number(days[0]) > Number(days[1])) return '开始天数不能大于结束天数'
  }
  if (isReversed(draft.startTime, draft.endTime)) return '开始时间不能大于结束时间'
}

/**
 * False is a value of its own here, so the lookup falls back with ?? and 禁用 stays false instead of
 * turning into no choice.
 */
const flags: Record<string, boolean> = { 启用: true, 禁用: false, 已绑定: true, 未绑定: false }
/** A choice between two as the server takes it; empty where none was made. */
export const flagOf = (choice: string): boolean | '' => flags[choice] ?? ''

const certificationCodes: Record<string, string> = { 认证中: '1', 已认证: '2', 未提交: '4' }
/**
 * 认证失败 has no entry of its own and takes the fallback 3, as would any other word missing from the
 * table.
 */
export const stateCodes = ({ states }: CustomerFilter) => states.map(state => certificationCodes[state] ?? '3')
