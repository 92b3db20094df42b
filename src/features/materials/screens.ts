/*
 * Registers the screens of the material shop. Their parameters are merged into the app's `Screens`
 * interface, and each has a row that names its component and, where needed, turns parameters into
 * props. The dynamic imports load a component only when its `load` is called.
 */
import { asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { Settled } from '@/features/cart/records'
import type { ProductListParams } from '@/features/catalogue/records'

/**
 * This merges types only and registers nothing at run time, so a screen named here also needs its
 * row below.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    /** On its catalogue (0), its cart (1) or its orders (2). */
    MaterialStoreCity: { tab?: 0 | 1 | 2 }
    MaterialCategory: NoParams
    MaterialSearchPage: NoParams
    MaterialProductList: Pick<ProductListParams, 'keyword' | 'BrandIds' | 'InventoryIsEnough' | 'HealthCareTypes' | 'reset'>
    /** What the cart's lines say of their owner is not read: it is the salesman. */
    MaterialProductDetails: { goodsId: string; CartCount?: number; customerId?: string; isJm?: boolean }
    MaterialConfirmOrder: Settled
    MaterialMyOrder: NoParams
    MaterialOrderDetails: { id: string; customerId?: string }
    MaterialRefoundDetail: { id: string; isReturnBank?: boolean }
  }
}

/**
 * Search and product list are shared with the catalogue and get `businessType: 1` here. In the
 * product list it stands after the spread, so it overrides whatever the parameters say.
 */
export const rows: ScreenRow[] = [
  { name: 'MaterialStoreCity', load: () => import('./MaterialStore.vue'), props: ({ tab }) => ({ tab: asNumber(tab) }) },
  { name: 'MaterialCategory', load: () => import('./catalogue/MaterialCategory.vue'), props: () => ({ isPage: true }) },
  { name: 'MaterialSearchPage', load: () => import('@/features/catalogue/search/SearchPage.vue'), props: () => ({ businessType: 1 }) },
  { name: 'MaterialProductList', load: () => import('@/features/catalogue/ProductList.vue'), props: params => ({ params: { ...params, businessType: 1 } }) },
  {
    name: 'MaterialProductDetails',
    load: () => import('./detail/MaterialProductDetails.vue'),
    // `customerId` and `isJm` are accepted as parameters but not passed on.
    props: ({ goodsId, CartCount }) => ({ goodsId, cartCount: asNumber(CartCount) }),
  },
  { name: 'MaterialConfirmOrder', load: () => import('./confirmation/MaterialConfirmOrder.vue') },
  { name: 'MaterialMyOrder', load: () => import('./orders/MaterialMyOrder.vue') },
  { name: 'MaterialOrderDetails', statusBar: 'under', load: () => import('./orders/MaterialOrderDetails.vue') },
  {
    name: 'MaterialRefoundDetail',
    statusBar: 'under',
    load: () => import('@/features/orders/refunds/RefundDetail.vue'),
    // The refund detail is shared too; `owner` marks the order as one of materials.
    props: ({ id, isReturnBank }) => ({ id, isReturnBank, owner: 'material' }),
  },
]
