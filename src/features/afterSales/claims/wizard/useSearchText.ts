import { reactive, ref } from 'vue'
import { debounce } from '@/core/screen/debounce'

const QUIET_MS = 500

/** Props and listeners for a `KvnSearchBar` that searches after a pause in the typing, and at once with the search key. */
export function useSearchText(search: () => unknown) {
  const text = ref('')
  const soon = debounce(search, QUIET_MS)

  return reactive({
    modelValue: text,
    'onUpdate:modelValue'(typed: string) {
      text.value = typed
      soon()
    },
    onSearch() {
      soon.cancel()
      search()
    },
  })
}
