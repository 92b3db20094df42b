/*
 * Types the requests for pending decisions and those of the `/api_customers` services. Their
 * answers have the shapes of `./records`, where `olderCandidatesOf` turns the customers by initial
 * into what the checklist shows.
 */
import { read, write } from '@/core/requests/endpoints'
import { ControlGroupAction } from '../endpoints'
import type { GroupCustomer, OlderPinyinAnswer, PendingDecision, PendingFilter } from './records'

/**
 * `OfConflict` has other keys for a variety and its group, so neither type can stand in for the
 * other.
 */
type OfVariety = { ProductId: string; GroupId: string }
type OfConflict = { commodityId: string; controlGroupId: string }

/**
 * `REAPPOINT` shares only the path of `redesignate`: its body has capitalised keys and carries no
 * reason, group name or former holders.
 */
export const olderEndpoints = {
  PENDING_DECISIONS: read<PendingFilter & { pageIndex: number; PageSize: number }, PendingDecision[] | null>(
    '/query/commodity/variety/control/pending-approval/page-list',
  ),
  ASSIGN: write<OfConflict & { customerIds: string[] }>('/usecase/commodity/variety/control/pending-approval/assign-control'),
  SHARE: write<OfConflict>('/usecase/commodity/variety/control/pending-approval/share-control'),
  REAPPOINT: write<OfVariety & { CustomerIds: string[] }>(ControlGroupAction.redesignate.path),

  CUSTOMERS_BY_INITIAL: read<OfVariety & Record<'CustomerName' | 'TownName' | 'AreaId', string>, OlderPinyinAnswer | null>(
    '/api_customers/EmployeeCustomer/GetCustomerControlByGroup',
    { by: 'post' },
  ),
  REDESIGNATE: write<OfVariety & { CustomerIds: string[]; Reason: string }>('/api_customers/EmployeeCustomer/ResubCustomerGoods'),
  GROUP_CUSTOMERS: read<{ page: number; pagesize: number; controlGroupId: string }, GroupCustomer[] | null>(
    '/api_customers/CustomerControlGroup/GetControlGroupCustomerList',
  ),
}
