import { asFlag, asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    /** For a customer, or for an area. Links name the goods `sourceId`. */
    ProductDetails: { goodsId: string; customerId?: string; areaId?: string; isJm?: boolean; CartCount?: number }
  }
}

export const rows: ScreenRow[] = [
  {
    name: 'ProductDetails',
    load: () => import('./detail/ProductDetails.vue'),
    props: params => ({ ...params, goodsId: params.goodsId || params.sourceId, isJm: asFlag(params.isJm), cartCount: asNumber(params.CartCount) }),
  },
]
