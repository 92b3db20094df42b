/*
 * Lists the goods of control groups by their state, namely open, in conflict, shared, held by one
 * customer or close to release, and carries out the salesman's decisions on them. Holdings carry
 * only ids, so rows are made by looking up the goods and the customers. Conflicts and releases are
 * gathered over all the caller's groups, and the same two helpers feed both the counts and the
 * lists. Decisions on conflicts go through settlement, which checks first and hands back the
 * change as a step to run.
 */
import dayjs from 'dayjs'
import { ordersPlacedBy, purchasesOf } from '../customers/purchases'
import { holdsWord, isAmong, textsOf } from '../fields'
import { applyToRedesignate, isRedesignating, needMembers } from '../groups/applications'
import { fail, need, ok, paged, Refusal, type Call, type Fields, type Routes } from '../service'
import {
  BUFFER_DAYS, daysToRelease, grant, groupsOf, heldBy, holdingOf, holdingsIn, needGroup, runningOutFor, WARNING_DAYS, type ControlGroup,
} from '../stores/controlGroups'
import { addressOf, needCustomer } from '../stores/customers'
import { goods, goodsById, MATERIAL, type Goods } from '../stores/goods'
import type { Salesman } from '../stores/salesmen'
import { standingOf } from '../stores/standing'

/** The varieties of a control group: open, held, shared or in conflict. */

const QUERY = 'GET /query/commodity/controlgroup'
const PENDING = '/commodity/variety/control/pending-approval'

const nameOf = (customerId: string) => needCustomer(customerId).name
/**
 * The assertion rests on every goodsId in a holding having its record in the store; without one,
 * callers would fail on reading the name.
 */
const goodsOf = ({ goodsId }: { goodsId: string }) => goodsById(goodsId)!
/**
 * True for goods off the shelf as well as for those with no stock left; a stock below zero counts
 * as none.
 */
const isRestocking = ({ isPutaway, stock }: Goods) => !isPutaway || stock <= 0

/**
 * Without a customerId the standing is asked for the goods alone, as in the general lists; the
 * list for one customer passes his id.
 */
function flagsOf(one: Goods, customerId?: string) {
  const { isSoldOut, isOutBusinessScope } = standingOf(one, customerId)
  return { isPutaway: one.isPutaway, isValid: one.isValid, isSoldOut, isOutBusinessScope, isCustomer: false, isArea: one.isHeldByOther }
}

const varietyRow = (one: Goods) => ({
  commodityId: one.id, commodityName: one.name, icon: one.logo, specifications: one.specifications, expiryDate: one.expiryDate, price: one.price,
  ...flagsOf(one),
})

/**
 * A holding of either kind, in conflict or settled, takes the goods off the open list. Materials
 * are never open.
 */
const openIn = (group: ControlGroup) => goods.current.filter(one => one.commodityType !== MATERIAL && !holdingOf(group, one.id))

/** What he has bought of the goods, order by order. */
const quantitiesOf = (customerId: string, goodsId: string, since = dayjs(0)) =>
  ordersPlacedBy(customerId)
    .filter(order => since.isBefore(order.createTime))
    .flatMap(({ lines }) => lines.filter(({ commodityId }) => commodityId === goodsId).map(({ buyCount }) => buyCount))
/**
 * Adds up the counts: lines of 3 and 5 give 8, and no orders give 0. Without a start the time runs
 * from 1970; an order placed exactly at the start is left out, as isBefore is strict.
 */
const quantityOf = (...asked: Parameters<typeof quantitiesOf>) => quantitiesOf(...asked).reduce((all, count) => all + count, 0)

/**
 * Groups are filtered before their rows are built, goods and customer names afterwards, since
 * those names exist only in the rows. A row that passes keeps all its claimants, not just the one
 * whose name matched. procureQuantity covers the year up to this moment.
 */
const conflictsOf = (user: Salesman, query: Fields = {}) =>
  groupsOf(user)
    .filter(({ id, name }) => isAmong(query.controlGroupId, id) && holdsWord(query.controlGroupName, name))
    .flatMap(group => holdingsIn(group, 'conflict').map(holding => ({
      controlGroupId: group.id, controlGroupName: group.name,
      commodityId: holding.goodsId, commodityName: goodsOf(holding).name, specifications: goodsOf(holding).specifications,
      controlCustomers: holding.rights.map(({ customerId }) => (
        { customerId, customerName: nameOf(customerId), procureQuantity: quantityOf(customerId, holding.goodsId, dayjs().subtract(1, 'year')) }
      )),
    })))
    .filter(row => holdsWord(query.commodityName, row.commodityName) && holdsWord(query.customerName, ...row.controlCustomers.map(one => one.customerName)))

/**
 * Gives one entry for each customer in each group, however many goods are running out for him, and
 * drops those with none. The count route therefore counts customers, not goods.
 */
const runningOut = (user: Salesman) =>
  groupsOf(user).flatMap(group => group.customerIds.map(id => ({ group, customer: needCustomer(id), rights: runningOutFor(group, id) })))
    .filter(({ rights }) => rights.length)

/** Checks a decision on a conflict, and answers the step that carries it out. The same decision again does no harm. */
function settlement(fields: unknown, user: Salesman, chosen?: string[]) {
  // Works for a whole request body as well as for one element of a list, as both carry these two
  // ids.
  const { controlGroupId, commodityId } = need(fields, 'controlGroupId', 'commodityId')
  const group = needGroup(controlGroupId, user)
  const holding = holdingOf(group, commodityId)
  const claimants = holding?.rights.map(({ customerId }) => customerId) ?? []
  // No choice means that all the claimants are to share the goods.
  const ids = needMembers(group, chosen ?? claimants)
  // Everyone chosen must be a claimant, and once the conflict is over the choice must cover all
  // the holders. While A and B are in conflict, choosing A passes; after both were granted the
  // goods, A alone is refused because 1 < 2, while A and B together pass again.
  if (ids.some(id => !claimants.includes(id)) || (!holding?.isConflict && ids.length < claimants.length)) throw new Refusal('该品种已处理，请刷新')
  // Nothing changes until the caller runs this function.
  return () => grant(group, commodityId, ids)
}

/**
 * The lists send the search word under two different names; CommodityName wins when both are
 * there.
 */
const searched = ({ query }: Call, one: Goods) => holdsWord(query.CommodityName ?? query.ProductName, one.name)

export const routes: Routes = {
  [`${QUERY}/control-type-total`]: ({ query, user }) => {
    const group = needGroup(query.controlGroupId, user!)
    // controlNumber is the number of goods in conflict, not of all goods held.
    return ok({ notControlNumber: openIn(group).length, controlNumber: holdingsIn(group, 'conflict').length })
  },
  [`${QUERY}/no-control-commodity-page-list`]: call =>
    paged(openIn(needGroup(call.query.ControlGroupId, call.user!)).filter(one => searched(call, one)).map(varietyRow), call.query),
  [`${QUERY}/share-control-commodity-page-list`]: call => {
    const group = needGroup(call.query.ControlGroupId, call.user!)
    const rows = holdingsIn(group, 'shared').filter(holding => searched(call, goodsOf(holding))).map(holding => ({
      ...varietyRow(goodsOf(holding)),
      isAuditing: isRedesignating(group, holding.goodsId),
      controlCustomers: holding.rights.map(right => (
        { customerId: right.customerId, customerName: nameOf(right.customerId), day: daysToRelease(right) + BUFFER_DAYS, bufferPeriod: BUFFER_DAYS }
      )),
    }))
    return paged(rows, call.query)
  },
  /** This list has names of its own for the goods' fields. */
  [`${QUERY}/control-group-customer-commodity`]: call => {
    const { Id, CustomerId } = need(call.query, 'Id', 'CustomerId')
    // Only 2 turns the order to most days first; other values, or none, put the fewest days first.
    const direction = Number(call.query.GroupByTime) === 2 ? -1 : 1
    const held = heldBy(needGroup(Id, call.user!), CustomerId).filter(right => searched(call, goodsOf(right)))
    // sort works in place, here on the new array that filter made, so the order of the group's own
    // rights isn't touched.
    const rows = held.sort((one, other) => direction * (one.days - other.days)).map(({ goodsId, days }) => {
      const one = goodsOf({ goodsId })
      // Below zero the countdown moves on to the buffer, and type tells the screen which of the
      // two it shows. If BUFFER_DAYS were 5, days of -2 would show as 3.
      const countdown = { type: days < 0, day: days < 0 ? days + BUFFER_DAYS : days, expirationCountdown: WARNING_DAYS }
      return {
        productId: one.id, productName: one.name, logo: one.logo, specification: one.specifications, validity: one.expiryDate, originalPrice: one.price,
        ...flagsOf(one, CustomerId),
        controlCustomerList: [{ controlCustomerName: nameOf(CustomerId), ...countdown }],
      }
    })
    return paged(rows, call.query)
  },
  /** The older screen writes its fields with capitals, and has no reason to give. */
  'POST /usecase/commodity/controlgroup/control-group-dissolve-reassigncustomer': ({ body, user }) => {
    const { ProductId, GroupId, CustomerIds, ...newer } = body as Fields
    // The newer names are spread last and win over the capitals when a body holds both.
    const { productId, groupId } = need({ productId: ProductId, groupId: GroupId, ...newer }, 'productId', 'groupId')
    // GroupId with a capital marks the older screen, the only one excused from giving a reason.
    if (!GroupId && !newer.reason) return fail('请输入重新指定原因')
    applyToRedesignate(user!, needGroup(groupId, user!), productId, textsOf(newer.customerIds ?? CustomerIds), newer.reason as string | undefined)
    return ok(true)
  },

  [`GET /query${PENDING}/count`]: ({ user }) => ok(conflictsOf(user!).length),
  [`${QUERY}/conflict-control-list`]: ({ query, user }) => ok(conflictsOf(user!, query)),
  'POST /usecase/commodity/controlgroup/conflict-control-reassigncustomer': ({ body, user }) => {
    need(body, 'reassignInfos')
    // All the decisions are checked before the first is carried out. If the third is refused, map
    // throws and the first two haven't been applied either.
    const steps = (body as { reassignInfos: Fields[] }).reassignInfos.map(info => settlement(info, user!, [need(info, 'customerId').customerId]))
    steps.forEach(step => step())
    return ok(true)
  },
  [`GET /query${PENDING}/page-list`]: ({ query, user }) => {
    const releases = runningOut(user!)
      .filter(({ group, customer }) => holdsWord(query.controlGroupName, group.name) && holdsWord(query.customerName, customer.name))
      .flatMap(({ group, rights }) => rights.map(right => (
        { controlGroupId: group.id, controlGroupName: group.name, commodityId: right.goodsId, commodityName: goodsOf(right).name }
      )))
    // This list calls the claimants conflictCustomers; the remaining fields pass through
    // unchanged.
    const conflicts = conflictsOf(user!, query).map(({ controlCustomers, ...row }) => ({ ...row, conflictCustomers: controlCustomers }))
    // controlType 2 asks for conflicts and 1 for releases. Conflicts come first, and paging
    // happens after the two are joined, so they share one list.
    return paged([...(isAmong(query.controlType, 2) ? conflicts : []), ...(isAmong(query.controlType, 1) ? releases : [])], query)
  },
  // The last pair of brackets runs the checked step at once. This route passes the chosen
  // customers; share-control passes none and so grants the goods to every claimant.
  [`POST /usecase${PENDING}/assign-control`]: ({ body, user }) => ok(settlement(body, user!, textsOf((body as Fields).customerIds))()),
  [`POST /usecase${PENDING}/share-control`]: ({ body, user }) => ok(settlement(body, user!)()),

  [`${QUERY}/count`]: ({ user }) => ok(runningOut(user!).length),
  [`${QUERY}/release-customer-page-list`]: ({ query, user }) => {
    const rows = runningOut(user!).filter(({ customer }) => holdsWord(query.keyWords, customer.name)).map(({ group, customer, rights }) => ({
      customerId: customer.id, controlGroupId: group.id, customerName: customer.name, address: addressOf(customer),
      lastOrderTime: purchasesOf(customer.id).lastTime ?? null, count: rights.length,
    }))
    return paged(rows, query)
  },
  [`${QUERY}/release-commodity-page-list`]: ({ query, user }) => {
    const { customerId, controlGroupId, stockStatus } = need(query, 'customerId', 'controlGroupId', 'stockStatus')
    const group = needGroup(controlGroupId, user!)
    // remainDay stops at 0 for rights already in their buffer. totalQuantity adds up the units
    // bought, while totalCount is the number of order lines: lines of 3 and 5 give 8 and 2.
    const rows = runningOutFor(group, customerId).map(({ goodsId, days }) => {
      const one = goodsOf({ goodsId })
      return {
        commodityId: goodsId, commodityName: one.name, specifications: one.specifications, unit: one.unit, isSufficient: isRestocking(one),
        customerName: nameOf(customerId), controlGroupName: group.name, remainDay: Math.max(0, days),
        totalQuantity: quantityOf(customerId, goodsId),
        quantityYear: quantityOf(customerId, goodsId, dayjs().startOf('year')),
        totalCount: quantitiesOf(customerId, goodsId).length,
      }
    })
    // stockStatus '0' takes every row, '2' those for which isRestocking holds and '1' the others;
    // a different value finds nothing.
    return paged(rows.filter(row => holdsWord(query.keyWords, row.commodityName) && ['0', row.isSufficient ? '2' : '1'].includes(stockStatus)), query)
  },
}
