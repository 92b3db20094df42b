/*
 * Builds the questions of the lender's form, finds the options for each, and tells which answer is
 * still missing. questionsIn and instructionsIn draw on the same explanations, so both speak of
 * the same years. A question's group leads optionsOf to its list among the server's groups,
 * optionFor finds the entry that matches a stored answer, and firstMissing goes through the
 * questions in their given order. No state is kept here: year, groups and answers come from the
 * caller.
 */
import { highlight, type Line } from '@/core/values/segments'
import type { Answer, Answers, OptionGroup, ScreeningField, ScreeningParams } from './records'

export interface Question {
  field: ScreeningField
  /** The server's list of options. */
  group: string
  label: string
  hint: string
  /** The title of its sheet. */
  title: string
  explanation?: Line
  /** Said when it is not answered. */
  missing: string
}

export interface Option {
  value: Answer
  text: string
}

/**
 * The years are worked out from the one given: 2025 puts 2024 into `lastYear` and 2025 into
 * `thisYear`.
 */
const explanationsIn = (year: number) => ({
  experience: '指的是该结构负责人从事该行业年限',
  lifespan: '指的是该机构开店年限时长',
  site: '指的是该结构场所归属情况',
  area: '指的是该机构营业场所面积情况',
  staff: '指的是该机构从业在职人员数量情况',
  lastYear: `指的是去年${year - 1}年预估平台下单金额总计`,
  thisYear: `指的是今年${year}年预估平台下单金额总计`,
  share: '指的是该机构在Lumidar集团采购金额占比总进购商品金额情况',
})

export function questionsIn(year: number): Question[] {
  const { experience, lifespan, site, area, staff, lastYear, thisYear, share } = explanationsIn(year)
  // The order of the rows decides which missing answer is named first. Within a row, label, hint,
  // title and missing are all plain strings, so the compiler does not notice when two of them are
  // swapped; their order has to match the destructuring in the map below.
  const table: [ScreeningField, group: string, label: string, hint: string, title: string, missing: string, explanation?: Line][] = [
    ['customerType', 'EnumCustomerType', '客户类型', '客户类型', '选择客户类型', '请选择客户类型'],
    ['workExperienceYears', 'EnumWorkExperienceYears', '从业年数', '请选择从业年数', '选择从业年数', '请选择从业年数', experience],
    ['customerBusinessLifespan', 'EnumBusinessLifespan', '经营时长', '请选择当前门店经营时长', '选择当前门店经营时长', '请选择经营时长', lifespan],
    ['isMedicalInsuranceStore', 'EnumisMedicalInsuranceStore', '医保门店', '请选择医保门店', '选择医保门店', '请选择是否医保门店'],
    ['siteNature', 'EnumSiteNature', '场地性质', '请选择经营场地性质', '选择经营场地性质', '请选择场地性质', site],
    ['operatingAreaSize', 'EnumOperatingAreaSize', '场地面积', '请选择经营场地面积', '选择经营场地面积', '请选择经营场地面积', area],
    ['employeeCountOption', 'EnumEmployeeCount', '员工人数', '请选择员工人数', '选择员工人数', '请选择员工人数', staff],
    ['lastYearRevenue', 'EnumRevenue', '去年营业额', '预估去年营业额', '选择去年营业额', '请选择去年营业额', lastYear],
    ['projectedThisYearRevenue', 'EnumRevenue', '预计今年营业额', '预估今年营业额', '预计今年营业额', '请选择预计今年营业额', thisYear],
    [
      'platformPurchasePercentage', 'EnumPlatformPurchasePercentage', '平台采购占比', '请选择平台采购占比', '选择平台采购占比', '请选择平台采购占比',
      highlight(share, ['Lumidar集团']),
    ],
  ]
  return table.map(([field, group, label, hint, title, missing, explanation]) => ({ field, group, label, hint, title, missing, explanation }))
}

/**
 * The order differs from that of the questions: both revenues come before area and staff here. The
 * numbers are part of the texts, so a line that moves has to be renumbered by hand.
 */
export function instructionsIn(year: number): string[] {
  const { experience, lifespan, site, area, staff, lastYear, thisYear, share } = explanationsIn(year)
  return [
    `1.【从业年数】${experience};`,
    `2.【当前门店经营时长】${lifespan};`,
    `3.【场地性质】${site};`,
    `4.【去年营业额】${lastYear};`,
    `5.【预计今年营业额】${thisYear};`,
    `6.【经营场地面积】${area};`,
    `7.【员工人数】${staff};`,
    `8.【平台采购占比】${share}。`,
  ]
}

/**
 * These values are booleans, which is why isAnswered makes an exception for this field: false is a
 * full answer to it.
 */
const builtIn: Record<string, Option[]> = { EnumisMedicalInsuranceStore: [{ text: '是', value: true }, { text: '否', value: false }] }

export function optionsOf(groups: readonly OptionGroup[], group: string): Option[] {
  // "全部" may stand in either label, so both are looked at. A group that is absent or has a null
  // list counts as empty.
  const offered = (groups.find(({ name }) => name === group)?.itemSelect ?? []).filter(({ describe, text }) => describe !== '全部' && text !== '全部')
  // The built-in pair steps in when nothing is left after the filter, not just when the group is
  // absent. Other groups then yield an empty list. `||` lets an empty `describe` give way to
  // `text`.
  return offered.length ? offered.map(({ value, describe, text }) => ({ value, text: describe || text || '' })) : (builtIn[group] ?? [])
}

/** A number and its text are the same answer. */
export const optionFor = (options: readonly Option[], answer: Answer | null | undefined) => options.find(({ value }) => String(value) === String(answer))

/** "否" is an answer; elsewhere 0 and false are none. */
const isAnswered = (field: ScreeningField, answer: Answer | null | undefined) => (field === 'isMedicalInsuranceStore' ? (answer ?? '') !== '' : !!answer)

/**
 * Undefined means that all the questions are answered.
 */
export const firstMissing = (questions: readonly Question[], answers: Answers) => questions.find(({ field }) => !isAnswered(field, answers[field]))?.missing

/** Through the address a 0 arrives as text, and is still none. */
export const screeningIdOf = ({ customerScreenDataId: id }: Pick<ScreeningParams, 'customerScreenDataId'>) => (id && id !== '0' ? String(id) : undefined)
