/*
 * Describes the two forms of a screening, the patient's and the test's, and lists ready-made
 * diagnoses. The schemas come from functions, so that each call starts with fresh data. Numbers
 * stay as they were typed; `submission.ts` makes them plain.
 */
import { ValidatePhone } from '@/core/values/checks'
import { genderOptions } from '@/core/values/gender'
import type { FormSchema } from '@/kit/form/items'
import { analysers, InspectResult } from '../records'
import type { PatientEntries, TestEntries } from './submission'

/** A field for numbers also takes a lone "-" or ".", and from the report there is no way back to mend it. */
const isMeasure = (typed: string) => Number(typed) >= 0

/**
 * `Number('')` is 0, so `isMeasure` lets an empty age pass and only `required` can stop it.
 * `symptomIdList` has neither a field nor a rule here.
 */
export const patientForm = (): FormSchema<PatientEntries> => ({
  formData: { patientName: '', gender: undefined, age: '', phone: '', symptomIdList: [] },
  formFields: [
    { field: 'patientName', label: '患者姓名', type: 'text', maxlength: 12 },
    { field: 'gender', label: '患者性别', type: 'radio', direction: 'horizontal', options: genderOptions },
    { field: 'age', label: '患者年龄', type: 'number', maxlength: 3, isShowExtra: true },
    { field: 'phone', label: '联系电话', type: 'tel', maxlength: 11 },
  ],
  formRules: {
    patientName: { required: true, validator: name => !!name.trim(), message: '请输入患者姓名' },
    gender: { required: true, message: '请选择性别' },
    age: { required: true, validator: isMeasure, message: '请输入年龄' },
    phone: { required: true, validator: phone => ValidatePhone(phone), message: '请输入正确的联系电话' },
  },
})

/**
 * Starts with the first analyser and a positive result. The result is chosen by hand and not
 * worked out from `ph`; the analyser and the diagnosis are held in the data without a field of
 * their own.
 */
export const testForm = (): FormSchema<TestEntries> => ({
  formData: { checkoutEquipment: analysers[0].value, ph: '', inspectResult: InspectResult.positive, diagnosticResult: '' },
  formFields: [
    { field: 'ph', label: 'HP数值', type: 'number' },
    {
      field: 'inspectResult', label: '检测结果', type: 'radio', direction: 'horizontal',
      options: [{ label: '阳性', value: InspectResult.positive }, { label: '阴性', value: InspectResult.negative }],
    },
  ],
  formRules: { ph: { required: true, validator: isMeasure, message: '请输入HP值' } },
})

export const presetDiagnoses = [
  '烧心、反流，平躺、弯睡、睡觉时症状加重：胸骨后疼痛',
  '胃胀、消化不良、餐后加重',
  '反酸、烧心、规律性疼痛',
  '胃灼热痛、口苦、烧心、反酸、胁肋部胀痛',
  '消化不良，患病时间较长，时好时坏',
  '烧心、反流，平躺、弯睡、睡觉时症状加重：胸骨后疼痛胸骨后疼痛',
]
