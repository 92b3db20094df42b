export const Gender = { male: 1, female: 2 } as const

/** As a patient's form offers them. */
export const genderOptions = [{ label: '女', value: Gender.female }, { label: '男', value: Gender.male }]
