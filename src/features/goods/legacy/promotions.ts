/*
 * Turns the promotions and coupon packages of goods into groups by kind. Each promotion is first
 * flattened into entries that carry its id, name, open time window and one rule. Those entries are
 * then merged across promotions, and the earliest end among the open windows is looked up. Coupons
 * take a simpler path, sorted by how their package is given.
 */
import dayjs from 'dayjs'
import { formatDate } from '@/core/values/dates'
import { Enum_PackageGiftType, Enum_ReducationType } from '../records'

interface Window {
  StartTime: string
  EndTime: string
}

interface Rule {
  SalesPromotionRuleFullPresents?: ({ PresentType: number } | null)[] | null
  SalesPromotionRuleSingleProducts?: object[] | null
}

export interface Promotion {
  Id: string
  PromotionName?: string
  SalesPromotionTimes?: Window[] | null
  SalesPromotionRules?: (Rule | null)[] | null
}

function entriesOf({ Id, PromotionName, SalesPromotionTimes, SalesPromotionRules }: Promotion, now: dayjs.Dayjs) {
  const rules = SalesPromotionRules ?? []
  // Both bounds count as open, and of several open windows the last listed wins: at 11:00,
  // 9:00–12:00 followed by 10:00–14:00 gives 14:00 as the end. With none open the rules are still
  // listed, but with an empty time.
  const SalesTime: Partial<Window> = SalesPromotionTimes?.filter(({ StartTime, EndTime }) => !now.isBefore(StartTime) && !now.isAfter(EndTime)).at(-1) ?? {}
  const entry = (SalesRule: object | null) => ({ Id, PromotionName, SalesTime, SalesRule })
  const presents = rules.flatMap(rule => rule?.SalesPromotionRuleFullPresents ?? [])
  const presentsBy = (type: number) => presents.filter(present => present?.PresentType === type).map(entry)
  return {
    end: SalesTime.EndTime,
    money: presentsBy(Enum_ReducationType.Money),
    amount: presentsBy(Enum_ReducationType.Amount),
    single: rules.flatMap(rule => rule?.SalesPromotionRuleSingleProducts ?? []).map(entry),
  }
}

/** The rules of promotions by their kind, and the running promotion that ends first; nothing where there are no rules. */
export function _analysisGoodsActivity(promotions?: readonly (Promotion | null)[] | null, now = dayjs()) {
  const all = (promotions ?? []).flatMap(promotion => (promotion ? entriesOf(promotion, now) : []))
  const grouped = {
    MoneyPresents: all.flatMap(one => one.money), AmountPresents: all.flatMap(one => one.amount), SingleProducts: all.flatMap(one => one.single),
  }
  if (!Object.values(grouped).flat().length) return undefined
  // Promotions without an open window have no end and drop out here, so they can't become
  // `FirstEnd`. The filter also makes a copy, which leaves the order of `all` alone.
  const [first] = all.filter(({ end }) => end).sort((a, b) => dayjs(a.end).diff(b.end))
  // Single-product rules come last and so take precedence, then amount, then money.
  const Activity = first && [...first.money, ...first.amount, ...first.single].at(-1)
  return { ...grouped, FirstEnd: Activity && { Id: Activity.Id, Activity, EndTime: formatDate(first.end) } }
}

export type Packages<Coupon> = readonly ({ PackageGiftType: number; OutPackageIssueCouponDtos?: { OutCouponIssueDto: Coupon | null }[] | null } | null)[]

export const _analysisGoodsCanUseCoupons = <Coupon>(packages: Packages<Coupon>) =>
  packages.flatMap(one => one?.OutPackageIssueCouponDtos ?? []).flatMap(({ OutCouponIssueDto }) => OutCouponIssueDto ?? [])

/** The coupons that can be fetched and those that are given; nothing where there are neither. */
export function _analysisGoodsCoupons<Coupon>(packages: Packages<Coupon>) {
  // Packages of the type `Purchase` fall into neither list, so goods with only those yield
  // undefined.
  const had = (way: number) => _analysisGoodsCanUseCoupons(packages.filter(one => one?.PackageGiftType === way))
  const [ReceiveCoupons, GiftCoupons] = [had(Enum_PackageGiftType.Receive), had(Enum_PackageGiftType.Gift)]
  return ReceiveCoupons.length || GiftCoupons.length ? { ReceiveCoupons, GiftCoupons } : undefined
}
