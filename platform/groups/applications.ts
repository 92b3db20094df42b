/*
 * Checks and files requests to change the rights in a control group, and tells which of them are
 * pending. No flag is kept on the group: each question searches the pending requests of one kind.
 * applyToRedesignate goes through redesignationOf and needMembers, and any refusal on the way
 * stops it before a request is filed.
 */
import { Refusal } from '../service'
import { BUFFER_DAYS, daysToRelease, holdingOf, type ControlGroup } from '../stores/controlGroups'
import { goodsById } from '../stores/goods'
import { fileRequest, pendingOf, varietyOf, type Cases } from '../stores/requests'
import type { Salesman } from '../stores/salesmen'

/** What takes a right away waits for approval. Whether something waits is read from the requests alone. */

export const isDissolving = ({ id }: ControlGroup) => pendingOf('JSQZ').some(request => request.case.groupId === id)
export const isLeaving = ({ id }: ControlGroup, customerId: string) =>
  pendingOf('TCCY').some(request => request.case.groupId === id && request.case.customerId === customerId)
/**
 * Group and goods must both match, so a request for the same goods in another group doesn't block
 * this one.
 */
export const isRedesignating = ({ id }: ControlGroup, goodsId: string) =>
  pendingOf('CXZD').some(request => request.case.groupId === id && request.case.variety.id === goodsId)

export function needMembers(group: ControlGroup, ids: string[]) {
  if (!ids.length) throw new Refusal('请选择客户')
  // One outsider refuses the whole choice; the others aren't kept.
  if (ids.some(id => !group.customerIds.includes(id))) throw new Refusal('客户不在该专销组中')
  return ids
}

export function redesignationOf(group: ControlGroup, goodsId: string, customerIds: string[]): Cases['CXZD'] {
  const holding = holdingOf(group, goodsId)
  if (!holding || holding.isConflict) throw new Refusal('该品种当前不能重新指定')
  const holders = holding.rights.map(right => {
    const days = daysToRelease(right)
    // Days below zero mean that the buffer is running: 5 gives 5 control days and no buffer, -3
    // gives 0 control days and BUFFER_DAYS - 3 of buffer. At 0 both are 0.
    return { customerId: right.customerId, controlDays: Math.max(0, days), bufferPeriodDays: days < 0 ? days + BUFFER_DAYS : 0 }
  })
  return { groupId: group.id, variety: varietyOf(goodsById(goodsId)!), holders, customerIds: needMembers(group, customerIds) }
}

export function applyToRedesignate(user: Salesman, group: ControlGroup, goodsId: string, customerIds: string[], reason?: string) {
  // redesignationOf doesn't look for a pending request, so this check alone keeps a second one
  // from being filed.
  if (isRedesignating(group, goodsId)) throw new Refusal('该品种已有申请正在审核中')
  fileRequest('CXZD', user, redesignationOf(group, goodsId, customerIds), reason)
}
