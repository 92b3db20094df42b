/*
 * Defines the part of the reprint form that says who gets the refund: a blank record, the input
 * fields and the rules for them. Formatters shorten the numbers while they are typed, and the
 * rules then judge the result. payeeFault joins the two by field name, so each field needs an
 * entry in refundRules.
 */
import { validateIdCard } from '@/core/values/idCards'
import { brokenRule } from '@/kit/form/checks'
import type { FormRules, TextFieldItem } from '@/kit/form/items'
import type { Payee } from './records'

export const blankPayee = (): Payee => ({ payee: '', bankAccount: '', bankName: '', backCardId: '', payeeIdCard: '', payeePhone: '' })

/**
 * `as const` keeps 'textarea' a literal type, which a plain string would lose when spread into the
 * items.
 */
const growing = { type: 'textarea', rows: 1, autosize: true } as const

/** A pasted number comes in groups, whose blanks and dashes must not count towards its length. */
const numberOf = (length: number) => (typed: string) => typed.replace(/[\s-]/g, '').slice(0, length)

/**
 * The order here is also the order in which payeeFault reports. A pasted '1023 3100 2061' becomes
 * the twelve digits 102331002061; letters stay in and are left to the rules.
 */
const fields: TextFieldItem<Payee>[] = [
  { field: 'payee', label: '收款人', placeholder: '请输入收款人名称', maxlength: 10, ...growing },
  { field: 'bankAccount', label: '银行账号', placeholder: '请输入银行账号', formatter: numberOf(19), type: 'digit' },
  { field: 'bankName', label: '开户行明细', placeholder: '请输入开户行明细', ...growing },
  { field: 'backCardId', label: '行号', placeholder: '请输入行号', formatter: numberOf(12), type: 'digit' },
  { field: 'payeeIdCard', label: '收款人身份证号', placeholder: '请输入身份证号', formatter: numberOf(18), type: 'text' },
  { field: 'payeePhone', label: '收款人手机号', placeholder: '请输入手机号', formatter: numberOf(11), type: 'tel' },
]

/** The names stand above their fields, so that the long numbers show whole. */
export const payeeFields = fields.map(field => ({ ...field, isOpenWrap: true }))

/**
 * Stands first in each list, so that an empty field is called missing and not malformed.
 */
const needed = (message: string) => ({ required: true, message })

/**
 * A phone number may have any second digit but 1: 10900000001 passes, 11900000001 doesn't.
 */
export const refundRules: FormRules<Payee> = {
  payee: [needed('请填写收款人姓名'), { pattern: /^[\u4e00-\u9fa5]{1,10}$/, message: '只能输入汉字，且不超过10个字' }],
  bankAccount: [needed('请填写银行账号'), { pattern: /^\d{16,19}$/, message: '请输入16-19位的数字' }],
  bankName: [needed('请填写开户行明细'), { validator: name => name.length <= 50, message: '不可超过50个字' }],
  backCardId: [needed('请填写行号'), { pattern: /^\d{12}$/, message: '请输入12位的数字' }],
  payeeIdCard: [needed('请填写身份证号'), { validator: validateIdCard, message: '请输入正确的身份证号码' }],
  payeePhone: [needed('请填写手机号'), { pattern: /^1[02-9]\d{9}$/, message: '请输入正确的手机号码' }],
}

/**
 * One message at most, that of the first field with a broken rule; undefined when the payee is
 * complete.
 */
export const payeeFault = (payee: Payee) => fields.map(({ field }) => brokenRule(payee[field], refundRules[field])?.message).find(Boolean)
