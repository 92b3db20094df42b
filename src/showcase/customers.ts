import { endpoints } from '@/core/requests/endpoints'

export interface Customer {
  id: string
  name: string
  kind: string
  contact: string
  phone: string
  enabled: boolean
}

/** How a customer stands, for the tag of its card. */
export const stateOf = ({ enabled }: Customer) => (enabled ? ({ tag: '启用', tone: 'good' } as const) : { tag: '禁用' })

export const customerEndpoints = endpoints({
  CUSTOMERS: '/query/showcase/anonymous/customers',
  CUSTOMER: '/query/showcase/anonymous/customer',
  ENABLE_CUSTOMER: '/usecase/showcase/anonymous/enable-customer',
  CLOSE_CUSTOMERS: '/usecase/showcase/anonymous/close-customers',
})
