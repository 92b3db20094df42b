import { read, write } from '@/core/requests/endpoints'
import type { ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import type { ScopeQuestion } from './questions'
import type { Scope, StoreRegistration } from './storeForm'

type Found = { customerName: string }[] | null

export const storeEndpoints = {
  CUSTOMER_TYPES: read<void, { name: string; value: number; isRegister: boolean }[] | null>('/query/basics/division/division-customer-types'),
  SCOPES: read<{ credentialsType: 1 | 2 }, Scope[] | null>('/query/person/customer/get-business-scope-by-type', { quiet: true }),
  SAME_NAME: read<{ customerName: string }, Found>('/query/person/customer/create-customer-check-name-v2'),
  SAME_NUMBER: read<{ codeType: number; value: string }, Found>('/query/person/customer/get-groupattr-values-v2'),
  CREATE_CHECK: read<StoreRegistration>('/query/person/customer/create-customer-check', { by: 'post', quiet: true }),
  /** Answers "success" where the store waits for review, and otherwise its id. */
  CREATE: write<StoreRegistration & { accountId: string; receivingPhone: string }, string | null>('/usecase/person/customer/create-customer'),
}

/** With it the check refuses a store that is registered already; its message names what the two share. */
export const DUPLICATE_STORE = 80_008

/** A service that lists what a licence can cover. */
export type ScopeSource = (host: Host, of: ScopeQuestion['field']) => Promise<ApiResult<Scope[] | null>>

export const platformScopes: ScopeSource = (host, of) => host.ask(storeEndpoints.SCOPES, { credentialsType: of === 'deviceScopes' ? 1 : 2 })
