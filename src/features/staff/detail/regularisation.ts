/*
 * Defines the form that applies for an assistant's regularisation: its blank results, its fields
 * and its rules. The first three fields are readonly and come with the record, the other four are
 * typed by the user.
 */
import type { FormFieldItem, FormRules } from '@/kit/form/items'
import type { RegularisationInfo } from '../records'

/**
 * The results start as strings because they are bound to text inputs, and the patterns below test
 * them as text.
 */
export const noResults = { visitCount: '', putOnRecordCount: '', totalPrescription: '', score: '' }
export type RegularisationForm = RegularisationInfo & typeof noResults

const labelWidth = '7em'
const given = (field: keyof RegularisationForm, label: string) => ({ type: 'text', field, label, labelWidth, readonly: true }) as const
/**
 * The placeholder is built from the label, so changing a label changes both.
 */
const typed = (field: keyof RegularisationForm, label: string, inputmode: 'numeric' | 'decimal' = 'numeric') =>
  ({ type: 'text', field, label, labelWidth, inputmode, placeholder: `请输入${label}` }) as const

export const formFields: FormFieldItem<RegularisationForm>[] = [
  given('salesmanName', '医护姓名'),
  given('customerName', '绑定客户名称'),
  given('inTime', '入职时间'),
  typed('visitCount', '患者回访人数'),
  typed('putOnRecordCount', '患者建档数'),
  typed('totalPrescription', '总计处方张数'),
  typed('score', '考试分数', 'decimal'),
]

const required = (message: string) => ({ required: true, message })
/**
 * One to 20 digits: "0" and "007" pass, "-1" and "1.5" don't. The score has a pattern of its own,
 * which takes "85.25" but neither "085" nor "85.255".
 */
const count = { pattern: /^\d{1,20}$/, message: '请输入大于等于0的数字' }

export const formRules = {
  salesmanName: required('请输入医护名称'),
  customerName: required('请输入绑定客户名称'),
  inTime: required('请输入入职时间'),
  visitCount: [required('请输入患者回访人数'), count],
  putOnRecordCount: [required('请选输入患者建档数'), count],
  totalPrescription: [required('请选输入总计处方张数'), count],
  score: [required('请选输入考试分数'), { pattern: /^(0|[1-9]\d*)(\.\d{1,2})?$/, message: '请输入大于等于0的数字,小数最多保留两位' }],
} satisfies FormRules<RegularisationForm>
