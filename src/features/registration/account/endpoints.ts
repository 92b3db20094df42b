import { read, write } from '@/core/requests/endpoints'

/** A store's login, named by a mobile number. */
export interface Account {
  id: string
  accountName: string
  contactsName: string
}

export interface StoreAccounts {
  customerName: string
  legalPerson?: string | null
  receivingAreaFullName?: string | null
  receivingAddress?: string | null
  customerAccounts: Omit<Account, 'id'>[] | null
  /** How many it may hold beyond the first. */
  maxSubAccount: number
}

export const accountEndpoints = {
  /** Refuses a number that has no account. */
  ACCOUNT: read<{ account: string }, Account | null>('/query/person/customer/account', { quiet: true }),
  SEND_CODE: read<{ phonenumber: string; divisionId?: string }>('/query/person/customer/account/send-sms-code'),
  REGISTER: write<{ contactsName: string; accountName: string; code: string; registerSource: '1' }, Account | null>(
    '/usecase/person/customer/account/register',
  ),
  BIND: write<{ customerId: string; accountId: string }, boolean>('/usecase/person/customer/bind-customer-account'),
  OF_STORE: read<{ customerId: string }, StoreAccounts | null>('/query/person/customer/account/by-customer-id'),
}
