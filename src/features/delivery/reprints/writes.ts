import { toast } from '@/core/feedback/toast'
import type { Endpoint } from '@/core/requests/endpoints'
import { explain, succeeded } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useLastChoice } from '@/core/screen/useLastChoice'
import { reprintEndpoints } from './endpoints'
import { variants } from './variants'

/**
 * Makes an application or a mail order under an id that the server hands out first. Once an answer was lost, every further
 * try carries the same id: a refusal may only say that the first one has arrived. A page that is opened anew for the same
 * `subject` takes a new id, and so asks first.
 */
export function useCreation<Body>(endpoint: Endpoint<Body>, subject: string, { needsData = false } = {}) {
  const host = useHost()
  let mayBeTaken: string | undefined

  return async (bodyOf: (id: string) => Body, goOn: (id: string) => void) => {
    const given = mayBeTaken ? succeeded(mayBeTaken) : await host.holdStill(host.ask(reprintEndpoints.UNIQUE_IDENTIFY_ID_GET))
    if (!given.success) return explain(given, '提交失败')
    const id = given.data
    await host.write(endpoint, bodyOf(id), {
      repeatable: !!mayBeTaken,
      settles: true,
      subject,
      doubtOutlivesPage: true,
      needsData,
      changed: () => host.announce('outboundBillsChanged', {}),
      unsure: () => (mayBeTaken = id),
      done: () => goOn(id),
    })
  }
}

/** Takes back an application or a mail order that isn't paid. One that waits for its answer holds up no other. */
export function useCancelling(endpoint: Endpoint<{ id: string }>) {
  return useLastChoice(async (host, id: string) => {
    if (variants[host.app].asksBeforeCancel && !(await host.confirm({ message: '是否确认取消申请？' }))) return
    await host.write(endpoint, { id }, {
      repeatable: true,
      settles: true,
      subject: id,
      masks: true,
      failure: '取消失败',
      changed: () => host.announce('outboundBillsChanged', {}),
      done: () => toast('取消申请提交成功！'),
    })
  })
}
