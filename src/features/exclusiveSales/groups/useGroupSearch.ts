import { reactive, ref, shallowRef, watch } from 'vue'
import type { Endpoint } from '@/core/requests/endpoints'
import { useHost } from '@/core/screen/useHost'
import { useRecord } from '@/core/screen/useRecord'
import type { District } from '../records'

export type GroupSearch = ReturnType<typeof useGroupSearch>

/** What narrows a list of groups. It outlives the list, which goes with its tab. */
export function useGroupSearch(districtsAt: Endpoint<void, District[] | null>) {
  const host = useHost()
  const districts = useRecord(() => host.ask(districtsAt))
  const keyWord = ref('')
  const district = shallowRef<District>()
  /** A new record for each search, also for the same one again. */
  const applied = shallowRef<{ keyWord: string; district?: District }>({ keyWord: '' })

  const apply = () => void (applied.value = { keyWord: keyWord.value, district: district.value })
  watch(keyWord, apply)

  function reset() {
    district.value = undefined
    apply()
  }

  return reactive({ districts, keyWord, district, applied, apply, reset })
}
