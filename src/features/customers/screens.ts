/*
 * Registers the customer screens with the core page system. The module augmentation types what a
 * screen takes and what a picker hands back, and the rows tie each screen name to a component that
 * is fetched by a dynamic import. Where a row has props, it renames or converts the screen's
 * parameters for that component.
 */
import { asFlag, asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { PlanningCandidate } from './planning/records'
import type { CustomerSummary } from './records'

/**
 * Merged into the core interfaces as types alone, so a name added here also needs its row below
 * before there is a component to load.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    MyCustomer: NoParams
    CustomerInfo: { Id: string; IsChain?: boolean }
    CustomerGroup: NoParams
    OrderCustomer: NoParams
    PurchaseAnalysis: { Id: string }
    OverallCustomers: NoParams
    OverallAddCustomer: NoParams
    OverallSearchCustomer: NoParams
    /** One customer, when absent. */
    SelectBindCustomer: { limit?: number | 'infinite' }
  }
  interface Pickers {
    /** Empty for all areas. */
    CustomerGroup: { areaId: string }
    OverallSearchCustomer: readonly PlanningCandidate[]
    /** In the order in which they were chosen. */
    SelectBindCustomer: readonly CustomerSummary[]
  }
}

export const rows: ScreenRow[] = [
  { name: 'MyCustomer', load: () => import('./list/MyCustomer.vue') },
  { name: 'CustomerInfo', props: ({ Id, IsChain }) => ({ id: Id, isChain: asFlag(IsChain) }), load: () => import('./detail/CustomerInfo.vue') },
  { name: 'CustomerGroup', load: () => import('./areas/CustomerGroup.vue') },
  { name: 'OrderCustomer', load: () => import('./choosing/OrderCustomer.vue') },
  { name: 'PurchaseAnalysis', props: ({ Id }) => ({ id: Id }), load: () => import('./purchases/PurchaseAnalysis.vue') },
  { name: 'OverallCustomers', load: () => import('./planning/OverallCustomers.vue') },
  { name: 'OverallAddCustomer', load: () => import('./planning/OverallAddCustomer.vue') },
  { name: 'OverallSearchCustomer', load: () => import('./planning/OverallSearchCustomer.vue') },
  {
    name: 'SelectBindCustomer',
    // The word 'infinite' becomes Infinity. Whatever else converts to a falsy number becomes 1, so
    // an absent limit lets one customer be chosen.
    props: ({ limit }) => ({ limit: limit === 'infinite' ? Infinity : asNumber(limit) || 1 }),
    load: () => import('./choosing/SelectBindCustomer.vue'),
  },
]
