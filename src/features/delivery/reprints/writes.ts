import { toast } from '@/core/feedback/toast'
import type { Endpoint } from '@/core/requests/endpoints'
import { explain, succeeded } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useLastChoice } from '@/core/screen/useLastChoice'
import { leaveHalfSent } from '@/core/screen/writes'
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

  return async (bodyOf: (id: string) => Body, goOn: (id: string) => void, entered?: () => unknown) => {
    const atTap = JSON.stringify(entered?.())
    const given = mayBeTaken ? succeeded(mayBeTaken) : await host.ask(reprintEndpoints.UNIQUE_IDENTIFY_ID_GET)
    if (!given.success) return explain(given, '提交失败')
    const id = given.data
    await host.write(endpoint, bodyOf(id), {
      repeatable: !!mayBeTaken,
      subject,
      doubtOutlivesPage: true,
      content: bodyOf(''),
      needsData,
      changed() {
        mayBeTaken = id
        host.announce('outboundBillsChanged', {})
      },
      entered,
      wentOn: () => leaveHalfSent(host),
      done() {
        // The id took its time, too.
        if (JSON.stringify(entered?.()) !== atTap) leaveHalfSent(host)
        else if (host.isOnTop()) goOn(id)
        else toast('提交成功')
      },
    })
  }
}

/** Takes back an application or a mail order that isn't paid. One that waits for its answer holds up no other. */
export function useCancelling(endpoint: Endpoint<{ id: string }>) {
  return useLastChoice(async (host, id: string) => {
    if (variants[host.app].asksBeforeCancel && !(await host.confirm({ message: '是否确认取消申请？' }))) return
    const changed = () => host.announce('outboundBillsChanged', {})
    await host.write(endpoint, { id }, {
      repeatable: true,
      masks: true,
      changed,
      done: () => toast('取消申请提交成功！'),
      // It may have been paid meanwhile.
      refused(refusal) {
        explain(refusal, '取消失败')
        changed()
      },
    })
  })
}
