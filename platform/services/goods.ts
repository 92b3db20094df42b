/*
 * Answers for single goods: the detail page, its introduction, recommendations, labels, activities
 * and arrival notices. askedGoods resolves a required commodityId and refuses unknown goods,
 * whereas rowsOf and the label request skip them, because one bad id should not spoil a batch.
 * customerOf decides for whom goodsAnswer is worked out. Stores are only read here, except for
 * arrivalNotices, which the subscription request switches.
 */
import { activityRow, areaActivity, progressOf, withActivitySummary } from '../goods/activityAnswers'
import { arrivalNotices, goodsAnswer, isForMaterials } from '../goods/goodsAnswers'
import { zoneRecommendation } from '../goods/zoneAnswers'
import { need, ok, Refusal, type Call, type Routes } from '../service'
import { activities, activityOf } from '../stores/activities'
import { categoryPath } from '../stores/categories'
import { goods, goodsById, MATERIAL, type Goods } from '../stores/goods'
import { featuredZoneGoods } from '../stores/zones'

/**
 * Upper limit of goods from the same category; the zone entry added further down is not counted in
 * it.
 */
const RECOMMENDED = 3

function askedGoods(fields: unknown) {
  const found = goodsById(need(fields, 'commodityId').commodityId)
  if (!found) throw new Refusal('商品不存在')
  return found
}

/**
 * For materials the user himself takes the customer's place. Otherwise customerId comes from the
 * query and may be undefined.
 */
const customerOf = ({ query, user }: Call) => (isForMaterials(query) ? user!.userId : (query.customerId as string | undefined))

/**
 * Gives one row for each activity that includes the goods, and no rows for unknown goods.
 */
function rowsOf(id: string) {
  const one = goodsById(id)
  return one ? activities.current.filter(({ commodityIds }) => commodityIds.includes(id)).map(activity => activityRow(one, activity)) : []
}

/**
 * Rows are flattened into one list, so they do not line up with the requested goods: one in two
 * activities gives two rows, one in none gives nothing.
 */
function activityRows({ body }: Call) {
  need(body, 'commodities')
  return ok((body as { commodities: { commodityId: string }[] }).commodities.flatMap(({ commodityId }) => rowsOf(commodityId)))
}

/**
 * Three pictures take sort 0 to 2. A new product that is not a material gets a fourth entry of
 * type 2 with sort 3.
 */
const previewOf = ({ logo, isNewProduct, commodityType }: Goods) => [
  ...[0, 1, 2].map(sort => ({ type: 1, icon: `${logo}?side=${sort}`, sort })),
  ...(isNewProduct && commodityType !== MATERIAL ? [{ type: 2, icon: '1', sort: 3 }] : []),
]

/**
 * The intended order is in sort, not in the array position: 用法用量 stands second but carries 1.
 */
const introductionOf = ({ commodityType }: Goods) => commodityType === MATERIAL ? [{ propertyName: '存放', propertyValue: '避光防潮。\n请勿重压。', sort: 1 }] : [
  { propertyName: '贮藏', propertyValue: '密封，置阴凉干燥处。', sort: 2 },
  { propertyName: '用法用量', propertyValue: '请按说明书使用，或遵医嘱。\n儿童须在<b>成人监护</b>下使用。', sort: 1 },
]

/** One goods: its detail, its labels and its activity. */
export const routes: Routes = {
  'GET /query/commodity/commodity-detail': call => {
    const one = askedGoods(call.query)
    const activity = activityOf(one)
    // The last element is taken as the goods' own category and the one before it as the parent.
    // With a path of one element parentName is undefined.
    const path = categoryPath(one.categoryId).map(({ name }) => ({ name }))
    return ok({
      commodityInfomation: {
        ...goodsAnswer(one, customerOf(call)),
        operationalClassifyParents: path,
        operationalClassifyName: { name: path.at(-1)?.name, parentName: path.at(-2)?.name },
      },
      commodityPreview: previewOf(one),
      commodityIntroduction: introductionOf(one),
      priceLadder: one.priceLadder,
      activitySchedules: activity ? [{ activityId: activity.id, soldStatistics: activity.sold, jhsSchedule: progressOf(activity) }] : [],
    })
  },

  'GET /query/commodity/commodity-detail-information': ({ query }) => {
    const { name, manufacturerName, logo } = askedGoods(query)
    return ok(`<p><b>${name}</b>由${manufacturerName}生产，包装以实物为准。</p><p><img src="${logo}?side=3"></p>`)
  },

  'GET /query/commodity/recommend-commodities': call => {
    const one = askedGoods(call.query)
    // Recommendations share the category, are on sale and valid, and exclude the goods itself by
    // object identity.
    const beside = goods.current.filter(other => other !== one && other.categoryId === one.categoryId && other.isPutaway && other.isValid)
    const related = beside.slice(0, RECOMMENDED).map(other => ({ ...goodsAnswer(other, customerOf(call)), ...withActivitySummary(other) }))
    // For goods other than materials one zone recommendation is appended, so the answer holds at
    // most four entries, three goods and the zone.
    return ok(one.commodityType === MATERIAL ? related : [...related, zoneRecommendation(featuredZoneGoods())])
  },

  'POST /query/commodity/label/querycommoditylabelbyids': ({ body }) => {
    // Allows a missing body, a single id or a list; flat brings all three to a plain list.
    const ids = [(body as { ids?: string[] } | undefined)?.ids ?? []].flat()
    return ok(ids.flatMap(id => goodsById(id) ?? []).map(({ id, otcFlag, isConsistentPraise }) => ({ commodityId: id, otcFlag, isConsistentPraise })))
  },

  'GET /query/activity/salesman-area-activity-infos': () => ok(activities.current.map(areaActivity)),
  'POST /query/commodity/area-lookup/commodity-activity': activityRows,
  'POST /query/commodity/buying-agent/commodity-activity': activityRows,

  'POST /query/order/customer-shoppingcart/query-activity': ({ body }) => {
    const { id, stock } = askedGoods(body)
    const activityInfos = rowsOf(id)
    // The first row supplies the activity ids. Without an activity the empty object leaves both
    // undefined instead of failing.
    const { activityId, subActivityId } = activityInfos[0] ?? {}
    return ok({ activityInfos, activityId, subActivityId, commodityStock: stock, allCommodityStock: stock })
  },

  'POST /usecase/commodity/subscribe/subscribe-or-cancel': ({ query }) => {
    const { id } = need(query, 'id')
    // Works as a switch: delete returns false when the id was absent, and only then is it added.
    // The answer is the new state, so a first call gives true and a second gives false.
    if (!arrivalNotices.current.delete(id)) arrivalNotices.current.add(id)
    return ok(arrivalNotices.current.has(id))
  },
}
