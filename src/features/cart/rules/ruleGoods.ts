import type { RuleGoods } from '../records'

/** It can be had but for a filing. */
export const isObtainable = ({ stock, isPutaway, isControl, isOuTBusiness }: RuleGoods) => !!stock && isPutaway && !isControl && !isOuTBusiness

/** Only these count, are taken and go to the settlement. Too small a stock is the server's to report. */
export const isEligible = (item: RuleGoods) => isObtainable(item) && !item.IsPurchaseRequired

/** Why a gift or an exchange good can't be had, if it can't. */
export function obstacleOf(item: RuleGoods, isExchange: boolean): string | undefined {
  const what = isExchange ? '换购品' : '赠品'
  const because = (reason: string) => `因${reason}不能享受此${what}`
  if (!item.isPutaway) return because(`${what}下架`)
  if (item.isControl) return because('专销')
  if (item.isOuTBusiness) return because('超出经营范围')
  if (item.stock < item.count) return isExchange ? '库存不足，无法换购' : '库存不足，无法赠送'
  return item.IsPurchaseRequired ? because('未申购备案') : undefined
}
