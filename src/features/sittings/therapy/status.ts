import { AuditStatus, ProcessStatus, type TherapyStates } from './records'

/** Orange waits for someone, blue for the check; red is a refusal, green a pass. A verdict is a stamp, not a tag. */
export const statuses = {
  audit1: { text: '待审核', tone: 'warn' },
  audit3: { text: '审核驳回', tone: 'bad' },
  audit2Process0: { text: '审核通过', tone: 'good' },
  audit2Process1: { text: '进行中', tone: 'warn' },
  process2Fill0: { text: '未完成', tone: 'plain' },
  process2Fill1Submit0: { text: '待提交', tone: 'warn' },
  process2Fill1Submit1: { text: '待核查', tone: 'brand' },
  process2Fill1Submit1Verify1: { text: '核查通过', tone: 'good' },
  process2Fill1Submit1Verify0: { text: '核查不通过', tone: 'bad' },
} as const

export function statusKey({ auditStatus, processStatus, isDigestionFilling, isStoreVerification, isPass }: TherapyStates): keyof typeof statuses {
  if (auditStatus === AuditStatus.pending) return 'audit1'
  if (auditStatus === AuditStatus.rejected) return 'audit3'
  if (!processStatus) return 'audit2Process0'
  if (processStatus === ProcessStatus.running) return 'audit2Process1'
  if (!isDigestionFilling) return 'process2Fill0'
  if (!isStoreVerification) return 'process2Fill1Submit0'
  if (isPass === null) return 'process2Fill1Submit1'
  return isPass ? 'process2Fill1Submit1Verify1' : 'process2Fill1Submit1Verify0'
}

export const hasVerdict = (plan: TherapyStates) => statusKey(plan).includes('Verify')

/** What the result block of an ended plan says. Without a report there is no result, whatever else the flags say. */
export function resultOf({ isDigestionFilling, isStoreVerification, isPass }: TherapyStates) {
  if (!isDigestionFilling) return 'unfinished'
  if (isPass === null) return isStoreVerification ? 'waiting' : 'toSubmit'
  return isPass ? 'passed' : 'failed'
}

/** It has ended without a single report. */
export const isUnfinished = (plan: TherapyStates) => plan.processStatus === ProcessStatus.ended && !plan.isDigestionFilling
