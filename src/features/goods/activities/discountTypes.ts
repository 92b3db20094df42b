import type { Tier } from './records'

/** The last digit of a discount type says what its thresholds count, and whether the benefit repeats for each. */
const bases: Record<number, { counted?: string; each?: string; unit: string }> = {
  1: { unit: '元' },
  2: { each: '每', unit: '元' },
  3: { unit: '盒' },
  4: { each: '每', unit: '盒' },
  5: { counted: '品种数量', unit: '种' },
  6: { counted: '品种数量', each: '每', unit: '种' },
}

/** The words around a threshold: "品种数量每满", 3, "种". */
export function headOf(discountType: number, { limitValue }: Tier): [before: string, limit: string, unit: string] {
  const { counted = '', each = '', unit = '元' } = (discountType > 10 && discountType < 50 && bases[discountType % 10]) || {}
  return [`${counted}${each}满`, String(limitValue ?? ''), unit]
}

/** A group discount either lowers the price or returns coupons and money … */
export const dropsPrice = (discountType?: number) => discountType === 51 || discountType === 53

/** … and counts either pieces or those who take part. */
export const countsOrders = (discountType?: number) => discountType !== 51 && discountType !== 52

/** "减免", 10, "元" or "打", 9.5, "折". */
export const reductionOf = ({ preferentialType, preferentialValue }: Tier): [before: string, value: string, unit: string] =>
  preferentialType === 1 ? ['减免', String(preferentialValue ?? ''), '元'] : ['打', String(preferentialValue ?? ''), '折']
