import { reactive, toRefs, watch } from 'vue'
import type { Endpoint } from '@/core/requests/endpoints'
import { confirmed } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { usePagedList, type PagedList, type PagedListOptions } from '@/core/screen/usePagedList'
import { useRecord, type LoadedRecord } from '@/core/screen/useRecord'
import type { Plan } from './records'

/** The record of a plan's detail. It follows all field work, and its page closes once the plan is deleted. */
export function usePlan<P extends Plan>(endpoint: Endpoint<{ id: string }, P | null>, id: string): LoadedRecord<P> {
  const host = useHost()
  const plan = useRecord<P>(() => host.ask(endpoint, { id }).then(confirmed), 'detail')
  let isGone = false
  const leaveIfGone = () => isGone && host.back()

  host.on('planDeleted', deleted => {
    isGone ||= deleted.id === id
    leaveIfGone()
  })
  host.onUncover(leaveIfGone)
  host.on('fieldworkChanged', () => isGone || plan.reload())
  host.onReshow(() => isGone || plan.reload())
  return plan
}

/** A list in that detail: it loads anew whenever the plan has, and a pull at it reloads the plan. */
export function useListOfPlan<T>(plan: LoadedRecord<Plan>, options: PagedListOptions<T, undefined>): PagedList<T> {
  const list = usePagedList(options)
  let hasComeBefore = !!plan.data
  watch(() => plan.data, () => {
    if (hasComeBefore) void list.reload()
    hasComeBefore = true
  })
  return reactive({ ...toRefs(list), refresh: async () => void (await plan.reload()) }) as PagedList<T>
}
