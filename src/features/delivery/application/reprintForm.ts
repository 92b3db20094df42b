/*
 * Reckons, checks and assembles an application for a bill with invoice. The mode decides whether
 * the difference is the sum of the lines or one typed figure; amountsOf derives charge, tax,
 * refund and total from it. firstRefusal judges the form by those amounts, and detailDtoOf reckons
 * them again for the record that is sent. Both must therefore see the same form and bill.
 */
import Big from 'big.js'
import { complaintOf } from '@/core/feedback/checks'
import { add, div, mul, nearestCent, sub } from '@/core/values/money'
import { ReprintApplyType } from '../reprints/records'
import { boxesFault, itemsOf, numberIn, priceFault, type ProductLine } from './lines'
import { payeeFault } from './payee'
import { ReprintMode, type DetailDto, type Fees, type OutboundBill, type Payee } from './records'

/** What is entered for a bill with invoice. */
export interface ReprintForm {
  /**
   * Decides which of the fields below count towards the amounts.
   */
  mode: ReprintMode
  /** For the mode by unit price: every delivery line, or the chosen ones. */
  subType: 'all' | 'part'
  lines: readonly ProductLine[]
  /** For the mode by the whole order. */
  typedDifference: string
  payee: Payee
  /**
   * Empty until chosen; firstRefusal then asks for it.
   */
  invoiceType?: number
}

export const modes = {
  [ReprintMode.wholeOrderAmount]: { text: '按整单金额', subtitle: '', listTitle: '' },
  [ReprintMode.varietyUnitPrice]: { text: '按品种单价', subtitle: '补打品种类型', listTitle: '补打品种明细列表' },
  [ReprintMode.partialVariety]: { text: '按部分品种', subtitle: '补打品种/数量', listTitle: '补打品种/数量列表' },
}

/**
 * Takes null and undefined as well, and narrows them away for the caller.
 */
export const hasLines = (mode?: ReprintMode | null): mode is ReprintMode => mode === ReprintMode.varietyUnitPrice || mode === ReprintMode.partialVariety
export const hasAllLines = ({ mode, subType }: ReprintForm) => mode === ReprintMode.varietyUnitPrice && subType === 'all'

export interface Amounts extends Fees {
  /** As it was typed, or as the lines add up. */
  diffAmount: number | string
  /** What is paid. Postage is no part of it. */
  totalAmount: number
}

/** Each line is added at its own decimals. */
const sumOf = (lines: readonly ProductLine[]) => lines.reduce((sum, { total, digit }) => (total ? sum.plus(total) : sum).round(digit), new Big(0)).toNumber()

/**
 * With a charge of 5 and 6 per cent tax, a typed 100 gives a tax of 6, a refund of 94 and a total
 * of 105. Tax and refund start from the unrounded difference; only diffAmount is brought to the
 * cent. Without a difference the total is 0, charge or not.
 */
export function amountsOf({ mode, lines, typedDifference }: ReprintForm, bill: OutboundBill): Amounts {
  const difference = hasLines(mode) ? sumOf(lines) : numberIn(typedDifference)
  // By the whole order the charge appears once something is typed, even a point alone.
  const serviceChargeAmount = hasLines(mode) || typedDifference ? (bill.serviceChargeAmount ?? 0) : 0
  const taxAmount = mul(div(bill.taxRate, 100), difference)
  return {
    diffAmount: hasLines(mode) ? nearestCent(difference) : typedDifference,
    serviceChargeAmount,
    taxAmount,
    aboutReturnAmount: sub(difference, taxAmount),
    totalAmount: difference && add(difference, serviceChargeAmount, 2),
  }
}

/**
 * Runs from payee and invoice type through the sums to the single lines, and gives the first
 * complaint or undefined. A typed '0' is a non-empty string, so it passes as entered and is
 * stopped by the total. The lines are checked in whichever mode, so one left unfinished also
 * blocks a form by the whole order.
 */
export function firstRefusal(form: ReprintForm, { diffAmount, totalAmount, aboutReturnAmount }: Amounts): string | undefined {
  const nothingEntered = hasLines(form.mode) ? `请填写${hasAllLines(form) ? '所有' : '所选'}商品的补打信息` : '请填写补打差额'
  return (
    payeeFault(form.payee) ??
    complaintOf([
      [form.invoiceType, '请选择发票类型'],
      [diffAmount || totalAmount, nothingEntered],
      [totalAmount, '合计金额不能为0'],
      [aboutReturnAmount >= 0, '扣除相关费用退还金额为负，不允许高开'],
    ]) ??
    form.lines.map(line => priceFault(line) ?? boxesFault(line)).find(Boolean)
  )
}

/**
 * The bill is spread first, so that entered and reckoned values replace its fields of the same
 * name. In the mode by the whole order the last spread is of false and adds nothing.
 */
export function detailDtoOf(form: ReprintForm, bill: OutboundBill): DetailDto {
  const { diffAmount, aboutReturnAmount, taxAmount, serviceChargeAmount } = amountsOf(form, bill)
  return {
    ...bill,
    replenishPrintType: ReprintApplyType.outboundBillAndInvoice,
    replenishPrintMode: form.mode,
    invoiceType: form.invoiceType,
    ...form.payee,
    diffAmount,
    aboutReturnAmount,
    taxAmount,
    serviceChargeAmount,
    ...(hasLines(form.mode) && { items: itemsOf(form.lines) }),
  }
}

export const POSTAGE_LATER = '申请邮寄的时候收取'

/**
 * A postage of 0 reads like an unknown one.
 */
export const postageText = (postage?: number | null) => (postage ? `¥${postage}` : POSTAGE_LATER)

/** What the amount is made of, and what comes back of it. */
export const feeNotes = ({ serviceChargeAmount, aboutReturnAmount, taxAmount }: Fees, postage: string) => [
  `(费用包含：${serviceChargeAmount ? `服务费¥${serviceChargeAmount}，` : ''}物流费${postage})`,
  `(预计退还：¥${aboutReturnAmount}${taxAmount ? `，退还时需扣除税费¥${taxAmount}` : ''})`,
]

/**
 * A difference of 0 gives dashes, not the old amount.
 */
export const newBillTotal = ({ erpDeliveryAmount }: OutboundBill, difference: number) => (difference ? `¥${add(erpDeliveryAmount, difference)}` : '--')
