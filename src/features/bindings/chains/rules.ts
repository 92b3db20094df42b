import { pendingChain } from '@/features/customers/chains'
import { CustomerType, type ChainBindAuditInfo, type ChainRelFlags } from '@/features/customers/records'
import { taken, type StoreLook } from '../storeSearch'
import type { ChainCandidate } from './endpoints'

/** The store takes branches, or joins another's chain. */
export type ChainRole = 'headOffice' | 'branch'

const needs = {
  headOffice: { type: CustomerType.连锁总部, kind: '连锁总部' },
  branch: { type: CustomerType.连锁药店, kind: '连锁药店' },
}

/** Why a store can't begin a chain in that role: of a wrong kind, or already applying in the other. */
export function roleRefusal(role: ChainRole, store: { id: string; customerType?: number }, application?: ChainBindAuditInfo | null) {
  const { type, kind } = needs[role]
  if (store.customerType !== type) return { alert: `当前门店类型不是${kind}，无法进行关联，请重新选择` }
  const pending = pendingChain(application)
  if (pending && (pending.mainCustomerId === store.id) === (role === 'branch')) return { toast: `当前门店正在申请绑定${kind}中...` }
}

export const mayBeInChain = (flags: ChainRelFlags | null): flags is ChainRelFlags => !!flags && !flags.isMultPart

/** A branch has one head office; a head office has many branches, and stays open to more. */
export function candidateLook(seekerType: number | undefined, { isApply, isBind }: Pick<ChainCandidate, 'isApply' | 'isBind'>): StoreLook {
  if (seekerType !== CustomerType.连锁总部) return {}
  return isApply ? taken.applying : isBind ? taken.bound : {}
}

/** The application of a would-be branch, where it is for another head office. */
export function rivalApplication(headOfficeId: string, application?: ChainBindAuditInfo | null) {
  const pending = pendingChain(application)
  return pending?.customer?.id === headOfficeId ? undefined : pending
}
