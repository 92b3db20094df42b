/*
 * Translates the customer filter of the home screen into the body of the older gateway, and
 * declares the read that takes this body along with its paging.
 */
import { read } from '@/core/requests/endpoints'
import { flagOf, stateCodes, type CustomerFilter } from '@/features/customers/filter/filter'

export interface OlderCustomer {
  Id: string
  CustomerName: string
  Address?: string | null
  IsEnable: boolean
}

/** The older gateway numbers them otherwise than the list of the home screen does. */
const qualificationCodes: Record<string, string> = { 资质预警: '1', 资质过期: '2', 正常: '3' }

/**
 * Tags without a code in `qualificationCodes` are dropped. `IsTempCustomer` is true or false if
 * just one of the two customer tags is chosen; with both or neither it is '', as they don't narrow
 * anything.
 */
export function bodyOf(filter: CustomerFilter) {
  const isTemporary = filter.tags.includes('临时客户')
  return {
    IsEnable: flagOf(filter.IsEnable),
    SalesManName: filter.SalesManName,
    CustomerName: filter.customerName,
    AuthenticationState: stateCodes(filter).join(),
    QualificationsStates: filter.tags.flatMap(tag => qualificationCodes[tag] ?? []),
    IsTempCustomer: isTemporary === filter.tags.includes('正式客户') ? '' : isTemporary,
  }
}

export const GET_CUSTOMERS = read<
  ReturnType<typeof bodyOf> & { IsEnableMethod: boolean; PageNo: number; PageSize: number; IsPagging: true },
  OlderCustomer[] | null
>(
  '/api_order/EmployeeOrders/GetCustomers',
  { by: 'post' },
)
