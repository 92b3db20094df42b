/*
 * Turns an invoice application and its issued invoices into what a page can show: labelled rows,
 * texts with tones, a link, and the state of a request for a new invoice. Everything is a constant
 * table or a function of its arguments, so nothing has to be called in a certain order.
 */
import { filled } from '@/core/values/filled'
import type { IconName } from '@/kit/icons'
import type { Tone } from '@/kit/texts/KvnTag.vue'
import {
  InvoiceApplyStatus, InvoiceReopenStatus, InvoiceStatus, InvoiceType, invoiceTypeTexts,
  type InvoiceApplication, type IssuedInvoice,
} from '../records'

export const NOTHING = '暂无信息'

/**
 * A full Record: a status added to the enum won't compile until it has an entry here.
 */
export const applyStatuses: Record<InvoiceApplyStatus, { text: string; icon: IconName; tone: Tone }> = {
  [InvoiceApplyStatus.none]: { text: '未申请', icon: 'file', tone: 'plain' },
  [InvoiceApplyStatus.pending]: { text: '申请中', icon: 'clock', tone: 'warn' },
  [InvoiceApplyStatus.applied]: { text: '已申请', icon: 'check', tone: 'good' },
  [InvoiceApplyStatus.rejected]: { text: '申请驳回', icon: 'warning', tone: 'bad' },
}

/**
 * Partial, so a lookup can give undefined and callers must allow for it.
 */
export const invoiceStatuses: Partial<Record<InvoiceStatus, { tag: string; tone: Tone }>> = {
  [InvoiceStatus.issued]: { tag: '开票', tone: 'good' },
  [InvoiceStatus.voided]: { tag: '作废', tone: 'plain' },
  [InvoiceStatus.reversed]: { tag: '冲红', tone: 'bad' },
}

/** Once the invoice is granted, the title is read on the invoice itself. */
export function detailRows(application: InvoiceApplication, status?: InvoiceApplyStatus) {
  // The order matters: the cut below keeps the rows at the top.
  const rows = [
    ['订单状态', application.orderStatusText],
    ['下单时间', application.createTime],
    ['发票类型', application.invoiceTypeText],
    ['发票内容', '商品明细'],
    ['发票抬头', application.companyName],
    ['纳税人识别号', application.taxpayerNo],
    ['地址', application.consigneeAddress],
    ['电话', application.consigneePhone],
    ['开户银行', application.bankOfDeposit],
    ['银行账户', application.bankAccount],
  ] as const
  // An undefined end keeps all ten rows. Empty values get the placeholder as well as absent ones.
  return rows.slice(0, status === InvoiceApplyStatus.applied ? 2 : undefined).map(([label, value]) => [label, value || NOTHING] as const)
}

/**
 * The PDF goes before the page, and an empty text counts as no link.
 */
export const linkOf = (invoice: IssuedInvoice) => invoice.invoicePdfURL || invoice.invoiceURL || undefined

/**
 * Other types rely on the text that came with the invoice, which may be absent.
 */
export const typeTextOf = ({ invoiceType, invoiceTypeText }: IssuedInvoice) =>
  invoiceType === InvoiceType.plain ? invoiceTypeTexts[invoiceType] : invoiceTypeText

/** A paper invoice, which comes by post. */
export const isPosted = (invoice: IssuedInvoice) => invoice.invoiceType !== InvoiceType.plain && !linkOf(invoice)

/**
 * The meaning is a function because a refusal quotes its reason.
 */
const reopenStatuses: Partial<Record<InvoiceReopenStatus, { text: string; tone: Tone; meaning: (reason: string) => string }>> = {
  [InvoiceReopenStatus.pending]: {
    text: '审核中', tone: 'brand', meaning: () => '发票重开申请已提交，系统会在1-3个工作日进行审核处理，请耐心等待。',
  },
  [InvoiceReopenStatus.confirmed]: {
    text: '已确认', tone: 'plain', meaning: () => '发票重开申请审核通过，系统将在1-3个工作日为您重新开具，请耐心等待。',
  },
  [InvoiceReopenStatus.refused]: {
    text: '已拒绝', tone: 'bad', meaning: reason => filled`发票重开申请已拒绝，拒绝原因【${reason}】，您可以修改后重新提交。`,
  },
}

/** How the request for a new invoice stands. */
export function reissueOf({ reopenInvoiceStatus: status, ReasonRejection }: InvoiceApplication, invoices: readonly IssuedInvoice[]) {
  // Null, zero and a status without an entry all end up without a tag.
  const tag = status ? reopenStatuses[status] : undefined
  return {
    isDone: status === InvoiceReopenStatus.confirmed && invoices.length > 0,
    mayAsk: !status || status === InvoiceReopenStatus.refused,
    tag: tag && { ...tag, meaning: tag.meaning(ReasonRejection ?? '') },
  }
}
