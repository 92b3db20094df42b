/**
 * The server paths for an employee's account: its balance and details, recharging and refunds.
 * These are bare strings that carry neither a method nor types, unlike entries made with `read`
 * and `write`. The key's ending tells the method: `_GET` goes with a `/query` path, `_POST` with a
 * `/usecase` path.
 */
export const accountEndpoints = {
  EMPLOYEE_ACCOUNT_DETAIL_GET: '/query/balance/salesman-account-amount/get-salesman-account-amount-details',
  EMPLOYEE_ACCOUNT_LIST_GET: '/query/balance/salesman-account-amount/get-salesman-account-amount-details-list',
  EMPLOYEE_RECHARGE_RULE_LIST_GET: '/query/balance/salesman-recharge-rule/list',
  EMPLOYEE_RECHARGE_APPLY_POST: '/usecase/balance/salesma-account-amount-orders/insert-salesman-account-amount-order',
  EMPLOYEE_REFUND_APPLY_POST: '/usecase/balance/salesman-account-refund/insert-salesman-account-refund',
  EMPLOYEE_REFUND_BANK_INFO_GET: '/query/balance/salesman-account-refund/apply-info',
  EMPLOYEE_DEPARTMENT_CONFIG_GET: '/query/basics/division/division-config',
  EMPLOYEE_RECHARGE_CHECK_GET: '/query/balance/salesma-account-amount-orders/no-complete-order',
  EMPLOYEE_RECHARGE_REFUND_POST: '/usecase/pay/order/apply-refund-salesman-account-order',
}
