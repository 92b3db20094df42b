/*
 * Names the requests around signing at a store: its position, the allowed range, and the rules and
 * sending of a sign.
 */
import type { Point } from '@/core/phone/map'
import { read, write } from '@/core/requests/endpoints'
import type { RangeData, Sign, SignInfo } from './records'

/**
 * Visits and plans have a pair of requests each, asked by customer and task or by plan. Both pairs
 * share the types SignInfo and Sign, so the same rules can judge either.
 */
export const signEndpoints = {
  /** True while the store has no place yet at which to sign. */
  IS_FIRST_SIGN: read<{ customerId: string }, boolean>('/query/expandbusiness/medicalize/medicalize-isfirst'),
  STORE_POSITION: read<{ customerId: string }, Partial<Point> | null>('/query/expandbusiness/medicalize/get-longitude-latitude'),
  SET_STORE_POSITION: write<{ customerId: string } & Point>('/usecase/expandbusiness/medicalize/first-update-customer-longitude-latitude'),
  RANGE: read<void, RangeData | null>('/query/expandbusiness/medicalize/signconfig'),

  VISIT_CONFIG: read<{ customerId: string; taskId?: string }, SignInfo | null>('/query/performance/visittask/sign/config'),
  SIGN_VISIT: write<Sign>('/usecase/performance/visittask/signin'),
  PLAN_CONFIG: read<{ planId: string }, SignInfo | null>('/query/expandbusiness/taskplanning/customer-sign-config'),
  SIGN_PLAN: write<Sign>('/usecase/expandbusiness/taskplanning/signin'),
}
