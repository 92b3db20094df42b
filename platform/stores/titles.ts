/*
 * Keeps two invoice titles for each customer, one plain and one for VAT, each with its audit and
 * its history. `titlesOf` builds them from the customer when first asked and keeps them in a map;
 * `titleFor` picks one by invoice type. `changeTitle` then alters the kept object in place, so it
 * must be given the one from the map.
 */
import { records } from '../records'
import type { Fields } from '../service'
import { now } from '../times'
import { addressOf, customerId, salesmanOfCustomer, type Customer } from './customers'

export const InvoiceType = { none: 0, plain: 1, dedicated: 2, paper: 3 } as const
/**
 * Looked up by the numbers of `InvoiceType`, so the order must match them.
 */
export const invoiceTypeNames = ['暂不开票', '普通发票', '增值税专用发票', '纸质普通发票']
export const TitleAudit = { pending: 1, passed: 2, rejected: 3, unsubmitted: 4 } as const

/**
 * The type, the picking in `titleIn` and the comparison in `changeTitle` all follow this list.
 */
const titleFields = ['companyName', 'taxpayerNo', 'address', 'phone', 'bankOfDeposit', 'bankAccount', 'taxpayerFormURL', 'collectTaxFor'] as const
export type Title = Record<(typeof titleFields)[number], string | null>

/** Only a VAT title has the two tax forms. */
export function titleIn(fields: Fields, invoiceType: unknown): Title {
  // Missing, empty and false values all become null, so a field left blank doesn't pass for a
  // change later.
  const title = Object.fromEntries(titleFields.map(field => [field, fields[field] || null])) as Title
  return Number(invoiceType) === InvoiceType.dedicated ? title : { ...title, taxpayerFormURL: null, collectTaxFor: null }
}

interface KeptTitle {
  title: Title
  audit: { auditStatus: number; reason?: string }
  /** The newest first. */
  changes: (Title & { createTime: string; operationName: string })[]
}

export type Titles = Record<'plain' | 'dedicated', KeptTitle>

/** Everybody else's are passed. */
const seededAudits: Record<string, Partial<Record<keyof Titles, KeptTitle['audit']>>> = {
  [customerId(7)]: { plain: { auditStatus: TitleAudit.pending }, dedicated: { auditStatus: TitleAudit.pending } },
  [customerId(21)]: { plain: { auditStatus: TitleAudit.rejected, reason: '纳税人识别号与营业执照不一致' } },
}

function seedOf(customer: Customer): Titles {
  const basics = { companyName: customer.name, address: addressOf(customer), phone: customer.phone }
  // For any other nature of business this yields false, which `titleIn` turns into null.
  const plain = titleIn({ ...basics, taxpayerNo: customer.businessNature === 1 && customer.businessLicenseNo }, InvoiceType.plain)
  const bank = { bankOfDeposit: '中国工商银行杭州文三路支行', bankAccount: `12020${customer.id.slice(-14)}`, taxpayerFormURL: '/papers/copy.svg' }
  const kept = (kind: keyof Titles, title: Title): KeptTitle => ({
    title,
    audit: seededAudits[customer.id]?.[kind] ?? { auditStatus: TitleAudit.passed },
    changes: [{ ...title, createTime: customer.createTime, operationName: salesmanOfCustomer(customer).name }],
  })
  // The VAT title takes over the plain one's fields and adds the bank's; `collectTaxFor` stays
  // null, as nothing supplies it.
  return { plain: kept('plain', plain), dedicated: kept('dedicated', titleIn({ ...plain, ...bank }, InvoiceType.dedicated)) }
}

const titles = records(() => new Map<string, Titles>())

/** A customer's two invoice titles. They begin as his licence has him. */
export function titlesOf(customer: Customer): Titles {
  // Seeded once only: a later change to the customer's name or address doesn't reach the kept
  // titles.
  if (!titles.current.has(customer.id)) titles.current.set(customer.id, seedOf(customer))
  return titles.current.get(customer.id)!
}

export const titleFor = (customer: Customer, invoiceType: unknown) => titlesOf(customer)[Number(invoiceType) === InvoiceType.dedicated ? 'dedicated' : 'plain']

/** A changed title waits for its review. */
export function changeTitle(kept: KeptTitle, title: Title, operationName: string) {
  // The same title handed in again keeps its audit, even a rejection, and adds no history.
  if (titleFields.every(field => title[field] === kept.title[field])) return
  kept.title = title
  // A new object, so the reason for an earlier rejection goes too.
  kept.audit = { auditStatus: TitleAudit.pending }
  kept.changes.unshift({ ...title, createTime: now(), operationName })
}
