/*
 * Decides which actions a viewer is offered for a salesman, and why an account can't be closed.
 * The conditions combine the salesman's post and state with the viewer's post and, for an
 * assistant, his record.
 */
import { postName, type PostName } from '@/core/session/roles'
import type { IconName } from '@/kit/icons'
import type { RegularisationInfo, SalesmanDetails, SalesmanRow } from '../records'

type Salesman = Pick<SalesmanRow, 'postId' | 'employeeStatus' | 'isEnable' | 'isLeader'>

const icons = { 客户转移: 'users', 新增绑定: 'plus', 解除绑定: 'minus', 关闭账号申请: 'leave', 医护转正申请: 'medical' } satisfies Record<string, IconName>
export type ActionLabel = keyof typeof icons

/** What the viewer may do with a salesman. What depends on an assistant's record waits until that is known. */
export function salesmanActions(salesman: Salesman, viewer: PostName | undefined, assistant: RegularisationInfo | undefined) {
  // Both conditions must hold: a closed salesman who is still enabled goes through the rules
  // below.
  if (!salesman.isEnable && salesman.employeeStatus === '已关闭') return []
  const post = postName(salesman.postId)
  const isProvincial = viewer === '省区经理'
  const mayBind = isProvincial && salesman.isEnable && salesman.employeeStatus === '使用中'
  // Without the record this is false, so an assistant gets neither binding action nor
  // regularisation. With it, a bound customer decides between the two binding actions.
  const isAssistant = post === '医护助理' && !!assistant

  // The `Record` type makes a label without a condition a compile error. The key order here is
  // also the order of the returned actions.
  const offered: Record<ActionLabel, boolean> = {
    客户转移: post === '推广经理',
    新增绑定: mayBind && (post === '消化经理' || (isAssistant && !assistant.customerName)),
    解除绑定: mayBind && (post === '消化经理' || (isAssistant && !!assistant.customerName)),
    关闭账号申请: !salesman.isLeader,
    医护转正申请: isProvincial && isAssistant && !assistant.isBecomeSuccess,
  }
  return (Object.keys(offered) as ActionLabel[]).filter(label => offered[label]).map(label => ({ label, icon: icons[label] }))
}

export const HAS_CUSTOMERS = '该推广经理名下有【未转移客户】 请先转移客户，然后再申请账号关闭'

/** Why his account can't be closed now. */
export function closingRefusal({ currentShopCount, employeeStatus }: SalesmanDetails): string | undefined {
  // Customers are the first reason given, even if the account is closed already. Only an exact 0
  // gets past, so an absent count is refused too.
  if (currentShopCount !== 0) return HAS_CUSTOMERS
  if (employeeStatus === '已关闭') return '该人员已账号关闭，不能再次提交'
  if (employeeStatus === '关闭中') return '该人员已处于账号关闭审核中，不能重复提交'
}
