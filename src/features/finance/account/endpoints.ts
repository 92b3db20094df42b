/*
 * Declares the server calls for the salesman's prepaid account: its balance and movements, topping
 * up, and asking for a refund. `ofAccount` renames the account's `id` to
 * `salesmanAccountAmountId`, the name that the writes expect. Amounts travel as strings, and
 * `sentAmount` tidies what was typed: "200." becomes "200", ".5" becomes "0.5", and a lone "."
 * becomes empty.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { Account, AccountIds, DivisionSettings, Movement, RechargeRule, RefundBank } from './records'

type MovementQuery = PageRequest & { salesmanAccountAmountId: string; salesmanId?: string; type?: number; createTimeStart: string; createTimeEnd: string }
/**
 * Taken from the function's result, so that a field added there is at once required in both writes
 * that use it.
 */
type OfAccount = ReturnType<typeof ofAccount>

/** How a write names the account. */
export const ofAccount = ({ id, divisionId, salesmanId }: AccountIds) => ({ salesmanAccountAmountId: id, divisionId, salesmanId })

/** An amount goes as it was typed, but "200." and ".5" are no numbers to a server. */
export const sentAmount = (typed: string) => typed.replace(/\.$/, '').replace(/^\./, '0.')

/**
 * Two paths say `salesma` where others say `salesman`; making them alike would change the address
 * that is called. In a top-up both the rule and the amount are optional, so the type doesn't make
 * a caller send either.
 */
export const accountEndpoints = {
  EMPLOYEE_ACCOUNT_DETAIL_GET: read<{ salesmanId?: string; divisionId?: string }, Account | null>(
    '/query/balance/salesman-account-amount/get-salesman-account-amount-details',
  ),
  EMPLOYEE_ACCOUNT_LIST_GET: read<MovementQuery, Movement[] | null>('/query/balance/salesman-account-amount/get-salesman-account-amount-details-list'),
  EMPLOYEE_DEPARTMENT_CONFIG_GET: read<{ divisionId?: string }, DivisionSettings | null>('/query/basics/division/division-config'),

  EMPLOYEE_RECHARGE_CHECK_GET: read<void, { isHas?: boolean; orderId: string } | null>('/query/balance/salesma-account-amount-orders/no-complete-order'),
  /** Cancels a top-up that is not paid. */
  EMPLOYEE_RECHARGE_REFUND_POST: write<{ id: string }>('/usecase/pay/order/apply-refund-salesman-account-order'),
  EMPLOYEE_RECHARGE_RULE_LIST_GET: read<void, RechargeRule[] | null>('/query/balance/salesman-recharge-rule/list'),
  /** Answers the id under which the cashier finds it. */
  EMPLOYEE_RECHARGE_APPLY_POST: write<OfAccount & { salesmanRechargeRuleId?: string; rechargeAmount?: string; orderPayType: 0 }, string>(
    '/usecase/balance/salesma-account-amount-orders/insert-salesman-account-amount-order',
  ),

  EMPLOYEE_REFUND_BANK_INFO_GET: read<void, RefundBank | null>('/query/balance/salesman-account-refund/apply-info'),
  EMPLOYEE_REFUND_APPLY_POST: write<OfAccount & { applyAmount: string; refundReason: string }>(
    '/usecase/balance/salesman-account-refund/insert-salesman-account-refund',
  ),
}
