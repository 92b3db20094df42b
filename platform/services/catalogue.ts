/*
 * Answers the searches, category trees and brand lists from which goods are chosen. Most routes
 * come in pairs: the area lookup passes no customer, while the buying agent passes the buyer,
 * whose standing then decides the business scope. All of them start from onShelf, which separates
 * materials from medicines and can narrow to a category. Pages add the filters, the sorting and
 * the slicing; trees and brands are derived from the same shelf.
 */
import { isYes, textsOf } from '../fields'
import { goodsAnswer, isForMaterials } from '../goods/goodsAnswers'
import { legacyFail, legacyOk, need, ok, type Call, type Fields, type Routes } from '../service'
import { activityOf, priceOf } from '../stores/activities'
import { areaById, areaNamed, areasIn, liesIn } from '../stores/areas'
import { categories, categoryPath, materialCategories, type Category } from '../stores/categories'
import { customersOf, needCustomer } from '../stores/customers'
import { goods, MATERIAL, type Goods } from '../stores/goods'
import type { Salesman } from '../stores/salesmen'
import { standingOf } from '../stores/standing'

const ENOUGH_STOCK = 100

/** Where the demo accounts sell; whoever is not named has the first of 李晓梅's alone, and the offices have none. */
const sellsIn: Record<string, string[]> = { 李晓梅: ['西湖区', '滨江区'], 陈立新: ['杭州市', '宁波市'], 吴敏: [], 郑海涛: [] }
/**
 * The ?? keeps an empty list as it is, so the offices get no area, while a name missing from the
 * table gets 西湖区.
 */
const currentAreas = ({ name }: Salesman) => (sellsIn[name] ?? ['西湖区']).map(areaNamed)

/** In 滨江区 the categories have two levels. */
const treeFor = (areaId: unknown) =>
  areaById(areaId)?.name === '滨江区' ? categories.map(first => ({ ...first, children: first.children.map(second => ({ ...second, children: [] })) })) : categories

/**
 * Goods belong to a category if it lies anywhere on their path, so a first-level category also
 * finds the goods of its descendants.
 */
const onShelf = (query: Fields, categoryId?: unknown) =>
  goods.current.filter(one =>
    (one.commodityType === MATERIAL) === isForMaterials(query) && (!categoryId || categoryPath(one.categoryId).some(({ id }) => id === categoryId)),
  )

const isInScope = (one: Goods, customerId?: string) => !standingOf(one, customerId).isOutBusinessScope

/**
 * The fields are joined with spaces into one text, and a missing one leaves a gap. The keyword
 * must occur in it as one piece, with the same case.
 */
const searchedText = ({ name, manufacturerName, barCodes, categoryId }: Goods) =>
  [name, manufacturerName, barCodes, categoryPath(categoryId).at(-1)?.name].join(' ')

/**
 * A filter that is absent lets everything pass, and an empty keyword is contained in any text.
 * HealthCareTypes is a set of bits of which one in common is enough: 3 finds goods with 1 or 2,
 * but not those with 4.
 */
function matching(query: Fields, customerId?: string) {
  const [brands, types] = [textsOf(query.BrandIds), textsOf(query.commodityType)]
  const policies = (['isMedicalOverallPlanning', 'isMedicalBaseDrug', 'isMedicalGather'] as const).filter(policy => isYes(query[policy]))
  return onShelf(query, query.OperationalClassifyId).filter(one =>
    searchedText(one).includes(String(query.Keywords ?? '').trim()) &&
    (!brands.length || brands.includes(one.brandId)) &&
    (!types.length || types.includes(String(one.commodityType))) &&
    (!query.HealthCareTypes || Number(query.HealthCareTypes) & one.healthCareType) &&
    policies.every(policy => one[policy]) &&
    (!isYes(query.InventoryIsEnough) || one.stock >= ENOUGH_STOCK) &&
    (!isYes(query.IsPromotion) || activityOf(one)) &&
    (!isYes(query.IsNewProduct) || one.isNewProduct) &&
    (!isYes(query.IsInBusinessScope) || isInScope(one, customerId)),
  )
}

const sortKeys: Record<number, (one: Goods) => number> = { 1: priceOf, 2: one => one.salesVolume }

function page({ query }: Call, customerId?: string) {
  // An unknown sort field gives equal keys, and as sorting is stable the goods then keep their
  // shelf order.
  const key = sortKeys[Number(query.SortField)] ?? (() => 0)
  // Sorting in place does no harm to the shared list, because matching returns a new array. Any
  // OrderBy other than zero means descending.
  const sorted = matching(query, customerId).sort((a, b) => (key(a) - key(b)) * (Number(query.OrderBy) ? -1 : 1))
  const from = Number(query.Offset ?? 0)
  const datas = sorted.slice(from, from + Number(query.Size ?? 10)).map(one => goodsAnswer(one, customerId))
  // The offset is where the next page starts. With 23 matches, Offset 10 and Size 10 give offset
  // 20 and more to come; Offset 20 gives 3 goods, offset 23 and no more.
  return ok({ datas, offset: from + datas.length, hasNext: from + datas.length < sorted.length })
}

/**
 * The count of a node includes the goods below it, so the counts of children are not to be added
 * to it. Goods outside the buyer's scope are left out of the count, though not out of the choice
 * of icon.
 */
function tree({ query }: Call, withCounts: boolean, customerId?: string) {
  const node = ({ id, name, children }: Category): object => ({
    id,
    name,
    children: children.map(node),
    commodityCount: withCounts ? onShelf(query, id).filter(one => isInScope(one, customerId)).length : undefined,
  })
  const firsts = isForMaterials(query) ? materialCategories : treeFor(query.AreaId)
  return ok(firsts.map(first => ({ ...node(first), iconUrl: onShelf(query, first.id)[0]?.logo ?? '' })))
}

function brands({ query }: Call, customerId?: string) {
  const sold = onShelf(query, query.operationalClassifyId).filter(one => isInScope(one, customerId))
  // The map keeps one entry for each brand id, at the place where the brand first appeared.
  return ok([...new Map(sold.map(({ brandId, brandName }) => [brandId, { id: brandId, brandName }])).values()])
}

/**
 * Materials are bought for the salesman himself; otherwise the customer must be given and must
 * exist.
 */
const buyer = ({ query, user }: Call) => (isForMaterials(query) ? user!.userId : needCustomer(need(query, 'CustomerId').CustomerId).id)

/** Finding goods, for an area on a customer's behalf, or among the salesman's own materials. */
export const routes: Routes = {
  'GET /query/commodity/tabulation/area-lookup/lazy-loading/infos': call => page(call),
  'GET /query/commodity/tabulation/buying-agent/lazy-loading/infos': call => page(call, buyer(call)),

  'GET /query/commodity/operation-classify/area-lookup/by-tree/all': call => tree(call, false),
  'GET /query/commodity/operation-classify/buying-agent/by-tree/all': call => tree(call, false, buyer(call)),
  'GET /query/commodity/operation-classify/area-lookup/with-commodity-count/by-tree/all': call => tree(call, true),
  'GET /query/commodity/operation-classify/buying-agent/with-commodity-count/by-tree/all': call => tree(call, true, buyer(call)),

  'GET /query/commodity/commodity-search-condition/area-lookup/brand': call => brands(call),
  'GET /query/commodity/commodity-search-condition/buying-agent/brand': call => brands(call, call.query.customerId as string | undefined),

  'GET /query/commodity/commodity-search-condition/current-areas-list': ({ user }) => ok(currentAreas(user!).map(({ id, fullName }) => ({ id, fullName }))),

  'GET /query/person/salesman/customer-areas': ({ query, user }) => {
    // A salesman serves his own areas and those where his customers are, even if these lie
    // elsewhere.
    const served = [...currentAreas(user!), ...customersOf(user!).map(({ area }) => area)]
    // An area is listed if something served lies in it, and isHasChildren repeats this test one
    // level down.
    const servedIn = (parentId: unknown) => areasIn(parentId).filter(({ id }) => served.some(area => liesIn(area.id, id)))
    return ok(servedIn(need(query, 'parentId').parentId).map(({ id, name }) => ({ id, areaName: name, isHasChildren: servedIn(id).length > 0 })))
  },

  'GET /api_goods/EmployeeGoodsSku/newCollectDescribe': () => legacyOk('客户需要而平台还没有的品种，请在这里告诉我们。平台上架后，会第一时间通知您。'),

  'PUT /api_goods/EmployeeGoodsSku/addNewCollection': ({ body }) => {
    const { Name } = need(body, 'Name', 'Specification', 'SupplyPrice', 'MonthlySales', 'CommitBodyType')
    // The name must match exactly to count as present.
    return goods.current.some(({ name }) => name === Name) ? legacyFail('平台已有该商品') : legacyOk(true)
  },
}
