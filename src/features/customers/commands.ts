import { watch } from 'vue'
import { toast } from '@/core/feedback/toast'
import type { Screens } from '@/core/pages/screens'
import { explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { useLastChoice } from '@/core/screen/useLastChoice'
import type { Selection } from '@/core/screen/useSelection'
import { auth } from '@/core/session/session'
import { shorten } from '@/core/values/shorten'
import { customerEndpoints } from './endpoints'
import { ownPost } from './posts'

/** What is done to customers from more than one screen, each from its question to what follows. */

const notice = { title: '温馨提示', confirmText: '确定' }

/** How closing and opening end. */
function switching(host: Host, ids: string[], isEnable: boolean) {
  let isLate = false
  return {
    repeatable: true,
    settles: true,
    subject: [...ids].sort().join(),
    masks: true,
    unsure() {
      isLate = true
      host.announce('customersInDoubt', { ids })
    },
    done() {
      toast(isEnable ? '重启客户成功' : '关闭客户成功')
      // He may have switched it back before a late success, on whatever page, so the lists have to ask.
      if (isLate) host.announce('customersInDoubt', { ids })
      else host.announce('customersEnabled', { ids, isEnable })
    },
  }
}

/** `answered` runs once the server has had its say, whichever that is. */
export async function closeCustomers(host: Host, ids: string[], answered?: () => void) {
  if (!(await host.confirm({ ...notice, message: '是否关闭客户？\n关闭之后，该门店将无法在下单！' }))) return
  const how = switching(host, ids, false)
  await host.write(customerEndpoints.ENABLE_CUSTOMER, { isEnable: false, customerIds: ids }, {
    ...how,
    done() {
      how.done()
      answered?.()
    },
    refused(failure) {
      explain(failure)
      answered?.()
    },
  })
}

export async function reEnableCustomer(host: Host, id: string) {
  if (!(await host.confirm({ ...notice, message: '是否启用当前客户？' }))) return
  const body = { isEnable: true, id, divisionId: auth.getDivisionId(), remark: `业务端${ownPost() ?? ''}启用客户` } as const
  await host.write(customerEndpoints.CHANGE_STATUS, body, switching(host, [id], true))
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

/** The same for the customers who are ticked. A check counts only as long as the ticks are those that it was about. */
export function useTransferOfTicked(selection: Pick<Selection<{ customerId: string }>, 'rows'>, headline: string, employeeId?: string) {
  const ids = () => selection.rows.map(({ customerId }) => customerId)
  const transfer = useLastChoice(host =>
    beginTransfer(host, { ids: ids(), employeeId }, names =>
      host.alert({ ...notice, message: [`${headline}\n`, ...names.map(name => shorten(name, { over: 15, dots: '....' }))].join('\n') })),
  )
  watch(() => ids().join(), transfer.drop)
  return transfer
}

/** The result page takes the place of the one that has applied for a binding or an unbinding. If the user has left that page, he reads a short message. */
export function showApplied(host: Host, params: Screens['BindDigestionSuccess'] = {}) {
  if (!host.isOnTop()) toast('申请成功')
  host.open('BindDigestionSuccess', params, { replace: true, fresh: true })
}

/** From their digestion managers, or from the medical assistant, who has but one. */
export type Unbinding = { customerIds: string[] } | { saleManId: string }

export function applyForUnbinding(host: Host, unbinding: Unbinding, reason: string, done: () => void) {
  const subject = 'saleManId' in unbinding ? unbinding.saleManId : [...unbinding.customerIds].sort().join()
  const how = { subject, needsData: true, done }
  return 'saleManId' in unbinding
    ? host.write(customerEndpoints.ASSISTANT_UNBIND, { ...unbinding, reason }, how)
    : host.write(customerEndpoints.DIGESTION_UNBIND, { ...unbinding, reason }, how)
}
