/*
 * Joins a search for planning candidates with the selection made among its results. The words
 * drive the request, its answer is reshaped into groups of rows, and the selection reads those
 * rows.
 */
import { explained, mapResult, succeeded } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { useRecord } from '@/core/screen/useRecord'
import { useSelection } from '@/core/screen/useSelection'
import { planningEndpoints } from './endpoints'
import type { PlanningCandidate } from './records'

export const SEARCH_HINT = '请输入门店名称/客户姓名/电话搜索'

/** The customers to choose from, by their initials, and the ones that are ticked. Without words nothing is asked. */
export function useCandidates(host: Host, words: () => string | undefined) {
  const groups = useRecord(words, async keyWords => {
    // Undefined alone skips the request and leaves no groups; an empty text is still sent.
    const answer = keyWords === undefined ? succeeded(null) : await host.ask(planningEndpoints.CANDIDATES, { keyWords }).then(explained('查询客户失败'))
    return mapResult(answer, groups => (groups ?? []).map(group => ({ initial: group.pinYinTitle, rows: group.customerInfoPinYinOutList ?? [] })))
  })
  const chosen = useSelection<PlanningCandidate>(
    {
      // A getter, so that the selection sees the rows loaded at that moment and not those of the
      // first call.
      get rows() {
        return groups.data?.flatMap(({ rows }) => rows) ?? []
      },
      id: customer => customer.customerId,
    },
    customer => !customer.isOverallPlanningCustome,
  )
  return { groups, chosen }
}
