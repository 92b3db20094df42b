/** The case in the doctor's words, in the order of the form. */
export const caseTexts = {
  mainSuit: '主诉',
  presentIllness: '现病史',
  pastIllness: '既往史',
  checPhysical: '查体',
  tcmDiagnosis: '中医诊断',
  westernDiagnostics: '西医诊断',
  therapeuticRegimen: '治疗方案',
  drugThinking: '用药思路',
} as const
export type CaseText = keyof typeof caseTexts

export interface ClassicCase extends Record<CaseText, string> {
  /** Empty until it is stored. */
  id: string
  patientName: string
  gender?: number
  age: string
  height: string
  weight: string
  phone: string
  address: string
  /** The doctor's prescriptions. */
  imageUrlList?: string[] | null
}

export interface ClassicCaseRow extends Pick<ClassicCase, 'id' | 'patientName' | 'age' | 'phone'> {
  genderText?: string | null
  createTime?: string | null
}
