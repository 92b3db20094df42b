import { toast } from '@/core/feedback/toast'
import type { Endpoint } from '@/core/requests/endpoints'
import { noConnection } from '@/core/requests/failures'
import { explain, type ApiResult } from '@/core/requests/results'
import { useHost } from '@/core/screen/host'
import { useAction } from '@/core/screen/useAction'
import { reprintEndpoints } from './endpoints'

/**
 * Makes an application or a mail order under an id that the server hands out first, and answers that id. After a lost
 * answer the same id is sent again, so that the server knows the second try for what it is.
 */
export function useCreation() {
  const host = useHost()
  let unanswered: string | undefined

  return async (create: (id: string) => Promise<ApiResult>): Promise<string | undefined> => {
    if (!unanswered) {
      const fresh = await host.ask(reprintEndpoints.UNIQUE_IDENTIFY_ID_GET)
      if (!fresh.success) return void explain(fresh, '提交失败')
      unanswered = fresh.data
    }
    const id = unanswered
    const answer = await create(id)
    if (answer.success || !answer.lost) unanswered = undefined
    host.announce('outboundBillsChanged', {})
    if (!answer.success) return void explain(answer, answer.lost ? noConnection : '提交失败')
    if (!host.isOnTop()) toast('提交成功')
    return id
  }
}

/** Takes back an application or a mail order that isn't paid. */
export function useCancelling(endpoint: Endpoint<{ id: string }>) {
  const host = useHost()
  return useAction(async (id: string) => {
    if (!(await host.confirm({ message: '是否确认取消申请？' }))) return
    const answer = await host.waitFor(host.ask(endpoint, { id }))
    if (!answer.success) return explain(answer, '取消失败')
    toast('取消申请提交成功！')
    host.announce('outboundBillsChanged', {})
  })
}
