import { toast } from '@/core/feedback/toast'
import type { Host } from '@/core/screen/host'
import { useIsThere } from '@/core/screen/useIsThere'
import { CUSTOMERS_TAB } from '@/features/customers/events'

/**
 * What the write of an application says. Its form can't stay: sent again, it would be a second one. The tab of customers may
 * be open already, and must not stay as it was; but if the user has left the form, he may be ticking others there.
 */
export function useApplying(host: Host) {
  const isThere = useIsThere()
  return {
    done() {
      toast('申请成功')
      host.announce('customersChanged', { endsEditing: isThere() })
      host.goHome(CUSTOMERS_TAB)
    },
  }
}

export const reasonField = { type: 'textarea', field: 'remark', isOpenWrap: true, labelWidth: '100%', autosize: { minHeight: 96 } } as const

/** A row that shows a choice; a tap leads to where it is made. */
export const choiceField = { type: 'text', readonly: true, isLink: true, placeholder: '请选择', inputAlign: 'right' } as const
