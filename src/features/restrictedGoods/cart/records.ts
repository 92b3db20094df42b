import type { CartLine, TaggedGoods } from '@/features/cart/records'
import type { Goods, IntentionCaps } from '@/features/goods/records'

/** A special preparation that the customer may order. Name and picture come under either of two names. */
export interface SpecialDrugGoods extends Goods, TaggedGoods, IntentionCaps, Pick<CartLine, 'marketControlInfo'> {
  commodityName?: string
  icon?: string
}
