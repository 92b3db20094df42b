import { avatarOf, red, type StepRow } from '../frame/steps'
import type { LegacyApprovalStep } from './records'

/** The steps of a transfer or a closing. After a pass that has no time, the server's later steps count as not reached. */
export function employeeStepRows(steps: readonly LegacyApprovalStep[]): StepRow[] {
  const lastReached = steps.findIndex(({ CreateTime, DealState }) => !CreateTime && DealState)
  return steps.map(({ LevelName, UserName, DealState, CreateTime, DealOpinion }, place) => {
    const isWaiting = (lastReached >= 0 && place > lastReached) || (!CreateTime && !DealState)
    const isRejected = DealState === 0 && !!CreateTime
    const state = `（${DealState ? '审核通过' : isWaiting ? '等待流转' : '审批失败'}）`
    return {
      avatar: avatarOf(UserName),
      isWaiting,
      mark: DealState ? 'passed' : isRejected ? 'failed' : undefined,
      title: (LevelName ?? '').replace('人事部', '运营部'),
      person: [{ text: UserName }, isRejected ? red(state) : { text: state }],
      opinion: isRejected ? [red(`(${DealOpinion ?? ''})`)] : undefined,
      time: CreateTime ?? undefined,
    }
  })
}

interface Decided {
  time?: string | null
  hasFailed: boolean
  opinion?: string | null
}

/** The steps if the server sends none: the applicant, and the user himself. */
export const twoStepRows = (applicant: string, filedAt: string, { time, hasFailed, opinion }: Decided): StepRow[] => [
  { avatar: avatarOf(applicant), mark: 'passed', title: '发起申请', person: applicant, time: filedAt },
  {
    avatar: '我',
    mark: !time ? undefined : hasFailed ? 'failed' : 'passed',
    title: '审批人',
    person: [{ text: time ? '我' : '我(审批中)' }, ...(opinion ? [red(`(${opinion})`)] : [])],
    time: time ?? undefined,
  },
]
