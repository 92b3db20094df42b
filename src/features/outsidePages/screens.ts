/*
 * Adds six screens to the app's own: the declaration merges their parameters into `Screens`, and
 * `rows` pairs the same names with the components to show.
 */
import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    StatementView: { title: string }
    OrderRecord: NoParams
    OnlineService: NoParams
    ExpensiveCustomer: NoParams
    ExpensivePage: { customerId: string }
    Electric: NoParams
  }
}

/**
 * Each `load` is a dynamic import, so a component is fetched only once its `load` is called.
 */
export const rows: ScreenRow[] = [
  { name: 'StatementView', load: () => import('./reports/StatementView.vue') },
  { name: 'OrderRecord', load: () => import('./reports/PurchaseReport.vue') },
  { name: 'OnlineService', load: () => import('./chat/OnlineService.vue') },
  { name: 'ExpensiveCustomer', load: () => import('./priceMatch/PriceMatchLauncher.vue') },
  { name: 'ExpensivePage', load: () => import('./priceMatch/PriceMatchPage.vue') },
  { name: 'Electric', load: () => import('./workOrders/WorkOrderPage.vue') },
]
