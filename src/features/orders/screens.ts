/*
 * Registers the order screens, each loaded when it is first needed, and declares the parameters
 * they are opened with. A row's props function turns those parameters into what its component
 * takes.
 */
import { asFlag } from '@/core/pages/params'
import { inBoth, type ScreenRow } from '@/core/pages/screens'

type RefundParams = { id: string; isReturnBank?: boolean; mulitCustomerOrderId?: string | null }

/**
 * Merges into the shared interface and adds types alone; the rows below must be kept in step by
 * hand.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    /** With `Id`, the orders of that customer. */
    '/MyOrder': { Id?: string; tabActive?: string; navTitle?: string; customerName?: string; CustomerName?: string }
    OrderDetails: { id: string; mulitCustomerOrderId?: string | null }
    CancelOrder: { id: string; isMulitPay?: boolean }
    /**
     * The key matches the row's name, which differs from its path.
     */
    RefoundDetail: RefundParams
  }
}

export const rows: ScreenRow[] = [
  { path: '/MyOrder', keepAlive: true, load: () => import('./list/MyOrder.vue'), props: ({ Id, ...params }) => ({ ...params, customerId: Id || undefined }) },
  { ...inBoth('OrderDetails'), statusBar: 'under', load: () => import('./detail/OrderDetails.vue') },
  {
    ...inBoth('CancelOrder'), load: () => import('./refunds/CancelOrder.vue'),
    props: ({ id, isMulitPay }) => ({ id, isMulitPay: asFlag(isMulitPay) }),
  },
  { name: 'RefoundDetail', path: '/ReoundOrderDetails', statusBar: 'under', load: () => import('./refunds/RefundDetail.vue') },
]
