import { read } from '@/core/requests/endpoints'

export const fieldworkEndpoints = {
  /** True while the store has no place yet at which to sign. */
  IS_FIRST_SIGN: read<{ customerId: string }, boolean>('/query/expandbusiness/medicalize/medicalize-isfirst'),
}
