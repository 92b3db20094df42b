import type { Host } from '@/core/screen/host'
import { shorten } from '@/core/values/shorten'
import type { ChainBindAuditInfo } from './records'

export const statusDic = ['草稿', '待审核', '审核通过', '审核驳回', '未提交']
const isSettled = (status: number) => status === 2 || status === 3

/** The application, while it is still to be decided. */
export const pendingChain = (info: ChainBindAuditInfo | null | undefined) => (info?.isHaveApply && !isSettled(info.auditStatus) ? info : undefined)

/** What a store has applied for, in a line. */
export function getAuditTxt({ mainCustomerId, count, customer }: ChainBindAuditInfo, storeId: string): string {
  const other = customer?.customerName ?? ''
  if (mainCustomerId !== storeId) return `当前门店申请绑定总店:${other}`
  return count > 1 ? `当前门店申请绑定分店，共计${count}家` : `当前门店申请绑定分店:${other}`
}

/** How long names are cut in the trees of chains and of commercial bindings. */
export const headName = (name?: string | null) => shorten(name, { over: 20, keep: 15, dots: '....' })
export const branchName = (name?: string | null) => shorten(name, { over: 20, keep: 15 })

export const viewApprovalDetail = (host: Host, id: string) => host.open('ChainStoreBindDetails', { id, approvaled: true }, { app: 'framework' })
