import dayjs from 'dayjs'
import { TIME } from '../times'
import { BUFFER_DAYS, groupOf, holdingOf, rightOf, WARNING_DAYS } from './controlGroups'
import { customerById } from './customers'
import { filingOf, FilingStatus } from './filings'
import type { BusinessScope, Goods } from './goods'

/** A licence names medical devices with their class. Materials need no licence. */
function isLicensed(customerId: string, scope?: BusinessScope) {
  return !scope || (customerById(customerId)?.scopes.some(licensed => licensed.endsWith(scope)) ?? true)
}

/** His right to the goods in his control group. */
function controlOf(goods: Goods, customerId: string) {
  const group = groupOf(customerId)
  const holding = group && holdingOf(group, goods.id)
  const right = holding && rightOf(group, holding, customerId)
  if (!right) return undefined
  const release = dayjs(right.releaseOn).endOf('day')
  return { isControl: true, releaseTime: release.format(TIME), loseTime: release.add(BUFFER_DAYS, 'day').format(TIME), expirationDays: WARNING_DAYS }
}

/** How goods stand for a customer; without one, for whoever browses an area. */
export const standingOf = (goods: Goods, customerId?: string) => ({
  isSoldOut: goods.stock <= 0,
  isOutBusinessScope: !!customerId && !isLicensed(customerId, goods.businessScope),
  purchaseAuditStatus: filingOf(goods.id, customerId)?.status ?? null,
  controlInfo: customerId ? controlOf(goods, customerId) : undefined,
})

/** The customer must be filed for the goods, and is not. */
export const lacksFiling = (goods: Goods, customerId: string) => goods.isPurchaseRequired && filingOf(goods.id, customerId)?.status !== FilingStatus.passed
