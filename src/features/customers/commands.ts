import { toast } from '@/core/feedback/toast'
import type { Screens } from '@/core/pages/screens'
import { explain, isGranted } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { auth } from '@/core/session/session'
import { shorten } from '@/core/values/shorten'
import { customerEndpoints } from './endpoints'
import { ownPost } from './posts'

/** What is done to customers from more than one screen, each from its question to what follows. */

const notice = { title: '温馨提示', confirmText: '确定' }

/** True once the server has had its say, whichever that is. */
export async function closeCustomers(host: Host, ids: string[]): Promise<boolean> {
  if (!(await host.confirm({ ...notice, message: '是否关闭客户？\n关闭之后，该门店将无法在下单！' }))) return false
  const answer = await host.waitFor(host.ask(customerEndpoints.ENABLE_CUSTOMER, { isEnable: false, customerIds: ids }))
  if (!answer.success) {
    explain(answer)
    return !answer.lost
  }
  toast('关闭客户成功')
  host.announce('customersEnabled', { ids, isEnable: false })
  return true
}

export async function reEnableCustomer(host: Host, id: string) {
  if (!(await host.confirm({ ...notice, message: '是否启用当前客户？' }))) return
  const body = { isEnable: true, id, divisionId: auth.getDivisionId(), remark: `业务端${ownPost() ?? ''}启用客户` } as const
  const answer = await host.waitFor(host.ask(customerEndpoints.CHANGE_STATUS, body))
  if (!answer.success) return explain(answer)
  toast('重启客户成功')
  host.announce('customersEnabled', { ids: [id], isEnable: true })
}

/**
 * Opens the application for a transfer, unless one is under way for some of them: `refuse` gets their names then.
 * `employeeId` is the salesman who has them, where a manager has gone through his list.
 */
export async function beginTransfer(host: Host, { ids, employeeId }: { ids: string[]; employeeId?: string }, refuse: (names: string[]) => unknown) {
  if (!ids.length) return toast('请勾选需要转移的客户')
  const answer = await host.waitFor(host.ask(customerEndpoints.PENDING_TRANSFERS, { SalesmanId: employeeId, CustomerIds: ids }))
  if (!answer.success) return explain(answer, '查询失败')
  if (answer.data?.length) await refuse(answer.data.map(({ customerName }) => customerName))
  else host.open('MoveInfo', { ids, employeeId })
}

export const listTransferred = (host: Host, headline: string) => (names: string[]) =>
  host.alert({ ...notice, message: [`${headline}\n`, ...names.map(name => shorten(name, { over: 15, dots: '....' }))].join('\n') })

/** The result page takes the place of the one that has applied for a binding or an unbinding. Who has left is told in a word. */
export function showApplied(host: Host, params: Screens['BindDigestionSuccess'] = {}) {
  if (host.isOnTop()) host.open('BindDigestionSuccess', params, { replace: true, fresh: true })
  else toast('申请成功')
}

/** From their digestion managers, or from the medical assistant, who has but one. */
export type Unbinding = { customerIds: string[] } | { saleManId: string }

export async function applyForUnbinding(host: Host, unbinding: Unbinding, reason: string): Promise<boolean> {
  return isGranted(
    await ('saleManId' in unbinding
      ? host.ask(customerEndpoints.ASSISTANT_UNBIND, { ...unbinding, reason })
      : host.ask(customerEndpoints.DIGESTION_UNBIND, { ...unbinding, reason })),
  )
}
