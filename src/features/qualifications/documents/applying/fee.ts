import { add, formatPriceText, mul } from '@/core/values/money'
import type { Fees } from '../records'

/** What paper documents of so many varieties cost. No postage is named where there is none. */
export function feeOf({ varietyAmount, logisticsAmount }: Fees, varieties: number) {
  const forVarieties = mul(varietyAmount, varieties)
  return {
    total: formatPriceText(add(forVarieties, logisticsAmount, 2)),
    varieties: formatPriceText(forVarieties),
    postage: Number(logisticsAmount) ? formatPriceText(logisticsAmount) : undefined,
  }
}
