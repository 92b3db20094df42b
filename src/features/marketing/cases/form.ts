/*
 * Turns a stored classic case into an editable form and back, and describes the form's fields and
 * rules. `formOf` fills the form, `patientFields` and `illnessFields` lay it out, `caseRules`
 * judges it and `bodyOf` makes what is saved. The pictures are the one field whose type differs
 * between form and record.
 */
import { genderOptions } from '@/core/values/gender'
import type { FormFieldItem, FormRules } from '@/kit/form/items'
import { urlsOf, type Photo } from '@/kit/pictures/photos'
import { caseTexts, type CaseText, type ClassicCase } from './records'

export interface CaseForm extends Omit<ClassicCase, 'imageUrlList'> {
  imageUrlList: Photo[]
}

/**
 * The order matters: stored values override the blanks, and the pictures come last so that a
 * stored null becomes an empty list. Without `stored` the result is a blank case with an empty id.
 */
export const formOf = (stored?: ClassicCase): CaseForm => ({
  id: '', patientName: '', gender: undefined, age: '', height: '', weight: '', phone: '', address: '',
  mainSuit: '', presentIllness: '', pastIllness: '', checPhysical: '', tcmDiagnosis: '', westernDiagnostics: '', therapeuticRegimen: '', drugThinking: '',
  ...stored,
  imageUrlList: stored?.imageUrlList ?? [],
})

export const bodyOf = (form: CaseForm): ClassicCase => ({ ...form, imageUrlList: urlsOf(form.imageUrlList) })

export const patientFields: FormFieldItem<CaseForm>[] = [
  { type: 'text', field: 'patientName', label: '患者姓名' },
  { type: 'radio', field: 'gender', label: '患者性别', direction: 'horizontal', options: genderOptions },
  { type: 'number', field: 'age', label: '患者年龄', maxlength: 4, isShowExtra: true },
  { type: 'number', field: 'height', label: '患者身高', maxlength: 3, isShowExtra: true },
  { type: 'number', field: 'weight', label: '患者体重', maxlength: 3, isShowExtra: true },
  { type: 'tel', field: 'phone', label: '联系电话', maxlength: 11 },
  { type: 'text', field: 'address', label: '联系地址' },
]

/** New for each form, which folds and unfolds them in place. */
export const illnessFields = (): FormFieldItem<CaseForm>[] => [
  ...(Object.keys(caseTexts) as CaseText[]).map((field): FormFieldItem<CaseForm> => ({
    type: 'textarea', field, label: caseTexts[field], autosize: true, isOpenWrap: true, isShowLabel: true, isFold: field !== 'mainSuit',
  })),
  { type: 'custom', field: 'imageUrlList' },
]

/**
 * Fields without an entry, such as height or phone, have no rule here and may stay empty. As an
 * age "12.5" fits, while "12." fails because the point needs a digit after it.
 */
export const caseRules: FormRules<CaseForm> = {
  patientName: { required: true, message: '请输入姓名' },
  gender: { required: true, message: '请选择性别' },
  age: [{ required: true, message: '请输入年龄' }, { pattern: /^\d+(\.\d)?$/, message: '请输入合法数据(最多支持一位小数)' }],
  mainSuit: { required: true, message: '请输入主诉' },
  tcmDiagnosis: { required: true, message: '请输入中医诊断' },
  therapeuticRegimen: { required: true, message: '请输入治疗方案' },
  drugThinking: { required: true, message: '请输入用药思路' },
}
