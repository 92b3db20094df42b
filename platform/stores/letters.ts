/*
 * Keeps the entrust letters of customers, seeded with approved, rejected, waiting and lapsed ones.
 * Each seed names a customer and what differs from an ordinary approved letter. `lettersOf`
 * filters into a new array before reversing, so the stored order stays oldest first.
 */
import { longId, records } from '../records'
import { daysAgo, inDays } from '../times'
import { customerId } from './customers'

export const LetterStatus = { underReview: 1, approved: 2, rejected: 3 } as const

/** An entrust letter, under which a customer may order special preparations. Its dates are days. */
export interface Letter {
  id: string
  customerId: string
  createTime: string
  auditStatus: number
  remark: string
  startDate: string
  endDate: string
  customerProxyStatementImageUrls: string[]
  idCardImageUrls: string[]
  idCard: string
  idCardExpiry: string
}

export const letterId = (number: number) => longId(23, number)

const rejected = { auditStatus: LetterStatus.rejected, remark: '委托书未加盖鲜章，请盖章后重新拍照' }
/**
 * A function, so the days count from when the seeds are built. It lapsed five days ago: customer 1
 * has a newer letter after it, customer 5 has not.
 */
const lastYear = () => ({ startDate: inDays(-370), endDate: inDays(-5), createTime: daysAgo(372) })

/** Each customer's oldest first: his last is the current one. */
const seeds = (): [customer: number, particulars?: Partial<Letter>][] => [
  [4, rejected],
  [1, lastYear()],
  [1],
  [2, { endDate: inDays(9) }],
  [3, { auditStatus: LetterStatus.underReview, startDate: inDays(3) }],
  [5, lastYear()],
  [6, { idCardExpiry: inDays(-20) }],
  [16],
  [19],
  [20],
]

/**
 * Ids follow the order of the seeds, so a new seed belongs at the end.
 */
export const letters = records(() =>
  seeds().map(([customer, particulars], place): Letter => ({
    id: letterId(place + 1),
    customerId: customerId(customer),
    createTime: daysAgo(5),
    auditStatus: LetterStatus.approved,
    remark: '',
    startDate: inDays(-4),
    endDate: inDays(360),
    customerProxyStatementImageUrls: ['/papers/entrustLetter.svg'],
    idCardImageUrls: ['/papers/idFace.svg', '/papers/idEmblem.svg'],
    idCard: '330106198503120011',
    idCardExpiry: inDays(3_000),
    ...particulars,
  })),
)

/** The newest first. */
export const lettersOf = (ofCustomer: string) => letters.current.filter(letter => letter.customerId === ofCustomer).reverse()

/**
 * Compares text, which needs days written year first. Today itself is not past, so a letter holds
 * through its last day.
 */
export const isPast = (day: string) => day < inDays(0)
