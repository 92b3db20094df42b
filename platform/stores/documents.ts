/*
 * Keeps standing mailings, derived from customer numbers, and one-time applications with their fee
 * and payment. The seeds and `addApplication` both build through `numbered`, which works out the
 * fee and opens a bill when something is owed. Paying that bill writes the payment onto the
 * application itself. `closeApplication` ends both, naming the bill by the same pay type and id
 * that opened it.
 */
import Big from 'big.js'
import dayjs from 'dayjs'
import { longId, records } from '../records'
import { TIME } from '../times'
import { areaNamed } from './areas'
import { addBill, closeBill, PaidBy, PayType, type Payment } from './bills'
import { customerId } from './customers'
import { goods } from './goods'

export interface MailingAddress {
  receiver: string
  receiverPhone: string
  addressAreaId: string
  addressDetailed: string
}

/** A customer who is mailed the papers of each order. */
export interface StandingMailing {
  id: string
  customerId: string
  dataType: number
  /** His own receiving address, when absent. */
  address?: MailingAddress
}

/**
 * Swaps the first two characters for 87, so the id follows from the customer's and leaves room for
 * one mailing each.
 */
export const mailingId = (forCustomer: string) => `87${forCustomer.slice(2)}`

/**
 * Covers customers 2 to 24. Places 1, 5, 9, 13, 17 and 21 get an address; place 1 is customer 3,
 * with `dataType` 2.
 */
export const mailings = records(() =>
  Array.from({ length: 23 }, (_, place): StandingMailing => ({
    id: mailingId(customerId(place + 2)),
    customerId: customerId(place + 2),
    dataType: (place % 3) + 1,
    address: place % 4 === 1
      ? { receiver: '何会计', receiverPhone: '13700001234', addressAreaId: areaNamed('滨江区').id, addressDetailed: '江南大道88号2幢501室' }
      : undefined,
  })),
)

export const fees = { varietyAmount: 5, logisticsAmount: 12 }
/**
 * Paper is 0, so compare with the constant: a test for truth would take paper for no type.
 */
export const ApplyType = { paper: 0, electronic: 1 }
export const HandleStatus = { waiting: 0, begun: 1, done: 2, closed: 3 }

/** A one-time application for the papers of some goods. */
export interface Application {
  id: string
  applyNumber: string
  time: string
  customerId: string
  applyType: number
  commodityIds: string[]
  varietyAmount: number
  logisticsAmount: number
  handleStatus: number
  packageWay?: number
  packageDataTypes?: string[]
  payment?: Pick<Payment, 'number' | 'paidBy' | 'time'>
  isRefunded?: boolean
}

export const amountOf = ({ varietyAmount, logisticsAmount }: Pick<Application, 'varietyAmount' | 'logisticsAmount'>) =>
  new Big(varietyAmount).plus(logisticsAmount).toNumber()

/**
 * A zero fee leaves nothing to pay, so an electronic application at the usual fee needs no bill.
 */
export const awaitsPayment = (application: Application) => amountOf(application) > 0 && !application.payment && application.handleStatus !== HandleStatus.closed

/** Paper is paid by the variety, and for its postage. */
export const feeOf = (applyType: number, varieties: number) =>
  applyType === ApplyType.paper ? { ...fees, varietyAmount: fees.varietyAmount * varieties } : { varietyAmount: 0, logisticsAmount: 0 }

type Draft = Pick<Application, 'customerId' | 'applyType' | 'commodityIds'> & Partial<Application>

/**
 * The draft is spread last, so its values win over the waiting status and the computed fee. Three
 * varieties on paper come to 5 * 3 + 12 = 27.
 */
function numbered(number: number, draft: Draft, made = dayjs()): Application {
  const application: Application = {
    id: longId(88, number),
    applyNumber: `LS${made.format('YYYYMMDD')}${String(number).padStart(4, '0')}`,
    time: made.format(TIME),
    handleStatus: HandleStatus.waiting,
    ...feeOf(draft.applyType, draft.commodityIds.length),
    ...draft,
  }
  if (awaitsPayment(application)) {
    addBill({
      payType: PayType.firstBusiness, id: application.id, amount: amountOf(application), allowsTransfer: false,
      // The callback holds this very object, so the list must keep it and not a copy, or the
      // payment would not show.
      onPayment: payment => (application.payment = payment),
    })
  }
  return application
}

/** The newest first. */
export const applications = records(() => {
  const seeds: (Partial<Application> & { isPaid?: boolean })[] = [
    { isPaid: true, handleStatus: HandleStatus.closed, isRefunded: true },
    { isPaid: true, handleStatus: HandleStatus.done },
    { isPaid: true, handleStatus: HandleStatus.begun },
    { applyType: ApplyType.electronic, packageWay: 1, packageDataTypes: ['商品基础资料', '生产厂家资料'], handleStatus: HandleStatus.done },
    { isPaid: true },
    {},
  ]
  return seeds
    .map(({ isPaid, ...seed }, place) => {
      // Place 0 is made 54 days ago, place 5 only 9. That last one alone is unpaid paper, so it
      // opens the one seeded bill: 4 * 5 + 12 = 32.
      const made = dayjs().subtract((seeds.length - place) * 9, 'day')
      const payment = isPaid ? { number: `42000021${made.format('YYYYMMDD')}${place}`, paidBy: PaidBy.weChat, time: made.toDate() } : undefined
      const commodityIds = goods.current.slice(place, place + 2 + (place % 3)).map(({ id }) => id)
      return numbered(place + 1, { customerId: customerId(place + 1), applyType: ApplyType.paper, commodityIds, payment, ...seed }, made)
    })
    .reverse()
})

export function addApplication(draft: Draft): Application {
  // The count plus one stays unique as long as applications are not removed from the list.
  const application = numbered(applications.current.length + 1, draft)
  applications.current.unshift(application)
  return application
}

export function closeApplication(application: Application) {
  application.handleStatus = HandleStatus.closed
  closeBill(PayType.firstBusiness, application.id)
}
