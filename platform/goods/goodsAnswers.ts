import { records } from '../records'
import type { Fields } from '../service'
import { activityOf } from '../stores/activities'
import { capsOf } from '../stores/caps'
import { cartKind, cartOf } from '../stores/carts'
import { MATERIAL, type Goods } from '../stores/goods'
import { standingOf } from '../stores/standing'
import { progressOf } from './activityAnswers'

/** The goods whose arrival is to be announced. */
export const arrivalNotices = records(() => new Set<string>())

/** A request of the salesman's own shop names no buyer: it is he. */
export const isForMaterials = ({ businessType }: Fields) => Number(businessType) === cartKind.material

/** Goods as lists and the detail tell of them. Their labels and their activity are asked for apart. */
export function goodsAnswer(goods: Goods, customerId?: string) {
  const { caps, businessScope, ...fields } = goods
  const activity = activityOf(goods)
  const cart = customerId ? cartOf(customerId, goods.commodityType === MATERIAL ? cartKind.material : cartKind.customer) : undefined
  return {
    ...fields,
    otcFlag: undefined,
    isConsistentPraise: undefined,
    ...(caps && capsOf(goods, customerId)),
    ...standingOf(goods, customerId),
    businessScope: businessScope ? [businessScope] : [],
    buyCount: cart?.get(goods.id) ?? 0,
    arrivalNotice: arrivalNotices.current.has(goods.id),
    activityInfo: activity ? { id: activity.id, currentActivityId: activity.id } : null,
    jhsSchedule: activity ? progressOf(activity) : null,
    soldStatistics: activity?.sold ?? null,
  }
}
