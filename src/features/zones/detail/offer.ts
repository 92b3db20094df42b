/*
 * Works out what the detail page of zone goods says about buying them: price, stock, banner,
 * exclusive right and main button. The parts are derived from the goods, and price and button also
 * from `Clocks`, which joins the zone's state to the goods' own countdown. Those two need the same
 * clocks to fit together.
 */
import { lang } from '@/core/texts'
import { filled } from '@/core/values/filled'
import type { StockLine } from '@/features/goods/buying/sheetTerms'
import { untilLoss, untilRelease } from '@/features/goods/cards/release'
import { getProductLabType } from '@/features/goods/legacy/faces'
import { HIDDEN_PRICE } from '../cards/face'
import { Countdown, type DetailParams, type ZoneGoodsDetail } from '../records'

/** How the zone stood, and what the goods' own activity counts down to. */
export type Clocks = Pick<DetailParams, 'IsOpenPreActivity' | 'activeIsBegin' | 'countdownType'> & { ownCountdownType?: number }

const PLENTY = 1_000
const URGENT_DAYS = 15

export function shownPrice({ PriceActivity, PriceLimit, IsAdd }: ZoneGoodsDetail, clocks: Clocks) {
  // Goods that can't be added count as still to come, even with no countdown at all.
  const isToCome = clocks.ownCountdownType === Countdown.toStart || clocks.countdownType === Countdown.toStart || !IsAdd
  // Only the activity price is ever hidden: where it is 0, the limit shows even before the start.
  return PriceActivity && clocks.IsOpenPreActivity && !clocks.activeIsBegin && isToCome ? HIDDEN_PRICE : PriceActivity || PriceLimit || 0
}

export function stockText({ Stock = 0, Unit }: ZoneGoodsDetail): StockLine {
  // From 1000 on the number itself is no longer told; 999 still reads "仅剩999盒".
  if (Stock >= PLENTY) return { text: lang.Goods.Sotck, isLow: false }
  return { text: Stock > 0 ? filled`仅剩${Stock}${Unit}` : lang.Goods.SotckNone, isLow: true }
}

/** The band under the pictures, for goods that can't be had. */
export const stockBanner = ({ Stock, IsOutBusinessScope, EstimatedTime }: ZoneGoodsDetail) =>
  Stock ? { text: IsOutBusinessScope ? lang.Goods.Disabled_OverStep : undefined } : { text: lang.Goods.Disabled_Undercarriage, arrivesAt: EstimatedTime }

export function controlLine({ MarketControlInfo: control }: ZoneGoodsDetail) {
  if (!control) return undefined
  const [untilFree, untilLost] = [control.WillFreeControlDays ?? 0, control.WillLoseControlDays]
  // Before the release the line shows at any number of days, and 15 or fewer make it urgent.
  if (!control.IsOverControlTime) return untilRelease(untilFree, untilFree <= URGENT_DAYS)
  // After it, only 1 to 15 days give a line; 0 or a missing number gives none.
  return untilLost && untilLost <= URGENT_DAYS ? untilLoss(untilLost, '：') : undefined
}

export interface BarButton {
  text: string
  does?: 'consummate' | 'subscribe' | 'add'
  /** The goods aren't sold to him at all. */
  isClosed?: boolean
}

/**
 * The order of the checks is their precedence: the first obstacle names the button, and "add" is
 * reached only when none is left.
 */
export function barButton(goods: ZoneGoodsDetail, clocks: Clocks, isSubscribed: boolean): BarButton {
  if (!goods.IsPutaway) return { text: '已下架', isClosed: true }
  // Nobody here may see other prices than special ones.
  if (!getProductLabType(goods).length) return { text: '无法购买', isClosed: true }
  if (goods.IsOutBusinessScope) return { text: `${lang.Goods.Disabled_OverStep}，去完善`, does: 'consummate' }
  // A missing stock passes as unlimited here, so only a known 0 or less offers the notice of
  // arrival.
  if ((goods.Stock ?? Infinity) <= 0) return { text: isSubscribed ? '已订阅' : '到货通知', does: 'subscribe' }
  // `activeIsBegin` plays no part here, unlike in `shownPrice`, so the button may still wait under
  // a price already shown.
  const isZoneToCome = clocks.IsOpenPreActivity && clocks.countdownType === Countdown.toStart
  if (clocks.ownCountdownType === Countdown.toStart || !goods.IsAdd || isZoneToCome) return { text: '即将开始' }
  return { text: lang.Goods.Operation_AddCart, does: 'add' }
}
