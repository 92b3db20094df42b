/** The platform's goods are numbered in the order of their seeds. */
export const goodsId = (number: number) => `72${String(number).padStart(17, '0')}`

/** 康宁诊所, whose cart begins empty. */
export const CLINIC = '8200000000000000001'
