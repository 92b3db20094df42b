import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { explained, mapResult, type ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { useRecord } from '@/core/screen/useRecord'
import { useSelection } from '@/core/screen/useSelection'
import { controlGroupEndpoints, type CustomerQuery } from '../endpoints'
import type { District, PinyinCustomer } from '../records'
import { candidatesOf, type Candidate, type Candidates } from './checklist'

export type Checklist = ReturnType<typeof useChecklist>

/**
 * Customers under their initials, and those of them who are ticked. The choice outlives searches. A variety's holders are
 * ticked once, by the answer that first shows them.
 */
export function useChecklist(load: () => Promise<ApiResult<Candidates>>) {
  const searches = ref(0)
  const record = useRecord(() => searches.value, load)
  const rows = computed(() => record.data?.sections.flatMap(section => section.rows) ?? [])
  const selection = useSelection<Candidate>(reactive({ rows, id: ({ id }: Candidate) => id }), ({ isLocked }) => !isLocked)
  const ids = computed(() => selection.rows.map(({ id }) => id))
  /** Those of the first answer that has any: a narrower one must not narrow the filter itself. */
  const districts = shallowRef<District[]>([])
  const holderIds = shallowRef<string[]>([])

  watch(() => record.data, found => {
    if (!districts.value.length) districts.value = found?.districts ?? []
    const holders = rows.value.filter(({ id, isPicked }) => isPicked && !holderIds.value.includes(id))
    holderIds.value = [...holderIds.value, ...holders.map(({ id }) => id)]
    if (holders.length) selection.add(holders)
  })

  return reactive({ record, selection, ids, districts, holderIds, search: () => void searches.value++ })
}

export async function askCustomers(host: Host, query: CustomerQuery, as?: (customer: PinyinCustomer) => Candidate) {
  const answer = await host.ask(controlGroupEndpoints.CONTROL_GROUP_CUSTOMER_CONTROL_PINYIN, query).then(explained('查询推广经理失败'))
  return mapResult(answer, found => candidatesOf(found, as))
}
