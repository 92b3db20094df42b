import { ref } from 'vue'
import { beforeSessionEnds } from '@/core/session/sessionEnd'

/** What the salesmen are narrowed to; empty for all. It outlives their tab, which is made anew whenever it is shown. */
export const departmentId = ref('')

beforeSessionEnds(() => void (departmentId.value = ''))
