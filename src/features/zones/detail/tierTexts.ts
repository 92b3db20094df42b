/*
 * Words the tiers of a goods activity as Chinese phrases. One function words a single tier, and
 * the mapped list of those phrases feeds the joined text, the fold test and the shortened lines,
 * so a change of wording reaches all three.
 */
import { filled } from '@/core/values/filled'
import { present } from '@/core/values/present'
import { _truncature } from '@/core/values/shorten'
import { OWN_OFFER, type GoodsActivity, type Tier } from '../records'

const conditionWords: Record<number, string> = { 1: '满', 2: '每满', 3: '买' }
const FOLDS_FROM = 5

const getGiftContent = (gifts: Tier['Presents']) =>
  gifts?.length && `赠送${gifts.map(({ Amount, Type, Name }) => filled`${Amount}${Type === 1 || Type === 2 ? '盒' : '张'}${Name}`).join('、')}`

/**
 * ConditionType 2, Condition 3, DiscountType 2 and Discount 9 read "每满3盒总价打9折". A condition type
 * outside the table falls back to "每买".
 */
export const changeString = (conditionType: number | undefined, { Condition, ConditionValueType, DiscountType, Discount, Presents }: Tier) =>
  present<string | number>(
    filled`${conditionWords[conditionType ?? 0] ?? '每买'}${Condition}${ConditionValueType === 1 ? '元' : '盒'}`,
    DiscountType && Discount && (DiscountType === 1 ? '减' : '总价打'),
    Discount,
    DiscountType === 2 && '折',
    getGiftContent(Presents),
  ).join('')

export const tierTexts = ({ ConditionType, Configs }: GoodsActivity) => (Configs ?? []).map(tier => changeString(ConditionType, tier))

export const getGiftStrList = (activity: GoodsActivity) => tierTexts(activity).map(text => `${text}；`).join('')

export const isFolded = (activity: GoodsActivity) => tierTexts(activity).length >= FOLDS_FROM

/** As the detail has room for them. */
export function tierLines(activity: GoodsActivity) {
  const lines = tierTexts(activity).map(text => (activity.Type === OWN_OFFER ? _truncature(text, 20) : `指定商品${_truncature(text, 16)}`))
  // Five tiers become four lines: the first, the second, the dots and the fifth.
  return isFolded(activity) ? [...lines.slice(0, 2), '......', ...lines.slice(-1)] : lines
}
