/*
 * Gives the list and the detail one set of handlers, keyed by the names that `actionsOf` returns,
 * so a button only has to look up its action and pass the application. Cancelling asks first and
 * then writes; paying and logistics lead to other pages; a download only fills `sharing`, which
 * the screen's popup reads.
 */
import { reactive } from 'vue'
import { toast } from '@/core/feedback/toast'
import { useHost } from '@/core/screen/useHost'
import { useLastChoice } from '@/core/screen/useLastChoice'
import { LogisticsType } from '@/features/delivery/parcels/records'
import { ProfileType } from '../../share/profile'
import { changesDocuments } from '../changes'
import { documentEndpoints } from '../endpoints'
import type { Application } from '../records'
import { payFee, type Place } from '../steps'
import type { ApplicationAction } from './status'

type Subject = Pick<Application, 'id' | 'customerName'>

/** What can be done with an application, from the list or its detail. `sharing` is for the screen's `ShareProfilePopup`. */
export function useApplicationActions(place: Place, onCancelled?: () => void) {
  const host = useHost()
  const sharing = reactive({ id: '', type: ProfileType.application, show: false })

  // The `host` in here is the one handed to the callback, and it hides the outer one.
  const cancel = useLastChoice(async (host, id: string, customerName: Subject['customerName']) => {
    const message = [{ text: '请确认是否取消 ' }, { text: customerName ?? '', look: 'strong' } as const, { text: ' 临时首营资料申请？' }]
    // Without a yes nothing is sent, and `onCancelled` isn't called.
    if (!(await host.confirm({ message }))) return
    await host.write(documentEndpoints.CANCEL_APPLICATION, { id }, {
      ...changesDocuments(host),
      subject: id,
      failure: '取消失败',
      done() {
        // The toast depends on whether the page is on top; `onCancelled` runs in both cases.
        if (!host.isOnTop()) toast('取消成功')
        onCancelled?.()
      },
    })
  })

  // The record type demands a handler for each action, so a new name in `ApplicationAction` won't
  // compile until it has one here.
  const actions: Record<ApplicationAction, (application: Subject) => unknown> = {
    取消申请: ({ id, customerName }) => cancel.run(id, customerName),
    去支付: ({ id }) => payFee(host, id, place),
    首营物流: ({ id }) => host.open('ViewLogistics', { id, isInvoice: false, isFirstCampInfo: true, logisticsType: LogisticsType.paperSet }),
    // Written into the same reactive object, because the screen holds on to it; a new object would
    // never reach the popup.
    资料下载: ({ id }) => Object.assign(sharing, { id, show: true }),
  }
  return { actions, sharing }
}
