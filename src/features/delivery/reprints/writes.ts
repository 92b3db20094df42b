import { toast } from '@/core/feedback/toast'
import type { Endpoint } from '@/core/requests/endpoints'
import { explainWrite } from '@/core/requests/failures'
import { explain, succeeded, type ApiResult } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useAction } from '@/core/screen/useAction'
import { reprintEndpoints } from './endpoints'

/**
 * Makes an application or a mail order under an id that the server hands out first, and answers that id. Once an answer
 * was lost, every further try carries the same id: a refusal may only say that the first one has arrived.
 */
export function useCreation() {
  const host = useHost()
  let unanswered: string | undefined

  return async (create: (id: string) => Promise<ApiResult>): Promise<string | undefined> => {
    const given = unanswered ? succeeded(unanswered) : await host.ask(reprintEndpoints.UNIQUE_IDENTIFY_ID_GET)
    if (!given.success) return void explain(given, '提交失败')
    const id = given.data
    const answer = await create(id)
    if (!answer.success && answer.lost) unanswered = id
    host.announce('outboundBillsChanged', {})
    if (!answer.success) return void explainWrite(answer, '提交失败')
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
    if (answer.success) toast('取消申请提交成功！')
    else explainWrite(answer, '取消失败')
    // Also after a failure: it may have been cancelled all the same, or paid meanwhile.
    host.announce('outboundBillsChanged', {})
  })
}
