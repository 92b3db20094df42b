/*
 * Fills a form for asking for an order's invoice anew, then turns that form into the request. The
 * form comes from the stored title, with the customer's own data in the gaps; a cheap look for
 * missing fields decides whether it may be sent, and the taxpayer number is judged last. No state
 * is kept here, so the caller holds the form and must handle a request that is undefined.
 */
import { BusinessNature } from '@/core/values/businessNature'
import { replaceBlank, ValidateTaxpayerNo } from '@/core/values/checks'
import {
  InvoiceType,
  type BusinessInformation, type InvoiceTitle, type Reissue, type StoredTitles, type TaxForms,
} from '../records'

/** One title for both kinds. */
export interface ReissueForm extends InvoiceTitle, TaxForms {
  type: InvoiceType
}

/**
 * Compared with customerType; only together with a non-profit nature does it lift the need for a
 * taxpayer number.
 */
const HEALTH_STATION = 2

export function reissueForm(customer: BusinessInformation, titles: StoredTitles): ReissueForm {
  // The argument may itself be a title, or merely hold one in plainInvoice. With neither, it
  // stands in as an empty title, so the reads below never meet null.
  const title = (titles.Id || titles.OrderInvoiceType ? titles : titles.plainInvoice) ?? titles
  // A non-profit customer gets a plain invoice even if the stored type is dedicated; an unknown
  // nature keeps the dedicated one.
  const isDedicated = titles.OrderInvoiceType === InvoiceType.dedicated && customer.businessNature !== BusinessNature.nonProfit
  return {
    type: isDedicated ? InvoiceType.dedicated : InvoiceType.plain,
    companyName: title.companyName || customer.customerName || '',
    taxpayerNo: title.taxpayerNo ?? '',
    address: title.address || customer.address || '',
    phone: title.phone || customer.accountName || '',
    bankOfDeposit: title.bankOfDeposit ?? '',
    bankAccount: title.bankAccount ?? '',
    taxpayerFormURL: title.taxpayerFormURL ?? '',
    collectTaxFor: title.collectTaxFor ?? '',
  }
}

/** The taxpayer number is looked at only when the form is sent. */
export const maySend = (form: ReissueForm) =>
  !!form.companyName &&
  (form.type !== InvoiceType.dedicated || [form.taxpayerFormURL, form.address, form.phone, form.bankOfDeposit, form.bankAccount].every(Boolean))

/** Undefined where the taxpayer number won't do. A non-profit health station has none. */
export function reissueRequest(form: ReissueForm, customer: BusinessInformation, ids: Pick<Reissue, 'Id' | 'OrderId' | 'CustomerId'>): Reissue | undefined {
  const isExempt = customer.customerType === HEALTH_STATION && customer.businessNature === BusinessNature.nonProfit
  if (!isExempt && !ValidateTaxpayerNo(form.taxpayerNo)) return undefined
  // An exempt customer's number was not checked above, so it is sent as an empty text whatever the
  // form holds.
  return {
    ...ids,
    OrderInvoiceMediumType: form.type,
    OrderInvoiceTitleType: form.type,
    Name: replaceBlank(form.companyName),
    IdentificationNo: isExempt ? '' : form.taxpayerNo,
    BankOfDeposit: replaceBlank(form.bankOfDeposit),
    BankAccount: replaceBlank(form.bankAccount),
    Address: replaceBlank(form.address),
    Phone: replaceBlank(form.phone),
    IdentificationPicUrl: replaceBlank(form.taxpayerFormURL),
    IdentificationSummaryUrl: replaceBlank(form.collectTaxFor),
  }
}
