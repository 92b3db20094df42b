import type { Params, ScreenRow } from '@/core/pages/screens'
import type { ProductListParams } from './records'

declare module '@/core/pages/screens' {
  interface Screens {
    /** Where the title bar's "切换门店" leads. No screen shows that button, and this one has no row. */
    MyStore: NoParams
    /** Without a customer, the goods of the salesman's area. `isGroup`: he belongs to an exclusive-sales group. */
    Category: { customerId?: string; isGroup?: boolean }
    ProductList: ProductListParams
    /** All activities of a type, one activity, or one flash sale: each shows the goods on promotion with theirs, as the server can't narrow them further. */
    PromotionCollection: { activityType?: number; CustomerId?: string }
    PromotionProductList: { sourceId: string; CustomerId?: string }
    SecKillActivity: { sourceId: string; CustomerId?: string }
    SearchPage: { customerId?: string; areaId?: string; isGroup?: boolean }
    NewGoodsCollect: NoParams
  }
}

const promotions = ['PromotionCollection', 'PromotionProductList', 'SecKillActivity'] as const

export const rows: ScreenRow[] = [
  { name: 'Category', load: () => import('./Category.vue') },
  { name: 'ProductList', load: () => import('./ProductList.vue'), props: params => ({ params }) },
  ...promotions.map(name => ({
    name, load: () => import('./ProductList.vue'), props: ({ CustomerId }: Params) => ({ params: { CustomerId, isHasActivity: true }, isPromotion: true }),
  })),
  { name: 'SearchPage', load: () => import('./search/SearchPage.vue') },
  { name: 'NewGoodsCollect', load: () => import('./collect/NewGoodsCollect.vue') },
]
