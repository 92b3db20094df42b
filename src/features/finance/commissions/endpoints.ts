/*
 * Declares three reads over one period: the sums, the order counts and the list of orders. The
 * list spells its own paging keys, `pageNo` and `pagesize`, in place of `PageRequest`.
 */
import { read } from '@/core/requests/endpoints'
import type { CommissionOrder, CommissionSums, Period } from './records'

export const commissionEndpoints = {
  SUMS: read<Period, CommissionSums | null>('/api_order/EmployeeOrders/GetOrderPercentageAmountForSaleManByToday'),
  COUNTS: read<Period, [accrued: number, notAccrued: number] | null>('/api_order/EmployeeOrders/GetOrderPercentageCount'),
  ORDERS: read<Period & { percentageTypeByIsPayAndRefund: 0 | 1; pageNo: number; pagesize: number }, CommissionOrder[] | null>(
    '/api_order/EmployeeOrders/GetOrderPercentageList',
  ),
}
