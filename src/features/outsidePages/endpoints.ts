import { read } from '@/core/requests/endpoints'

/** What the platform is asked on the way to an outside page. */
export const outsideEndpoints = {
  REPORT_PAGE: read<{ pageName: string }, { pageUrl?: string | null } | null>('/query/system/bi-configuration-division/current-login-pageinfo'),
  CHECK_APPLY_AMOUNT: read<{ customerId: string }, { isLimit?: boolean | null } | null>('/query/person/customer/check-apply-amount'),
  WORK_ORDER_SIGN_INFO: read<void, { userId: string; sign: string; timestamp: string } | null>('/query/person/electricity-system/sign-info'),
}
