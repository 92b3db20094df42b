import { computed, ref } from 'vue'
import { useHost } from '@/core/screen/useHost'
import type { GroupRef } from './records'

/** The group that a page was opened with, under the name that it has got since. */
export function useNamedGroup(given: () => GroupRef) {
  const newName = ref<string>()
  useHost().on('groupRenamed', ({ id, name }) => {
    if (id === given().id) newName.value = name
  })
  return computed((): GroupRef => ({ ...given(), name: newName.value ?? given().name }))
}
