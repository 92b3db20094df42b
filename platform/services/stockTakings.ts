/*
 * Shows what was counted in stock at customers and records new counts. The list has one row per
 * customer with his latest stock taking, the details page through all of his, and further lines
 * are loaded in batches through linesOf. The shared takings must stay newest first, because the
 * first one found for a customer is taken as his latest. Two kinds of id go round, one for a
 * customer's row and one for a single stock taking, and the handlers must not mix them.
 */
import { holdsWord } from '../fields'
import { longId, records } from '../records'
import { fail, need, ok, paged, Refusal, type Routes } from '../service'
import { addressOf, customerId, customersOf, needCustomer, salesmanOfCustomer, type Customer } from '../stores/customers'
import { goods, goodsById } from '../stores/goods'
import { departmentNameOf, needSalesman, type Salesman } from '../stores/salesmen'
import { daysAgo, now } from '../times'

interface StockTaking {
  id: string
  customerId: string
  operater: string
  time: string
  lines: { commodityId: string; count: number }[]
}

/**
 * How many lines a row brings along at first; hasNext tells whether more can be loaded.
 */
const FIRST_LINES = 3

/**
 * Each seed is a customer's number, the days gone by and the number of lines, with the days rising
 * to keep the order. The first, [1, 2, 8], takes up to eight goods from the start, counted as 10,
 * 27, 44, 61, 78, 5, 22 and 39: the sixth is (5 * 17 + 2 * 5) % 90 = 5.
 */
const seeds = [[1, 2, 8], [2, 5, 2], [5, 12, 4], [1, 33, 3]] as const

/** The newest first. */
const takings = records(() =>
  seeds.map(([customer, days, lines], place): StockTaking => ({
    id: longId(39, place + 1),
    customerId: customerId(customer),
    operater: '李晓梅',
    time: daysAgo(days),
    lines: goods.current.slice(place, place + lines).map(({ id }, line) => ({ commodityId: id, count: (line * 17 + days * 5) % 90 })),
  })),
)

/** The id of a customer's row is neither his own nor that of a stock taking. */
const countIdOf = ({ id }: Customer) => `399${id.slice(3)}`
/**
 * Filtering keeps the order, so the first entry is the latest.
 */
const takingsAt = ({ id }: Customer) => takings.current.filter(taking => taking.customerId === id)

/**
 * Finds the customer by working out the row id of each of the user's customers, so a row of
 * someone else's customer is refused like an unknown one.
 */
function needRow(user: Salesman, id: string) {
  const customer = customersOf(user).find(one => countIdOf(one) === id)
  if (!customer) throw new Refusal('盘点记录不存在')
  return customer
}

/**
 * Without a taking this gives no lines and hasNext false. Of eight lines, offset 3 and size 3 give
 * the fourth to sixth, with hasNext true as 6 < 8; offset 6 gives the last two and false.
 */
function linesOf(taking: StockTaking | undefined, offset = 0, size = FIRST_LINES) {
  const all = taking?.lines ?? []
  const commodities = all.slice(offset, offset + size).map(({ commodityId, count }) => {
    // The assertion leans on the save handler, which turns away unknown goods before it stores
    // anything.
    const { name, specifications, unit } = goodsById(commodityId)!
    return { commodityName: name, specifications, unit, count }
  })
  return { commodities, hasNext: offset + size < all.length }
}

function rowOf(customer: Customer) {
  const [latest] = takingsAt(customer)
  const salesman = salesmanOfCustomer(customer)
  return {
    id: countIdOf(customer), customerId: customer.id, customerName: customer.name, address: addressOf(customer),
    salesmanId: salesman.id, salesman: salesman.name, department: departmentNameOf(salesman), operateTimeTxt: latest?.time ?? '', ...linesOf(latest),
  }
}

export const routes: Routes = {
  'GET /query/expandbusiness/inventorycount/list': ({ query, user }) => {
    // A search by name also finds customers who were never counted; without a name, only those
    // with a stock taking are listed.
    const found = customersOf(user!).filter(customer => (query.customerName ? holdsWord(query.customerName, customer.name) : takingsAt(customer).length))
    // Sorted before paging, so the order holds across pages. An empty time, that of a customer
    // never counted, sorts last.
    return paged(found.map(rowOf).sort((one, other) => other.operateTimeTxt.localeCompare(one.operateTimeTxt)), query)
  },
  'GET /query/expandbusiness/inventorycount/details': ({ query, user }) => {
    const all = takingsAt(needRow(user!, need(query, 'inventoryCountId').inventoryCountId))
    return paged(all.map(taking => ({ id: taking.id, operater: taking.operater, operateTimeTxt: taking.time, ...linesOf(taking) })), query)
  },
  'GET /query/expandbusiness/inventorycount/lazy-loading/commodities': ({ query, user }) => {
    const { inventoryCountRecordId: id, offset, size, source } = need(query, 'inventoryCountRecordId', 'offset', 'size', 'source')
    // With source '0' the id is that of a customer's row and means his latest taking; otherwise it
    // is the id of one taking.
    const taking = source === '0' ? takingsAt(needRow(user!, id))[0] : takings.current.find(one => one.id === id)
    if (!taking) return fail('盘点记录不存在')
    const { commodities: datas, hasNext } = linesOf(taking, Number(offset), Number(size))
    return ok({ datas, hasNext })
  },
  'POST /usecase/expandbusiness/inventorycount/save': ({ body, user }) => {
    const { salesmanId, customerId } = need(body, 'divisionId', 'salesmanId', 'customerId', 'commodities')
    needSalesman(salesmanId)
    // The check above covers the fields of the body, so each line is checked for its own here.
    const given = (body as { commodities: unknown[] }).commodities.map(line => need(line, 'commodityId', 'count'))
    if (given.some(({ commodityId }) => !goodsById(commodityId))) return fail('商品不存在')
    const lines = given.map(({ commodityId, count }) => ({ commodityId, count: Number(count) }))
    // Put in front to keep the newest first. Nothing here removes a taking, so the length plus one
    // is a fresh number: after the four seeds the next is 5. needCustomer runs before the
    // insertion, so a refusal leaves the list as it was.
    takings.current.unshift({ id: longId(39, takings.current.length + 1), customerId: needCustomer(customerId).id, operater: user!.name, time: now(), lines })
    return ok(true)
  },
}
