import { toast } from '@/core/feedback/toast'
import type { Host } from '@/core/screen/host'
import { CUSTOMERS_TAB } from '@/features/customers/events'

/** How an application of this room ends. The tab of customers may be open already, and must not stay as it was. */
export function finishApplication(host: Host) {
  toast('申请成功')
  host.announce('customersChanged', {})
  host.goHome(CUSTOMERS_TAB)
}

export const reasonField = { type: 'textarea', field: 'remark', isOpenWrap: true, labelWidth: '100%', autosize: { minHeight: 96 } } as const

/** A row that shows a choice; a tap leads to where it is made. */
export const choiceField = { type: 'text', readonly: true, isLink: true, placeholder: '请选择', inputAlign: 'right' } as const
