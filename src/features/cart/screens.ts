import type { ScreenRow } from '@/core/pages/screens'
import type { Settled } from './records'

declare module '@/core/pages/screens' {
  interface Screens {
    Cart: { customerId: string }
    MaterialNewShoppingCar: NoParams
    /** With `isJm` it confirms an intention order, and hands all its params back to that cart after a refusal. */
    ConfirmOrder: Pick<Settled, 'order' | 'orderAmountSum'> & { customerId?: string; isJm?: boolean; goods?: unknown; infos?: unknown }
  }
}

export const rows: ScreenRow[] = [
  { name: 'Cart', load: () => import('./list/CustomerCart.vue') },
  { name: 'MaterialNewShoppingCar', load: () => import('./list/MaterialCart.vue') },
  { name: 'ConfirmOrder', load: () => import('./confirmation/ConfirmOrder.vue'), props: params => ({ ...params, params }) },
]
