import { BusinessNature } from '@/core/values/businessNature'
import { isTooLittle, TOO_LITTLE_PAID } from '../invoiceChoice'
import { InvoiceType, type InvoicedOrder } from '../records'
import { invoiceValidators as rules } from './invoiceValidators'
import { chosenTitle, isChanged, isDedicated, isExempt, taxFormsOf, type TitleForm } from './titleForm'

type Check = (form: TitleForm) => string | false

const name: Check = form => !rules.validateName(chosenTitle(form).companyName) && '请填写正确的发票抬头'
const bank: Check = form => !rules.validateBankName(chosenTitle(form).bankOfDeposit) && '请填写正确的开户银行'
const amount: Check = form => isTooLittle(form.type, form.amount) && TOO_LITTLE_PAID

const savedTaxpayer: Check = form => {
  const { taxpayerNo } = chosenTitle(form)
  const isLookedAt = !!taxpayerNo && (isDedicated(form) || form.nature === BusinessNature.profit)
  return isLookedAt && !rules.validateTaxpayerNo(taxpayerNo) && '请填写正确纳税人识别号'
}

const appliedTaxpayer: Check = form => {
  const { taxpayerNo } = chosenTitle(form)
  return !isExempt(form) && !rules.validateTaxpayerNo(taxpayerNo) && (taxpayerNo ? '请填写规范的纳税人识别号' : '请填写纳税人识别号')
}

export interface TitleUse {
  title: string
  typeHeading?: string
  button: string
  taxpayerForm: string
  /** The greatest length of the plain title's taxpayer number. */
  taxpayerLength?: number
  /** What stands beside the heading of a title that lacks something. */
  incomplete?: string
  /** Nothing is typed or sent before the stored titles are there. */
  needsStored: boolean
  /** In their order. */
  checks: Check[]
}

/** The title sheet saves a title for an order that is about to be placed, or applies with it for the invoice of one that is. */
export const titleUses = {
  save: {
    title: '发票信息',
    typeHeading: '发票类型',
    button: '保存',
    taxpayerForm: '上传一般纳税人申请表',
    taxpayerLength: 20,
    incomplete: '发票信息不完整不能开票，请完善',
    needsStored: true,
    checks: [amount, name, savedTaxpayer, bank],
  },
  apply: {
    title: '发票',
    button: '提交申请',
    taxpayerForm: '上传增值税一般纳税人申请认定表',
    needsStored: false,
    checks: [name, bank, appliedTaxpayer, amount],
  },
} satisfies Record<string, TitleUse>

export const firstRefusal = ({ checks }: TitleUse, form: TitleForm) => checks.map(check => check(form)).find(Boolean) || undefined

/** What is saved: empty fields are left out, and a change to either title counts. */
export function savedTitle(form: TitleForm, customerId: string) {
  const filled = Object.entries({ ...chosenTitle(form), ...taxFormsOf(form.draft) }).filter(([, text]) => text)
  const isUpdate = isChanged(form, InvoiceType.plain) || isChanged(form, InvoiceType.dedicated)
  return { customerId, ...Object.fromEntries(filled), invoiceType: form.type, isUpdate }
}

/** Applied for after the order was placed. */
const AFTERWARDS = 2

/** What is applied with: every field, the tax forms also for a plain invoice. */
export const invoiceApplication = (form: TitleForm, orderId: string, customerId: string) => ({
  orderId,
  makeInvoiceType: AFTERWARDS,
  ...chosenTitle(form),
  ...taxFormsOf(form.draft),
  customerId,
  invoiceType: form.type,
  isUpdate: isChanged(form, form.type),
})

/** The customer whose title stands on the order's invoice. */
export const invoiceCustomerOf = (order: InvoicedOrder) => order.invoiceCustomerId || order.orderInvoiceCustomerId || order.customerId
