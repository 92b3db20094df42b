/*
 * Serves the exclusive sales rights that tie a customer, a district and a variety together, and
 * takes applications to grant or release them. The reading routes start from the rights the user
 * may see, narrow them with `seen`, and use `each` to turn the rest into distinct customers, areas
 * or goods. Both submit routes end in `file`, which checks the whole region and files one request.
 * The older routes at the end give the same data for a single district.
 */
import { purchasesOf } from '../customers/purchases'
import { foundBy } from '../customers/search'
import { holdsWord, needTexts, textsOf } from '../fields'
import { need, ok, paged, Refusal, type Call, type Fields, type Routes } from '../service'
import { areaById, areas, areasIn, type Area } from '../stores/areas'
import { addressOf, customersOf, needCustomer } from '../stores/customers'
import { goodsById } from '../stores/goods'
import { grantableGoods, isHeld, regionalRights, rightsIn, rightsSeenBy, type RegionalRight } from '../stores/regionalRights'
import { fileRequest, varietyOf } from '../stores/requests'
import type { Salesman } from '../stores/salesmen'

const QUERY = '/query/commodity/exclusiveregionalsalescontrols'
const USECASE = '/usecase/commodity/exclusiveregionalsalescontrols'
/**
 * Route names are appended to this directly, some with a hyphen and some without, so `-commodity`
 * and `commodity-areas` are separate routes. Adding a separator here would change their addresses.
 */
const RIGHTS = `${QUERY}/exclusiveregionalsalescontrols`

/**
 * Gives the distinct values of one field. Several rights share a customer or an area, so counting
 * the rights themselves would make the totals too high.
 */
const each = (rights: RegionalRight[], key: keyof RegionalRight) => [...new Set(rights.map(right => right[key]))]
/**
 * Keeps the visible rights that match every given field. The keys of `wanted` must be named as in
 * `RegionalRight`, or nothing matches.
 */
const seen = (user: Salesman, wanted: Partial<RegionalRight>) =>
  rightsSeenBy(user).filter(right => Object.entries(wanted).every(([key, id]) => right[key as keyof RegionalRight] === id))
const isHis = (user: Salesman, customerId: string) => customersOf(user).some(({ id }) => id === customerId)

function needGoods(id: string) {
  const found = goodsById(id)
  if (!found) throw new Refusal('商品不存在')
  return found
}

/**
 * Only level 3 areas pass; a province or city is refused like an unknown id.
 */
function needDistrict(id: unknown): Area {
  const area = areaById(id)
  if (area?.level !== 3) throw new Refusal('区域不存在')
  return area
}

function varietyRow(commodityId: string) {
  const { name, specifications, logo } = needGoods(commodityId)
  return { commodityId, commodityName: name, specification: specifications, url: logo }
}

function customerRow(customerId: string) {
  const customer = needCustomer(customerId)
  return { customerId, customerName: customer.name, address: addressOf(customer) }
}

/**
 * `lastTime` may be missing, and is sent as null then.
 */
function buyerRow(id: string) {
  const { count, amount, lastTime } = purchasesOf(id)
  return { ...customerRow(id), orderNumber: count, total: amount, orderTime: lastTime ?? null }
}

const areaInfosOf = (rights: RegionalRight[]) =>
  each(rights, 'areaId').map(needDistrict).map(({ id, province, city, county }) => ({ areaId: id, province, city, county }))

/** Files an application, or with type 2 a release. Nothing changes before its last pass. */
function file({ body, user }: Call, areaIds: unknown[]) {
  const { remark, type } = need(body, 'remark', 'type')
  if (!areaIds.length) throw new Refusal('请选择专销区域')
  const region = {
    areas: areaIds.map(needDistrict).map(({ id, name }) => ({ id, name })),
    customerIds: needTexts(body, 'customerIds'),
    varieties: needTexts(body, 'commodityIds').map(needGoods).map(varietyOf),
  }
  // One customer who isn't the user's own refuses the whole application.
  if (!region.customerIds.every(id => isHis(user!, id))) throw new Refusal('只能为自己的客户提交申请')
  const isRelease = type === '2'
  // A release needs every right in the region to be held, while a grant is refused only if all are
  // held already. With three of four held, a grant may be filed but a release may not.
  if (rightsIn(region).every(isHeld) !== isRelease) throw new Refusal(isRelease ? '该专销权已不存在，请刷新后查看' : '所选客户在该区域已有这些品种的专销权')
  fileRequest(isRelease ? 'JCDJKX' : 'KTDJKX', user!, region, remark)
  return ok(true)
}

export const routes: Routes = {
  [`GET ${QUERY}/any`]: ({ user }) => ok(rightsSeenBy(user!).length > 0),
  [`GET ${RIGHTS}-commodity`]: ({ query, user }) => {
    const rows = each(rightsSeenBy(user!), 'goodsId').map(goodsId => {
      const rights = seen(user!, { goodsId })
      // The area is named only if there is just one; with several, `areaFullName` is null and the
      // areas route gives them all. `seen` can't be empty here, as the goods came from the same
      // visible rights.
      const [only, ...more] = each(rights, 'areaId')
      return { ...varietyRow(goodsId), total: each(rights, 'customerId').length, areaFullName: more.length ? null : needDistrict(only).fullName }
    })
    return paged(rows.filter(row => holdsWord(query.queryValue, row.commodityName)), query)
  },
  [`GET ${RIGHTS}-customer`]: ({ query, user }) => {
    // The total counts varieties, not rights: one variety held in two districts counts once.
    const rows = each(rightsSeenBy(user!), 'customerId').map(id => ({ ...customerRow(id), total: each(seen(user!, { customerId: id }), 'goodsId').length }))
    return paged(rows.filter(row => holdsWord(query.queryValue, row.customerName)), query)
  },

  [`GET ${RIGHTS}commodity-areas`]: ({ query, user }) => {
    const { commodityId } = need(query, 'commodityId')
    const rights = seen(user!, { goodsId: commodityId })
    return ok({ ...varietyRow(commodityId), total: each(rights, 'customerId').length, areaInfos: areaInfosOf(rights) })
  },
  [`GET ${RIGHTS}commodity-area-customers`]: ({ query, user }) => {
    const { commodityId, areaId } = need(query, 'commodityId', 'areaId', 'searchPostType')
    // Seeing a right and having its customer are separate tests, so each row says whether the
    // customer is the user's own.
    return ok(each(seen(user!, { goodsId: commodityId, areaId }), 'customerId').map(id => ({ ...buyerRow(id), isMyCustomer: isHis(user!, id) })))
  },
  [`GET ${RIGHTS}customer-areas`]: ({ query, user }) => {
    const { customerId } = need(query, 'customerId', 'searchPostType')
    const rights = seen(user!, { customerId })
    return ok({ ...customerRow(customerId), total: each(rights, 'goodsId').length, isMyCustomer: isHis(user!, customerId), areaInfos: areaInfosOf(rights) })
  },
  // The two query fields go straight into `seen`, which works because they carry the same names as
  // the fields of a right.
  [`GET ${RIGHTS}customer-area-commoditys`]: ({ query, user }) => ok(each(seen(user!, need(query, 'customerId', 'areaId')), 'goodsId').map(varietyRow)),

  [`GET ${RIGHTS}-selectcommodity`]: ({ query }) =>
    paged(grantableGoods().filter(({ name }) => holdsWord(query.queryValue, name)).map(one => ({ ...varietyRow(one.id), checked: one.isHeldByOther })), query),
  /** Where customers are added to a variety, those who hold it already are locked. */
  [`GET ${RIGHTS}-selectcustomer`]: ({ query, user }) => {
    // Asks for `commodityIds` if no `commodityId` is given, but only `commodityId` takes part in
    // the locking below.
    need(query, 'searchPostType', query.commodityId ? 'commodityId' : 'commodityIds')
    // Searches all rights rather than those the user sees, so a customer is locked whoever can see
    // the right. Holding any one of the given varieties is enough.
    const holders = each(regionalRights.current.filter(({ goodsId }) => textsOf(query.commodityId).includes(goodsId)), 'customerId')
    const found = foundBy(query.keyWords, customersOf(user!))
    const rows = found.map(({ id, contact, phone, isEnable }) => ({ ...customerRow(id), contacts: contact, phone, isEnable, checked: holders.includes(id) }))
    return paged(rows, query)
  },
  /** The cities of the customers' provinces. Their own districts start chosen. */
  [`POST ${QUERY}/exclusiveregionalarea-capsule`]: ({ body }) => {
    // Each customer's own district serves twice: its province picks the cities, and its id marks
    // the chosen district. Two customers in one province still give each city once, because the
    // areas are filtered rather than the customers.
    const homes = needTexts(body, 'customerIds').map(id => needCustomer(id).area)
    const cities = areas.filter(({ level, province }) => level === 2 && homes.some(home => home.province === province))
    return ok(cities.map(({ id, province, city }) => ({
      province, city, list: areasIn(id).map(area => ({ areaId: area.id, areaFullName: area.name, isSelected: homes.some(home => home.id === area.id) })),
    })))
  },
  [`POST ${USECASE}/submit`]: call => {
    need(call.body, 'searchPostType')
    // Missing areas become an empty list, which `file` refuses with its own message.
    return file(call, (((call.body as Fields).areas ?? []) as Fields[]).map(({ areaId }) => areaId))
  },

  // For the older screens, whose `controlId` names a district.
  [`GET ${QUERY}/exclusiveregionalarea`]: ({ user }) =>
    ok([...new Map(customersOf(user!).map(({ area }) => [area.id, { areaId: area.id, areaFullName: area.fullName }])).values()]),
  [`GET ${RIGHTS}commodity-customers`]: ({ query, user }) => {
    const { commodityId, controlId } = need(query, 'commodityId', 'controlId')
    // `checked` marks the customers who are not the user's own, the reverse of `isMyCustomer` in
    // the newer routes.
    const customers = each(seen(user!, { goodsId: commodityId, areaId: controlId }), 'customerId').map(id => ({ ...buyerRow(id), checked: !isHis(user!, id) }))
    return ok({ ...varietyRow(commodityId), total: customers.length, areaFullName: needDistrict(controlId).fullName, customers })
  },
  [`GET ${RIGHTS}customer-commoditys`]: ({ query, user }) => {
    const { customerId, controlId } = need(query, 'customerId', 'controlId')
    // There is one customer here, so `checked` is the same in every row.
    const commoditys = each(seen(user!, { customerId, areaId: controlId }), 'goodsId').map(id => ({ ...varietyRow(id), checked: !isHis(user!, customerId) }))
    return ok({ ...customerRow(customerId), total: commoditys.length, areaFullName: needDistrict(controlId).fullName, commoditys })
  },
  // Wraps the single district in a list, so that this route keeps the same rules as the newer
  // submit.
  [`POST ${USECASE}/exclusiveregionalsalescontrols-submit`]: call => file(call, [need(call.body, 'controlId').controlId]),
}
