import { toast } from '@/core/feedback/toast'
import type { Host } from '@/core/screen/host'
import { CUSTOMERS_TAB } from '@/features/customers/events'

/** How an application of this room ends. The tab of customers may be open already, and must not stay as it was. */
function finish(host: Host, said: string) {
  toast(said)
  host.announce('customersChanged', { endsEditing: host.isOnTop() })
  host.goHome(CUSTOMERS_TAB)
}

/** What the write of an application says. Its form can't stay: sent again, it would be a second one. */
export const applying = (host: Host) => ({
  done: () => finish(host, '申请成功'),
})

export const reasonField = { type: 'textarea', field: 'remark', isOpenWrap: true, labelWidth: '100%', autosize: { minHeight: 96 } } as const

/** A row that shows a choice; a tap leads to where it is made. */
export const choiceField = { type: 'text', readonly: true, isLink: true, placeholder: '请选择', inputAlign: 'right' } as const
