/** How the review of an order's return receipt stands, or that of an application. No value means not submitted too. */
export const BACK_TYPE = { NOSUBMITTE: 0, UNAUDIT: 1, PASSED: 2, REJECTED: 3 } as const
