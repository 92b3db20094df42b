/*
 * Answers the older gateway's calls about activity zones, promotions, their goods and coupons.
 * Most routes are built by `about`, which reads an id from a named field, finds the record and
 * hands it on with the call, or replies that it is missing. Goods lists are filtered, then sorted,
 * then cut by `pageOf`, which shapes the rows for the user. The zones are shared state, and
 * `zone-start` changes one in place.
 */
import Big from 'big.js'
import { holdsWord, isAmong, isYes } from '../fields'
import { countdownOf, couponIssuesOf, timingOf, zoneDetail, zoneRow } from '../goods/zoneAnswers'
import { legacyFail, legacyOk, need, ok, type Call, type Fields, type Handler, type Reply, type Routes } from '../service'
import { categoryPath } from '../stores/categories'
import { stockOf, stockRow, type StockEntry } from '../stores/coupons'
import { promotions, zoneGoodsById, zones, type ZoneGoods } from '../stores/zones'

const PROMOTION = '/api_promotions/SalesPromotion'

/** A route about one record, which the named field of its body or query finds. */
const about = <T>(find: (id: string) => T | undefined, missing: string) => (field: string, answer: (found: T, call: Call) => Reply): Handler => call => {
  // The query is looked at only when the call has no body, so a POST must carry the id in its
  // body.
  const found = find(need(call.body ?? call.query, field)[field]!)
  return found ? answer(found, call) : legacyFail(missing)
}
const ofZone = about(id => zones.current.find(zone => zone.id === id), '专区不存在')
/**
 * Each known promotion leads to the first zone. The handlers therefore receive a zone, and must
 * look up the promotion again for anything of its own.
 */
const ofPromotion = about(id => promotions.some(({ Id }) => Id === id) ? zones.current[0] : undefined, '活动不存在')
const ofGoods = about(zoneGoodsById, '商品不存在')

/** 1 ascending, 2 descending. */
const by = (field: 'activityPrice' | 'salesVolume', order: unknown) => (a: ZoneGoods, b: ZoneGoods) =>
  (a[field] - b[field]) * ([0, 1, -1][Number(order)] ?? 0)

/**
 * Pages count from 1: page 2 of 20 takes places 20 to 39. The total is that of all goods found,
 * not of the page.
 */
function pageOf(found: ZoneGoods[], { body, user }: Call) {
  const { PageNo, PageSize } = need(body, 'PageNo', 'PageSize')
  return legacyOk(found.slice((Number(PageNo) - 1) * Number(PageSize), Number(PageNo) * Number(PageSize)).map(one => zoneRow(one, user!)), found.length)
}

/**
 * Builds two levels: the call at depth 0 calls itself once for each class, and depth 1 ends with a
 * null `Child`. Goods without a second-level category still count in their parent but appear in no
 * child.
 */
function classesOf(sold: ZoneGoods[], depth = 0): object[] {
  const classOf = (one: ZoneGoods) => categoryPath(one.categoryId)[depth]
  // The map keeps one entry for each category id, in the order the goods first name them; the
  // empty array drops goods with no category at this depth.
  return [...new Map(sold.flatMap(one => classOf(one) ?? []).map(({ id, name }) => [id, name]))].map(([Id, ClassifyName]) => {
    const own = sold.filter(one => classOf(one)?.id === Id)
    return { Id, ClassifyName, GoodsCount: own.length, Child: depth ? null : classesOf(own, 1) }
  })
}

function couponAnswer(entry: StockEntry) {
  // Fields that go out renamed or nested are picked out here; whatever is left in `own` passes
  // through unchanged.
  const { deductionType, deductionValue, lowestAmount, goods, failureDays, validityStartTime, validityEndTime, isReceive, ...own } = stockRow(entry)
  // For deduction type 2 the value is divided by ten, so 85 goes out as 8.5; other types keep
  // theirs.
  const OutCouponIssueDto = {
    OutCouponLimitGoodsDtos: goods.map(({ goodsName }) => ({ GoodsName: goodsName })),
    OutCouponUseRequireDto: { LowestAmount: lowestAmount },
    FailureDays: failureDays,
    DeductionMode: deductionType,
    DeductionLimit: deductionType === 2 ? new Big(deductionValue).div(10).toNumber() : deductionValue,
  }
  return {
    ...own, OutCouponDto: { IsReceive: isReceive, IsUse: false, ValidityBeginTime: validityStartTime, ValidityEndTime: validityEndTime, OutCouponIssueDto },
  }
}

/** Activity zones, their promotions and their goods, at the older gateway. */
export const routes: Routes = {
  [`POST ${PROMOTION}/GetCustomerActivitySpecialZoneDto`]: ofZone('Id', zone => legacyOk({
    ...timingOf(zone),
    Name: zone.name,
    IsAccord: !zone.unmetConditions,
    RuleText: zone.unmetConditions ?? '',
    ConditionRelation: '且',
    ActivityImages: [...(zone.banners ?? []).map(Url => ({ Type: 1, Url })), { Type: 2, Url: '/banners/training.svg' }],
  })),
  [`POST ${PROMOTION}/ActivityIsPwd`]: ofZone('Id', zone => legacyOk(!!zone.password)),
  [`POST ${PROMOTION}/ActivityVerificationPwd`]: ofZone('Id', (zone, { body }) => legacyOk((body as Fields).CommandCode === zone.password)),
  [`POST ${PROMOTION}/GetActivityGoodsOperatingClassify`]: ofZone('Id', zone => legacyOk(classesOf(zone.goods))),
  [`POST ${PROMOTION}/GetCustomerActivitySpecialZoneGoods`]: ofZone('Id', (zone, call) => {
    const { SeachKey, GoodsClassifyId, IsPirceSort, IsDefalutSort } = call.body as Fields
    // Matches at any level of the path, so a parent class also finds the goods of its children.
    // Without a class id all goods match.
    const isInClass = ({ categoryId }: ZoneGoods) => !GoodsClassifyId || categoryPath(categoryId).some(({ id }) => id === GoodsClassifyId)
    const found = zone.goods.filter(one => holdsWord(SeachKey, one.name) && isInClass(one))
    // Sorting is stable, so the last sort decides: price comes first and sales volume only breaks
    // ties. Without a price order the second sort changes nothing. `filter` made a new array, so
    // the zone's own order stays as it was.
    return pageOf(found.sort(by('salesVolume', isYes(IsDefalutSort) ? 2 : 0)).sort(by('activityPrice', IsPirceSort)), call)
  }),

  [`GET ${PROMOTION}/GetActivityInfoByActivityId`]: ofPromotion('activityId', (zone, { query }) => {
    const timing = timingOf(zone)
    const Type = promotions.find(({ Id }) => Id === query.activityId)?.Type
    // Sixteen characters of a `YYYY-MM-DD HH:mm:ss` time end at the minutes.
    return legacyOk({ ...timing, Type, CountDownBeginTime: timing.BeginTime.slice(0, 16), CountDownEndTime: timing.EndTime.slice(0, 16) })
  }),
  [`GET ${PROMOTION}/GetActivityGoodsBrandById`]: ofPromotion('acitivityId', zone =>
    legacyOk([...new Map(zone.goods.map(({ brandId, brandName }) => [brandId, { Id: brandId, Name: brandName }])).values()])),
  [`POST ${PROMOTION}/GetCustomerActivityGoodsList`]: ofPromotion('Id', (zone, call) => {
    const { GoodsName, BrandIds, IsPirceSort, SalesVolumeSort } = call.body as Fields
    const found = zone.goods.filter(one => holdsWord(GoodsName, one.name) && isAmong(BrandIds, one.brandId))
    // The other way round from the zone list: here sales volume decides and price breaks ties.
    return pageOf(found.sort(by('activityPrice', IsPirceSort)).sort(by('salesVolume', SalesVolumeSort)), call)
  }),

  'GET /api_goods/GoodsSku/GetActivityGoodsSkuDetail': ofGoods('id', (one, { user }) => legacyOk(zoneDetail(one, user!))),
  'GET /api_goods/GoodsLive/JudgeByGoodsId': ofGoods('activityGoodsId', ({ zone }) =>
    legacyOk({ Type: zone.unmetConditions ? 4 : 1, RuleText: zone.unmetConditions ?? null })),
  'GET /api_goods/GoodsSku/GetGoodsActivity': ofGoods('GoodsSkuId', ({ zone }) =>
    legacyOk({ Countdown: countdownOf(zone), GoodsActivities: zone === zones.current[0] ? promotions : null })),
  'GET /api_coupon/Coupon/GetCoupons': ofGoods('goodsId', (one, { user }) =>
    legacyOk(couponIssuesOf(one).flatMap(issue => stockOf(user!).find(entry => entry.issue === issue) ?? []).map(couponAnswer))),
  'GET /api_basedata/Aliplay/GetPlayauth': ({ query }) => legacyOk({ PlayAuthToken: `play-${need(query, 'vid').vid}` }),

  /** For whoever tries the app: lets a zone begin in so many milliseconds. */
  'POST /__platform/zone-start': ofZone('id', (zone, { body }) => {
    // An `inMs` of 5000 starts the zone in five seconds; a negative one puts its beginning in the
    // past.
    zone.beginsAt = Date.now() + Number((body as Fields).inMs)
    return ok()
  }),
}
