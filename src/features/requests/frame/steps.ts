/*
 * Brings the server's differing step records into one row shape for the timeline. Chain steps and
 * refunds are first renamed into the usual step and then go through `stepRow`, so its rules hold
 * for them too; purchase steps build their row directly.
 */
import { postName } from '@/core/session/roles'
import type { Line, Segment } from '@/core/values/segments'
import { AuditStatus, type ChainStep, type ProcessProgressStep, type PurchaseStep, type Refund } from '../records'

/** One row of the timeline, whatever the server calls its fields. */
export interface StepRow {
  avatar: string
  /** Its avatar is grey. */
  isWaiting?: boolean
  /**
   * Must stay empty for a waiting step: `useDoubt` counts the marked rows to see whether a
   * decision has arrived.
   */
  mark?: 'passed' | 'failed'
  title: string
  /** Who it is and what he has decided; what stands out is red. */
  person: Line
  opinion?: Line
  time?: string
}

/**
 * Spreading splits by code points, so a rare character outside the basic plane isn't cut in half.
 * 李晓梅 gives 晓梅, a single character stays whole, and null or undefined gives an empty text.
 */
export const avatarOf = (name = '') => [...(name ?? '')].slice(-2).join('')
export const red = (text: string): Segment => ({ text, look: 'strong' })

/**
 * Any status other than pending and failed counts as passed, such as the 0 that an applicant's
 * step may carry.
 */
const markOf = (status: number) => (status === AuditStatus.pending ? undefined : status === AuditStatus.failed ? 'failed' : 'passed')
const results: Partial<Record<number, Segment>> = { [AuditStatus.passed]: { text: '(审批通过)' }, [AuditStatus.failed]: red('(审批失败)') }

export function stepRow({ postName, auditName, level, auditStatus, remark, auditTime }: ProcessProgressStep): StepRow {
  const isWaiting = auditStatus === AuditStatus.pending
  // Level 0 is the applicant, who files and doesn't decide, so no result is put behind his name.
  const result = level === 0 ? undefined : results[auditStatus]
  return {
    avatar: avatarOf(auditName),
    isWaiting,
    mark: markOf(auditStatus),
    title: `${postName ?? ''} ${level === 0 ? '发起申请' : '审批'}`,
    person: result ? [{ text: `${auditName ?? ''} ` }, result] : (auditName ?? ''),
    opinion: auditStatus === AuditStatus.failed ? `审批意见：${remark ?? ''}` : undefined,
    time: isWaiting ? undefined : auditTime,
  }
}

export const chainStepRow = ({ name, auditPostName, auditRemark, ...step }: ChainStep) =>
  stepRow({ ...step, auditName: name, postName: auditPostName, remark: auditRemark })

/**
 * The remark of a failed step goes in red behind the name, so `opinion` stays unset.
 */
export const purchaseStepRow = ({ processName, operatorName, status, remark, processTime }: PurchaseStep): StepRow => ({
  avatar: avatarOf(operatorName),
  mark: markOf(status),
  title: processName,
  person: [{ text: operatorName ?? '' }, ...(status === AuditStatus.failed ? [red(`(${remark ?? ''})`)] : [])],
  time: processTime,
})

/** A refund comes without steps: it has its applicant, and one approver. */
export const refundStepRows = (refund: Refund) => [
  stepRow({ level: 0, auditName: refund.salesmanName, postName: refund.postName, auditStatus: AuditStatus.passed, auditTime: refund.createTime }),
  stepRow({ ...refund, level: 1, postName: refund.auditBy ? postName(refund.auditBy) : '财务岗', remark: refund.auditRemark }),
]
