import { BusinessNature } from '@/core/values/businessNature'
import { DeviceCertificate, type Scope, type StoreFormInfo } from './storeForm'

export type Answer = number | boolean
type Option = { text: string; value: Answer }

export const NO_SCOPES = '以上都没有'

/** A question about a store with one answer. */
export interface Question {
  field: 'businessNature' | 'isHasFood' | 'isHasChineseMedicineDrink' | 'customerSecondApparatusType'
  label: string
  /** The heading of its sheet. Without it, the sheet has the label. */
  heading?: string
  options: Option[]
  /** A tap answers; otherwise "确定" does. */
  atOnce?: boolean
  /** What another answer makes void. */
  empties?: () => Partial<StoreFormInfo>
  /** After this answer, the scopes are asked for at once. */
  leadsOn?: { after: Answer; to: ScopeQuestion }
}

/** A question for what a licence covers. */
export interface ScopeQuestion {
  field: 'foodScopes' | 'deviceScopes'
  label: string
  heading: string
  textOf: (names: string[]) => string
}

export const foodScopes: ScopeQuestion = {
  field: 'foodScopes',
  label: '是否有食品经营范围',
  heading: '食品经营范围',
  textOf: names => names.map(name => `${name}、`).join(''),
}
export const deviceScopes: ScopeQuestion = {
  field: 'deviceScopes',
  label: '二类医疗器械经营范围',
  heading: '二类医疗器械经营范围',
  textOf: names => names.join(','),
}

const yesOrNo = (yes: string, no: string) => [{ text: yes, value: true }, { text: no, value: false }]

export const questions = {
  nature: {
    field: 'businessNature',
    label: '经营性质',
    options: [{ text: '非营利性', value: BusinessNature.nonProfit }, { text: '营利性', value: BusinessNature.profit }],
    atOnce: true,
    empties: () => ({ businessLicenseNo: '', businessLicenseUrls: [] }),
  },
  food: {
    field: 'isHasFood',
    label: '是否经营食品',
    options: yesOrNo('有，食品经营许可证', '无，食品经营许可证'),
    leadsOn: { after: true, to: foodScopes },
  },
  treatment: {
    field: 'isHasChineseMedicineDrink',
    label: '是否有中医类诊疗科目',
    heading: '请查看【医疗机构许可证】诊疗科目是否有“中医科”或“中西医结合科”或“全科医疗科”',
    options: yesOrNo('有，中医科或中西医结合科或全科医疗科', '没有，中医类诊疗科目'),
  },
  decoctionPieces: {
    field: 'isHasChineseMedicineDrink',
    label: '是否有中药饮片经营范围',
    heading: '请查看【药品经营许可证】经营范围是否有“中药饮片”',
    options: yesOrNo('有中药饮片经营范围', '没有中药饮片经营范围'),
  },
  devices: {
    field: 'customerSecondApparatusType',
    label: '二类医疗器械',
    options: [
      { text: '有，二类医疗器械证', value: DeviceCertificate.held },
      { text: '无，二类医疗器械证', value: DeviceCertificate.none },
      { text: '已合并，二类医疗器械证与营业执照已合并', value: DeviceCertificate.merged },
    ],
    atOnce: true,
    empties: () => ({ deviceScopes: undefined, secondApparatusNo: '' }),
    leadsOn: { after: DeviceCertificate.held, to: deviceScopes },
  },
} satisfies Record<string, Question>

export const franchises = [{ text: '自营', value: 1 }, { text: '加盟', value: 2 }]

export const answerText = (options: readonly Option[], value: unknown) => options.find(option => option.value === value)?.text ?? ''

export const scopesText = ({ textOf }: ScopeQuestion, scopes?: Scope[]) =>
  !scopes ? '' : scopes.length ? textOf(scopes.map(({ scopesName }) => scopesName)) : NO_SCOPES

/** What an answer changes in the record: nothing, when it is the one that was given before. */
export const changeBy = (info: StoreFormInfo, { field, empties }: Question, value: Answer): Partial<StoreFormInfo> =>
  info[field] === value ? {} : { [field]: value, ...empties?.() }
