import { computed, reactive, toRefs } from 'vue'
import type { ApiResult } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { usePagedList, type PageRequest } from '@/core/screen/usePagedList'
import type { MemberPage } from '../records'
import { membersOf, unitsOf, type Unit } from './units'

/** A group's members page by page, and the same list as units, which is what is drawn. */
export function useUnits(load: (page: PageRequest) => Promise<ApiResult<MemberPage | null>>) {
  const members = usePagedList({
    async load(page) {
      const answer = await load(page)
      return answer.success ? { ...answer, data: membersOf(answer.data), count: answer.data?.customerCount ?? 0 } : answer
    },
    id: member => member.customerId,
  })
  useHost().on('groupChanged', members.reload)

  return {
    members,
    units: reactive({
      ...toRefs(members),
      rows: computed(() => unitsOf(members.rows)),
      id: ({ key }: Unit) => key,
      // How many units he sees doesn't tell how many members a reload must bring back, so it brings back all.
      drawnBy() {},
    }),
  }
}
