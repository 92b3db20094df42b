import { BusinessNature } from '@/core/values/businessNature'
import { replaceBlank } from '@/core/values/checks'
import {
  InvoiceTitleAuditStatus, InvoiceType, invoiceTypeTexts, picturesIn,
  type InvoiceTitle, type StoredTitle, type StoredTitles, type TaxForms, type TitleAudits,
} from '../records'
import { invoiceValidators as rules } from './invoiceValidators'

/** A customer's two titles as they are edited. */
export interface TitleDraft {
  form: InvoiceTitle
  /** The VAT title, which has the two lists of pictures besides. */
  formTo: InvoiceTitle
  conUploader: { url: string }[]
  collectTaxFor: { url: string }[]
}

/** All that the rules of the title sheet look at. */
export interface TitleForm {
  /** The tab. */
  type: InvoiceType
  draft: TitleDraft
  /** The titles as they were loaded; absent until they are. */
  stored?: StoredTitles
  audits?: TitleAudits
  nature?: BusinessNature
  /** The titles are another store's: they can be used, but not changed. */
  disabledEditInvoice: boolean
  amount?: number | null
}

interface TitleField {
  field: keyof InvoiceTitle
  label: string
  placeholder: string
  isValid: (text: string) => boolean
  maxlength?: number
  formatter?: (typed: string) => string
  inputmode?: 'tel' | 'numeric'
}

export const titleFields: TitleField[] = [
  { field: 'companyName', label: '发票抬头', placeholder: '请输入需要开具发票的企业名称', isValid: rules.validateName },
  {
    field: 'taxpayerNo', label: '纳税人识别号', placeholder: '请输入营业执照上的统一信用代码',
    isValid: rules.validateTaxpayerNo, formatter: replaceBlank,
  },
  { field: 'address', label: '地址', placeholder: '请输入门店地址', isValid: rules.validateAddress },
  {
    field: 'phone', label: '电话', placeholder: '请输入联系人电话',
    isValid: rules.validateTel, maxlength: 14, formatter: rules.telFormatter, inputmode: 'tel',
  },
  { field: 'bankOfDeposit', label: '开户银行', placeholder: '请输入开户银行', isValid: rules.validateBankName },
  {
    field: 'bankAccount', label: '银行账号', placeholder: '请输入银行账号',
    isValid: rules.validateBankAccount, maxlength: 30, formatter: rules.formatterBank, inputmode: 'numeric',
  },
]

export const titleOf = (stored?: StoredTitle | null) =>
  Object.fromEntries(titleFields.map(({ field }) => [field, stored?.[field] ?? ''])) as unknown as InvoiceTitle

export function draftOf({ plainInvoice, dedicatedInvoice }: StoredTitles = {}): TitleDraft {
  return {
    form: titleOf(plainInvoice),
    formTo: titleOf(dedicatedInvoice),
    conUploader: picturesIn(dedicatedInvoice?.taxpayerFormURL).map(url => ({ url })),
    collectTaxFor: dedicatedInvoice?.collectTaxFor ? [{ url: dedicatedInvoice.collectTaxFor }] : [],
  }
}

export const isDedicated = ({ type }: Pick<TitleForm, 'type'>) => type === InvoiceType.dedicated

export const chosenTitle = (form: TitleForm) => (isDedicated(form) ? form.draft.formTo : form.draft.form)

export const taxFormsOf = ({ conUploader, collectTaxFor }: TitleDraft): TaxForms => ({
  taxpayerFormURL: conUploader.map(({ url }) => url).filter(Boolean).join(','),
  collectTaxFor: collectTaxFor[0]?.url ?? '',
})

export const offeredTypes = ({ nature }: Pick<TitleForm, 'nature'>) =>
  nature === BusinessNature.profit ? [InvoiceType.plain, InvoiceType.dedicated] : [InvoiceType.plain]

/** For what is already invoiced: the VAT title is missing only where the customer is known to have none. */
export const typeTabs = (nature?: BusinessNature) =>
  offeredTypes({ nature: nature || BusinessNature.profit }).map(value => ({ value, text: invoiceTypeTexts[value] }))

export const auditOf = ({ audits, type }: TitleForm) => (isDedicated({ type }) ? audits?.dedicatedInvoiceAudit : audits?.plainInvoiceAudit)

export const isUnderReview = (form: TitleForm) => auditOf(form)?.auditStatus === InvoiceTitleAuditStatus.pending

export const isLocked = (form: TitleForm) => form.disabledEditInvoice || isUnderReview(form)

export function rejectReason(form: TitleForm): string | undefined {
  const audit = auditOf(form)
  return (!form.disabledEditInvoice && audit?.auditStatus === InvoiceTitleAuditStatus.rejected && audit.reason) || undefined
}

/** A non-profit customer's plain invoice needs no taxpayer number. While the nature isn't known, one is expected. */
export const isExempt = (form: TitleForm) => !isDedicated(form) && form.nature === BusinessNature.nonProfit

export const isRequired = (form: TitleForm, field: keyof InvoiceTitle) =>
  isDedicated(form) || field === 'companyName' || (field === 'taxpayerNo' && form.nature === BusinessNature.profit)

/** Whether the field is marked. A mark stops nobody. */
export function isWrong(form: TitleForm, { field, isValid }: TitleField): boolean {
  const text = chosenTitle(form)[field]
  if (field === 'taxpayerNo') return !isExempt(form) && !isValid(text)
  return text ? !isValid(text) : isRequired(form, field)
}

export const isComplete = (form: TitleForm) =>
  titleFields.every(({ field }) => chosenTitle(form)[field] || !isRequired(form, field)) &&
  (!isDedicated(form) || form.draft.conUploader.length > 0)

/** Whether the title of this type is another than the stored one. */
export function isChanged({ draft, stored }: TitleForm, type: InvoiceType): boolean {
  const partOf = (titles: TitleDraft) => JSON.stringify(isDedicated({ type }) ? [titles.formTo, taxFormsOf(titles)] : titles.form)
  return !stored || partOf(draft) !== partOf(draftOf(stored))
}
