/*
 * Decides what a goods card of a zone or activity shows. The goods' own countdown is weighed
 * against the activity's and the place of its clock, which come in through `CardTerms`.
 * `priceForm` picks the state from which `priceOf` makes the price that `zoneFace` puts on the
 * card, while `hasStepper` and `clockOf` are worked out apart from it.
 */
import { lang } from '@/core/texts'
import { filled } from '@/core/values/filled'
import { present } from '@/core/values/present'
import { _showProductTitle, shorten } from '@/core/values/shorten'
import { cardPrice, msUntil, retailText, type CardFace } from '@/features/goods/cards/cardFace'
import { marksOf, valuesOf } from '@/features/goods/legacy/faces'
import { canBeAdded } from '@/features/goods/legacy/records'
import { ClockPlace, Countdown, type Timing, type ZoneGoods } from '../records'

/** What a card knows of the zone or the activity that lists it. */
export interface CardTerms {
  /** All goods within the business scope have a price and a stepper. */
  isShowAdd?: boolean
  ActivityTags?: Timing['ActivityTags']
  activeCountdownType?: number | null
  activeShowGoodsTime?: number | null
  showGoodsTimeInGoods?: boolean
  IsOpenPreActivity?: boolean
  ConfigType?: number | null
}

export const HIDDEN_PRICE = '?.??'

const { none, toStart, toEnd } = Countdown
const { nowhere, cards, page } = ClockPlace

/**
 * Leaves `isShowAdd` and `showGoodsTimeInGoods` unset. A caller that wants the activity's clock on
 * the cards has to add the latter, or `clockOf` counts arrivals alone.
 */
export const cardTermsOf = ({ ActivityTags, countdownType, ShowGoodsTime, IsOpenPreActivity, ConfigType }: Timing): CardTerms =>
  ({ ActivityTags, ConfigType, activeCountdownType: countdownType, activeShowGoodsTime: ShowGoodsTime, IsOpenPreActivity: !!IsOpenPreActivity })

/** The activity runs for these goods; it doesn't, and they are offered all the same; or it is shown before its start. */
export function priceForm({ countdownType: own, IsOutBusinessScope, IsAdd }: ZoneGoods, terms: CardTerms) {
  const { activeCountdownType: active, activeShowGoodsTime: place } = terms
  // The first match wins, so goods whose activity runs aren't given the hidden price of 'early'.
  if (own === toEnd && !IsOutBusinessScope && (active === toEnd || place === nowhere || place === cards)) return 'running'
  // Goods without a countdown of their own run where the clock is on the page. Where there is no
  // clock, the activity must have no countdown either, and the goods must be open to adding.
  if (own === none && (place === page || (place === nowhere && active === none && IsAdd))) return 'running'
  if (terms.IsOpenPreActivity && (active === toStart || place === cards)) return 'early'
  return terms.isShowAdd ? 'offered' : undefined
}

function priceOf(goods: ZoneGoods, terms: CardTerms) {
  const { ActivityPrice, PriceLimit, Price } = goods
  const form = priceForm(goods, terms)
  if (!form) return undefined
  // The former price is passed on in either case below, even beside a hidden one.
  const former = goods.IsShowOriginalPrice ? PriceLimit : undefined
  // Only an activity price is hidden before the start; the limit below is shown as it is.
  if (ActivityPrice) return cardPrice(form === 'early' ? HIDDEN_PRICE : ActivityPrice, former, ['优惠价 ', ''])
  // `Price` counts only while running: with a limit of 0 and a `Price` of 4 the card reads 4 then,
  // and 0 otherwise.
  return cardPrice(PriceLimit || (form === 'running' && Price) || 0, former)
}

export function hasStepper(goods: ZoneGoods, terms: CardTerms): boolean {
  // Settles it before the checks below, so these goods keep their stepper even without stock.
  if (terms.isShowAdd) return !goods.IsOutBusinessScope
  if (!goods.IsPutaway || !goods.IsAdd || !canBeAdded(goods)) return false
  const [own, active, place] = [goods.countdownType, terms.activeCountdownType, terms.activeShowGoodsTime]
  if (place === page) return active === toEnd || own === none
  if (place === cards) return own === toEnd || own === none
  // A missing or unknown place gives no stepper.
  return place === nowhere && (!terms.IsOpenPreActivity || (own === none && active === none))
}

/** Until the goods arrive, or else until their activity begins or ends. */
export function clockOf(goods: ZoneGoods, terms: CardTerms, now = Date.now()): { time: number; themeType?: 'begin' | 'end' } | undefined {
  const { countdownType: own, TotalMilliseconds, answeredAt = now } = goods
  if (goods.IsOutBusinessScope) return undefined
  const arrival = msUntil(goods.EstimatedTime)
  // A coming arrival ends the matter: goods with stock get no clock at all then, not even that of
  // their activity.
  if (arrival) return goods.Stock ? undefined : { time: arrival }
  if (!terms.showGoodsTimeInGoods || (own !== toStart && own !== toEnd)) return undefined
  // `TotalMilliseconds` was right when the answer came, so the time since then is taken off. The
  // result falls below zero once the moment has passed.
  return { time: answeredAt + (TotalMilliseconds ?? 0) - now, themeType: own === toStart ? 'begin' : 'end' }
}

export function zoneFace(goods: ZoneGoods, terms: CardTerms): CardFace {
  const [expiry] = valuesOf(goods, '效期优于')
  const face = { picture: goods.Logo, facts: present(filled`规格:${goods.Specifications}`, expiry && `效期:效期优于${expiry}`), price: priceOf(goods, terms) }
  // The price, if there is one, stays on such a card, but marks and the retail line are left off.
  if (goods.IsOutBusinessScope) return { ...face, name: shorten(goods.SkuName, { over: 14, keep: 13, dots: '..' }), warning: lang.Goods.Disabled_OverStep }
  return {
    ...face,
    marks: marksOf(goods),
    markPictures: present(terms.ActivityTags?.[0]?.TagImage, goods.GoodsTags?.[0]?.Img),
    name: _showProductTitle(goods.SkuName, goods.OperationName),
    retail: retailText(goods.RetailPrice, goods.ActivityPrice || goods.PriceActivity || goods.PriceLimit || 0),
  }
}
