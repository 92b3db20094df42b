/*
 * Shows which customers may order special preparations and manages the entrust letters behind
 * that. rowOf joins a customer with his first letter, and the filters work on that row, so a
 * listed status and a filtered one come from the same values. answerOf turns a stored letter into
 * the form sent out. Submitting builds a letter under review and puts it into the letters store,
 * in place of the earlier one if an id was sent.
 */
import { holdsWord, isYes, needTexts } from '../fields'
import { need, ok, paged, Refusal, type Fields, type Routes } from '../service'
import { customerId, customersOf, customerTypes, FirstOrderStatus, needCustomer, qualificationTypeOf, type Customer } from '../stores/customers'
import { isPast, letterId, letters, lettersOf, LetterStatus, type Letter } from '../stores/letters'
import { inDays, now } from '../times'

const WARNING_DAYS = 30
/** The quality audit has refused his file, which the platform has passed. */
const REFUSED_BY_QUALITY = customerId(9)

const named = ({ id, name, contact, phone }: Customer) => ({ customerId: id, customerName: name, contact, phone })

function rowOf(customer: Customer) {
  // Only the first letter counts for the row, so the order in which lettersOf returns them decides
  // what is shown. Without a letter the status and id are null, the end time is empty and both
  // expiry flags are false.
  const [letter] = lettersOf(customer.id)
  const { isFirstAuthStatus } = customer
  return {
    ...named(customer),
    isMapErp: isFirstAuthStatus,
    isFirstAuthStatus,
    firstAuthIsExpire: qualificationTypeOf(customer) === '资质过期',
    isQcAuthStatus: isFirstAuthStatus && customer.id !== REFUSED_BY_QUALITY,
    proxyStatementStatus: letter?.auditStatus ?? null,
    proxyStatementId: letter?.id ?? null,
    proxyStatementEndTime: letter ? `${letter.endDate} 23:59:59` : '',
    proxyStatementIsExpiry: !!letter && isPast(letter.endDate),
    idCardIsExpiry: !!letter && isPast(letter.idCardExpiry),
    day: WARNING_DAYS,
  }
}

/** By `customerStatus`. */
const filters: Record<string, (row: ReturnType<typeof rowOf>, customer: Customer) => boolean> = {
  1: (_, { firstOrderStatus }) => firstOrderStatus === FirstOrderStatus.notSubmitted,
  // Customers who have not submitted are excluded here because status 1 already covers them, so
  // the two groups do not overlap.
  2: (row, { firstOrderStatus }) => !row.isFirstAuthStatus && firstOrderStatus !== FirstOrderStatus.notSubmitted,
  3: row => row.firstAuthIsExpire,
  4: row => row.proxyStatementStatus === LetterStatus.underReview,
  5: row => row.proxyStatementStatus === LetterStatus.rejected,
  // An approved letter that has run out leaves this group and is found under 7, which looks at the
  // end date whatever the audit result.
  6: row => row.proxyStatementStatus === LetterStatus.approved && !row.proxyStatementIsExpiry,
  7: row => row.proxyStatementIsExpiry,
  8: row => row.idCardIsExpiry,
}

function answerOf(letter: Letter) {
  const { id, auditStatus, startDate, endDate, idCardExpiry } = letter
  // Decides between 2 and 1 in effectiveStatus, after a past end date has already given 3. If
  // today is 10 May, an approved letter from 1 to 31 May gives 2, one starting on 20 May gives 1,
  // and one that ended on 9 May gives 3.
  const hasBegun = auditStatus === LetterStatus.approved && startDate <= inDays(0)
  return {
    ...letter,
    ...named(needCustomer(letter.customerId)),
    proxyStatementNo: `WT${id.slice(-8)}`,
    effectiveStatus: isPast(endDate) ? 3 : hasBegun ? 2 : 1,
    startDate: `${startDate} 00:00:00`,
    endDate: `${endDate} 23:59:59`,
    idCardExpiry: `${idCardExpiry} 00:00:00`,
  }
}

/**
 * Compares ids strictly, so a number never matches a text id and is refused like an unknown one.
 */
function needLetter(id: unknown) {
  const letter = letters.current.find(one => one.id === id)
  if (!letter) throw new Refusal('委托书不存在')
  return letter
}

/** Who may order special preparations, and the letters that allow it. */
export const routes: Routes = {
  'GET /query/person/customer/specialdrugs-customers': ({ query, user }) => {
    // A missing or unknown customerStatus falls back to a filter that accepts every row.
    const fits = filters[String(query.customerStatus)] ?? (() => true)
    // Disabled customers are left out of every search, chain headquarters only when IsExcludeChain
    // asks for it.
    const isLeftOut = ({ type, isEnable }: Customer) => !isEnable || (isYes(query.IsExcludeChain) && type === customerTypes.连锁总部)
    const found = customersOf(user!).filter(customer => !isLeftOut(customer) && holdsWord(query.customerName, customer.name) && fits(rowOf(customer), customer))
    return paged(found.map(rowOf), query)
  },

  'GET /query/person/customer-proxy-statement/page-list': ({ query }) => paged(lettersOf(need(query, 'CustomerId').CustomerId).map(answerOf), query),
  'GET /query/person/customer-proxy-statement/details': ({ query }) => ok(answerOf(needLetter(need(query, 'id').id))),

  'POST /usecase/person/customer-proxy-statement/submit-audit': ({ body }) => {
    const values = need(body, 'customerId', 'startDate', 'endDate', 'idCard', 'idCardExpiry')
    needCustomer(values.customerId)
    // Equal dates pass, so a letter may run for a single day.
    if (values.endDate < values.startDate) throw new Refusal('结束日期不能早于开始日期')
    // An id in the body means an earlier letter is being submitted again. An approved letter must
    // not be overwritten, so it is refused before anything is stored.
    const before = (body as Fields).id ? needLetter((body as Fields).id) : undefined
    if (before?.auditStatus === LetterStatus.approved) throw new Refusal('该委托书已审核通过')
    // The submitted values are spread first so that the fields below win over them. A resubmitted
    // letter keeps its id but gets a new createTime, an empty remark and a fresh review. A new one
    // is numbered from the count before it is added: with four letters stored it gets letterId(5).
    const letter: Letter = {
      ...values,
      id: before?.id ?? letterId(letters.current.length + 1),
      createTime: now(),
      auditStatus: LetterStatus.underReview,
      remark: '',
      customerProxyStatementImageUrls: needTexts(body, 'customerProxyStatementImageUrls'),
      idCardImageUrls: needTexts(body, 'idCardImageUrls'),
    }
    // The earlier letter is removed by object identity. For a new letter before is undefined, so
    // nothing is removed and the letter is appended.
    letters.current = [...letters.current.filter(other => other !== before), letter]
    return ok()
  },
}
