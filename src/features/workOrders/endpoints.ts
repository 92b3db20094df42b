import { endpoints } from '@/core/requests/endpoints'

export const workOrderEndpoints = endpoints({
  WORK_ORDER_SIGN_INFO: '/query/person/electricity-system/sign-info',
})
