/*
 * One read without parameters that brings a user id with its signature and timestamp.
 */
import { read } from '@/core/requests/endpoints'

export const workOrderEndpoints = {
  WORK_ORDER_SIGN_INFO: read<void, { userId: string; sign: string; timestamp: string }>('/query/person/electricity-system/sign-info'),
}
