import Big from 'big.js'
import { records } from '../records'

/** What a bill is for. An id is unique among the bills of one pay type. */
export const PayType = { order: 1, reprint: 6, postage: 8, topUp: 9, firstBusiness: 10 } as const
export type PayType = (typeof PayType)[keyof typeof PayType]

/** Who handles the money: the payment mini programs (1, and 5 with the customer), the phone's own modules (2), or one each (3). */
export type PaymentPlatform = 1 | 2 | 3 | 5
export const USUAL_PLATFORM = 3

/** The way the money came, by the code that orders keep as `orderPayType`. */
export const PaidBy = { weChat: 1, alipay: 2, transfer: 3 } as const
export type PaidBy = (typeof PaidBy)[keyof typeof PaidBy]

export interface Payment {
  /** The number of the payment at its platform. */
  number: string
  paidBy: PaidBy
  amount: number
  /** The instalment's number; 0 for a payment in full. */
  sort: number
  time: Date
}

export interface Instalment {
  sort: number
  amount: number
  isComplete: boolean
}

/** What whoever puts a bill in says about it. */
export interface BillTerms {
  payType: PayType
  id: string
  amount: number
  /** 3 when absent, where Alipay is a link: the one way that a plain browser can go to its end. */
  platform?: PaymentPlatform
  /** WeChat and Alipay; allowed unless false. */
  allowsThirdPay?: boolean
  /** Allowed unless false. */
  allowsTransfer?: boolean
  /** The amounts in which it may be paid, where it may be paid by instalments. */
  instalments?: number[]
  /** How many of them were paid before, for a seed. Nobody is told of these. */
  instalmentsPaid?: number
  /** Money has come; `isSettled` once it is all there. */
  onPayment?(payment: Payment, isSettled: boolean): void
  /** The payer says that he will transfer the money; the bill stays open. */
  onTransfer?(): void
}

export interface Bill extends Omit<BillTerms, 'instalments' | 'instalmentsPaid'> {
  platform: PaymentPlatform
  paySign: string
  instalments: Instalment[]
  payments: Payment[]
  /** Why it can't be paid any more. */
  whyClosed?: string
}

function billOf({ instalments = [], instalmentsPaid = 0, platform = USUAL_PLATFORM, ...terms }: BillTerms): Bill {
  const bill: Bill = {
    ...terms,
    platform,
    paySign: `PS${terms.payType}X${terms.id}`,
    instalments: instalments.map((amount, place) => ({ sort: place + 1, amount, isComplete: false })),
    payments: [],
  }
  for (let sort = 1; sort <= instalmentsPaid; sort++) book(bill, PaidBy.weChat, sort)
  return bill
}

/** All that can be paid. */
export const bills = records((): Bill[] => [])

/** Makes something payable, in a seed or later. A bill of the same pay type and id gives way to it. */
export function addBill(terms: BillTerms): Bill {
  const bill = billOf(terms)
  const former = findBill(terms.payType, terms.id)
  bills.current = [...bills.current.filter(other => other !== former), bill]
  return bill
}

export const findBill = (payType: number, id: string) => bills.current.find(bill => bill.payType === payType && bill.id === id)

/** What was cancelled, or is being refunded, can't be paid any more. */
export function closeBill(payType: PayType, id: string, why = '订单已关闭') {
  const bill = findBill(payType, id)
  if (bill) bill.whyClosed = why
}

export const amountDue = (bill: Bill) => bill.payments.reduce((due, { amount }) => due.minus(amount), new Big(bill.amount)).toNumber()
export const isSettled = (bill: Bill) => bill.payments.length > 0 && amountDue(bill) <= 0

/** Takes the money for one instalment, or with `sort` 0 all that is due, and tells whoever put the bill in. */
export function payBill(bill: Bill, paidBy: PaidBy, sort = 0) {
  const payment = book(bill, paidBy, sort)
  bill.onPayment?.(payment, isSettled(bill))
}

function book(bill: Bill, paidBy: PaidBy, sort: number): Payment {
  const amount = bill.instalments[sort - 1]?.amount ?? amountDue(bill)
  const payment = { number: `${bill.paySign}N${bill.payments.length + 1}`, paidBy, amount, sort, time: new Date() }
  bill.payments.push(payment)
  for (const instalment of bill.instalments) instalment.isComplete ||= !sort || instalment.sort === sort
  return payment
}
