import { endpoints } from '@/core/requests/endpoints'

export const fieldworkEndpoints = endpoints({
  /** True while the store has no place yet at which to sign. */
  IS_FIRST_SIGN: '/query/expandbusiness/medicalize/medicalize-isfirst',
})
