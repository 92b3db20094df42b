import { inBoth, type ScreenRow } from '@/core/pages/screens'
import type { Colleague, SalesmanRow } from './records'

declare module '@/core/pages/screens' {
  interface Screens {
    /** A tab of the home screen. */
    Manager: NoParams
    /** With `pageFrom` it is no picker: it passes the account opening `Id` itself. */
    Group: NoParams | { pageFrom: 'managerJoinDetails' | 'managerJoinList'; Id: string; approvalType?: string }
    ManangerInfo: { data: SalesmanRow }
    LeaveInfo: { id: string }
    IManagerCustomer: { id: string; name: string; type?: 'look' }
    /** `employeeId`: whose customers they are, where they were chosen from his list. */
    MoveInfo: { ids: string[]; employeeId?: string }
    ManangerList: NoParams
    ChangeManager: { auditRecordId: string }
    /** `id`: the registration's `auditRecordId`. */
    ApprovalSelect: { id: string }
    /** The same under the name of its list. Without a registration it lists all salesmen. */
    '/ListView': NoParams | { pageFrom: 'register'; approvalId: string }
    ManagerCustomer: { IsEnableMethod?: boolean }
  }
  interface Pickers {
    /** Empty for all departments. */
    Group: { departmentId: string }
    /** Null where the list was confirmed without a choice. */
    ManangerList: Colleague | null
    ApprovalSelect: Colleague | null
    '/ListView': Colleague | null
  }
}

export const rows: ScreenRow[] = [
  { name: 'Manager', load: () => import('./salesmen/ManagerTab.vue') },
  { name: 'Group', props: ({ Id, ...params }) => ({ ...params, auditRecordId: Id }), load: () => import('./DepartmentGroup.vue') },
  { name: 'ManangerInfo', props: ({ data }) => ({ row: data }), load: () => import('./detail/ManagerInfo.vue') },
  { name: 'LeaveInfo', load: () => import('./detail/LeaveInfo.vue') },
  { name: 'IManagerCustomer', props: ({ type, ...params }) => ({ ...params, isView: !!type }), load: () => import('./transfer/IManagerCustomer.vue') },
  { name: 'MoveInfo', load: () => import('./transfer/MoveInfo.vue') },
  { name: 'ManangerList', load: () => import('./transfer/ManagerList.vue') },
  { ...inBoth('ChangeManager'), keepAlive: true, load: () => import('./transfer/ChangeManager.vue') },
  { ...inBoth('ApprovalSelect'), keepAlive: true, load: () => import('./transfer/ApprovalSelect.vue') },
  {
    path: '/ListView',
    keepAlive: true,
    props: ({ pageFrom, approvalId }) => ({ id: pageFrom === 'register' ? approvalId : undefined }),
    load: () => import('./transfer/ApprovalSelect.vue'),
  },
  { name: 'ManagerCustomer', props: ({ IsEnableMethod }) => ({ isEnableMethod: !!IsEnableMethod }), load: () => import('./older/ManagerCustomer.vue') },
]
