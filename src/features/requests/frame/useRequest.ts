import { computed, reactive, ref } from 'vue'
import { explain, failed, type ApiResult } from '@/core/requests/results'
import { useRecord, type LoadedRecord } from '@/core/screen/useRecord'
import type { WithSteps } from '../records'
import { stepRow, type StepRow } from './steps'

export interface Case<Info> {
  info: Info
  steps: StepRow[]
}

export type LoadedRequest<Info> = LoadedRecord<Case<Info>>

export const usualSteps = ({ processProgressList }: WithSteps) => (processProgressList ?? []).map(stepRow)

const stepsTaken = ({ data }: LoadedRequest<unknown>) => data?.steps.filter(({ mark }) => mark).length ?? 0

/**
 * Whether a decision whose answer was lost has arrived. The request may wait for the next post by then, so only one more
 * step shows it, however often the request must be loaded until that is seen.
 */
export function useDoubt(request: LoadedRequest<unknown>) {
  const stepsBefore = ref<number>()
  return reactive({
    hasArrived: computed(() => stepsTaken(request) > (stepsBefore.value ?? Infinity)),
    begin() {
      // They may have failed to load.
      if (request.data?.steps.length) stepsBefore.value ??= stepsTaken(request)
    },
  })
}

export const NOT_LOADED = '基本信息查询失败'

/** One request with its steps. An answer without the case counts as a failure: nobody may decide on what he can't read. */
export function useRequest<Answer extends object, Info>(
  load: () => Promise<ApiResult<Answer | null>>,
  infoOf: (answer: Answer) => Info | null | undefined,
  stepsOf: (answer: Answer) => StepRow[] = usualSteps,
): LoadedRequest<Info> {
  return useRecord<Case<Info>>(async () => {
    const answer = await load()
    if (answer.success && answer.data) {
      const info = infoOf(answer.data)
      if (info) return { ...answer, data: { info, steps: stepsOf(answer.data) } }
    }
    const failure = answer.success ? failed() : answer
    explain(failure, NOT_LOADED)
    return { ...failure, msg: failure.msg || NOT_LOADED }
  }, 'detail')
}
