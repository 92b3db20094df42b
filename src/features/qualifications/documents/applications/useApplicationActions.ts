import { reactive } from 'vue'
import { useHost } from '@/core/screen/useHost'
import { useAction } from '@/core/screen/useAction'
import { LogisticsType } from '@/features/delivery/parcels/records'
import { ProfileType } from '../../share/profile'
import { waitForChange } from '../changes'
import { documentEndpoints } from '../endpoints'
import type { Application } from '../records'
import { payFee, type Place } from '../steps'
import type { ApplicationAction } from './status'

type Subject = Pick<Application, 'id' | 'customerName'>

/** What can be done with an application, from the list or its detail. `sharing` is for the screen's `ShareProfilePopup`. */
export function useApplicationActions(place: Place, onCancelled: () => void) {
  const host = useHost()
  const sharing = reactive({ id: '', type: ProfileType.application, show: false })

  const cancel = useAction(async ({ id, customerName }: Subject) => {
    const message = [{ text: '请确认是否取消 ' }, { text: customerName ?? '', look: 'strong' } as const, { text: ' 临时首营资料申请？' }]
    if (!(await host.confirm({ message }))) return
    const answer = await waitForChange(host, host.ask(documentEndpoints.CANCEL_APPLICATION, { id }))
    if (answer.success) onCancelled()
  })

  const actions: Record<ApplicationAction, (application: Subject) => unknown> = {
    取消申请: cancel.run,
    去支付: ({ id }) => payFee(host, id, place),
    首营物流: ({ id }) => host.open('ViewLogistics', { id, isInvoice: false, isFirstCampInfo: true, logisticsType: LogisticsType.paperSet }),
    资料下载: ({ id }) => Object.assign(sharing, { id, show: true }),
  }
  return { actions, sharing }
}
