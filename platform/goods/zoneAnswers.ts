/*
 * Answers for goods sold in zones, mostly with capitalised field names. List rows and the detail
 * both start from common, so a change there reaches both, and each then adds its own price and
 * purchase fields. Clocks are worked out from the zone's start and end at the moment of the
 * request. Cart counts are those of the salesman who asks, not of a customer.
 */
import dayjs from 'dayjs'
import { cartOf } from '../stores/carts'
import { categoryPath } from '../stores/categories'
import { issues } from '../stores/coupons'
import type { Salesman } from '../stores/salesmen'
import { featuredZoneGoods, isSelling, type Zone, type ZoneGoods } from '../stores/zones'
import { TIME } from '../times'

const DAY_MS = 86_400_000

/** The older gateway counts the insurance classes from 0. */
const insuranceOf = ({ healthCareType }: ZoneGoods) => Math.log2(healthCareType)

/** 0 no clock, 1 to the start, 2 to the end, 3 ended. */
export function countdownOf({ beginsAt, endsAt, showGoodsTime }: Zone) {
  // Read once, so that the choice of case and the time left rest on the same instant.
  const now = Date.now()
  // The order of the tests matters: a zone that hasn't begun counts down to its start even if
  // showGoodsTime is 1, and an ended one is 3 regardless of it. Cases without a running clock take
  // now as their goal, which makes the time left 0. At the exact start or end the zone still
  // counts as running.
  const [countdownType, until] = now < beginsAt ? [1, beginsAt] : now > endsAt ? [3, now] : showGoodsTime === 1 ? [0, now] : [2, endsAt]
  // With 36 hours left, TotalMilliseconds is 129600000 and Days is 1, as only full days count. The
  // milliseconds are the whole span, not the rest after the days.
  return { countdownType, TotalMilliseconds: until - now, Days: Math.floor((until - now) / DAY_MS) }
}

export const timingOf = (zone: Zone) => ({
  ...countdownOf(zone),
  BeginTime: dayjs(zone.beginsAt).format(TIME),
  EndTime: dayjs(zone.endsAt).format(TIME),
  ShowGoodsTime: zone.showGoodsTime,
  IsOpenPreActivity: !!zone.isShownEarly,
  ActivityTags: [],
  ConfigType: 1,
})

/**
 * IsPutaway comes from the goods and IsAdd from its zone, so either can be false alone.
 * NewProductTime is counted from now and moves on with each request.
 */
const common = (one: ZoneGoods, user: Salesman) => ({
  Id: one.id,
  SourceGoodsSkuId: one.sourceId,
  Logo: one.logo,
  SkuName: one.name,
  Specifications: one.specifications,
  Unit: one.unit,
  PriceLimit: one.price,
  RetailPrice: one.retailPrice,
  IsShowOriginalPrice: true,
  IsPutaway: one.isPutaway,
  IsAdd: isSelling(one.zone),
  IsOutBusinessScope: !!one.isOutOfScope,
  Stock: one.stock,
  LimitPerOrder: one.maxNumber,
  EstimatedTime: one.estimatedTimeOfArrival ?? null,
  NewProductTime: one.isNewProduct ? dayjs().add(9, 'day').format(TIME) : null,
  GoodsTags: null,
  ShoppingCartCount: cartOf(user.id).get(one.id) ?? 0,
})

/**
 * Names differ from the detail's: here ActivityPrice and flat purchase numbers, there
 * PriceActivity and an OutPurchaseAgreementDto. The insurance value is a number here and a text
 * there; a healthCareType of 4 becomes 2.
 */
export const zoneRow = (one: ZoneGoods, user: Salesman) => ({
  ...common(one, user),
  ...countdownOf(one.zone),
  ActivityPrice: one.activityPrice,
  IsSoldOut: !one.stock,
  StepLengthNumber: one.stepNumber,
  PurchaseNumber: one.purchaseNumber,
  CommodityListProperties: [{ AttributeName: '医保类型', Value: insuranceOf(one) }, { AttributeName: '效期优于', Value: one.expiryDate }],
})

/**
 * Compares by identity, so a copy of the featured goods would get no coupons.
 */
export const couponIssuesOf = (one: ZoneGoods) => (one === featuredZoneGoods() ? [issues.oneGoods, issues.general] : [])

export function zoneDetail(one: ZoneGoods, user: Salesman) {
  // Shared by two entries of OutRotationPlotDtos, which differ in Id, SortNo and Type.
  const film = { IsVideo: true, ThumbnailsUrl: `${one.logo}?side=2`, ResourcesUrl: '/video/sample.webm' }
  // The order of these keys is what the client gets, and AttributeId is the place in it: 贮藏 is
  // '1', 效期优于 is '10'. A key put in between shifts the ids after it.
  const attributes = {
    贮藏: '密封，置阴凉干燥处。', 用法用量: '请按说明书使用，或遵医嘱。', 商品名称: one.name, 商品分类: categoryPath(one.categoryId).at(-1)?.name,
    产地: one.origin, 条形码: one.barCodes, 医保类型: String(insuranceOf(one)), 批准文号: one.approvalNumber, 生产厂家: one.manufacturerName, 效期优于: one.expiryDate,
  }
  // An empty list turns into null for CommodityCouponPackages below, not into a package without
  // coupons.
  const coupons = couponIssuesOf(one).map(({ id, name }) => ({ OutCouponIssueDto: { Id: id, Name: name } }))
  return {
    ...common(one, user),
    PriceActivity: one.activityPrice,
    IsAccord: !one.zone.unmetConditions,
    IsNotBuyOfControl: one.isHeldByOther,
    BusinessScope: '1',
    Tags: one.isSpecial ? ['特价'] : [],
    OutLabelDtos: one.isSpecial ? [{ Name: '专区特价' }] : null,
    OutPurchaseAgreementDto: { PurchaseNumber: one.purchaseNumber, StepLengthNumber: one.stepNumber, MaxNumber: 0 },
    MarketControlInfo: one === featuredZoneGoods() ? { IsOverControlTime: false, WillFreeControlDays: 12 } : null,
    SellingPoint: `${one.manufacturerName}出品，门店常备品种，效期新鲜，整件与拆零均可发货，活动期间下单优先配送，售完即止。批号与效期以随货同行单为准。`,
    MainBody: `<p><b>${one.name}</b>的包装以实物为准。</p><p><img src="${one.logo}?side=3"></p>`,
    OutRotationPlotDtos: [
      { Id: '1', SortNo: 1, ResourcesUrl: `${one.logo}?side=0` },
      { Id: '2', Type: 1, SortNo: 2, ...film },
      { Id: '3', Type: 2, SortNo: 3, ResourcesUrl: `${one.logo}?side=1` },
      { Id: '4', Type: 2, SortNo: 4, ...film },
    ],
    OutAttributeDtos: Object.entries(attributes).map(([AttributeName, AttributeValue], at) => ({ AttributeId: String(at + 1), AttributeName, AttributeValue })),
    CommodityCouponPackages: coupons.length ? [{ PackageGiftType: 1, OutPackageIssueCouponDtos: coupons }] : null,
  }
}

/** Among the catalogue's recommendations, where both spellings meet. */
export const zoneRecommendation = ({ id, sourceId, name, logo, specifications, unit, price, activityPrice, retailPrice, zone }: ZoneGoods) => ({
  id, name, logo, specifications, unit, price, retailPrice,
  priceLimit: activityPrice,
  activityInfo: { description: zone.name },
  Id: id,
  SourceGoodsSkuId: sourceId,
  RuleText: zone.unmetConditions,
})
