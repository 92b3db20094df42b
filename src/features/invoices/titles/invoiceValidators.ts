import { typedDigits, typedNumber } from '@/kit/inputs/typing'

/** How wide a text is for the tax office's system: the characters from "0" to "x" count 1, all others 2. */
const widthOf = (text: string) => text.length + text.replace(/[0-x]/g, '').length

export const invoiceValidators = {
  validateName: (name: string) => widthOf(name) <= 100,
  validateTaxpayerNo: (taxpayerNo: string) => widthOf(taxpayerNo) >= 7 && widthOf(taxpayerNo) <= 20,
  validateAddress: (address: string) => widthOf(address) <= 86,
  validateBankName: (bank: string) => widthOf(bank) <= 70,
  validateTel: (phone: string) => /^[\d_-]{1,14}$/.test(phone),
  validateBankAccount: (account: string) => /^\d{1,30}$/.test(account),
  telFormatter: (typed: string) => typedNumber(typed).replace(/[^\d_-]/g, ''),
  formatterBank: typedDigits,
}
