import type { Host } from '@/core/screen/host'
import { customerCart, materialCart, type CartKey } from '@/features/goods/buying/quantities'
import { nextCategory, nextMaterialClass } from './categories/tree'
import { filterOf, materialFilterOf, materialQueryOf, medicalItems, queryOf, statuses } from './filters/query'
import type { Buyer } from './records'

export interface Shop {
  /** A user who browses an area has no cart. */
  cartOf: (buyer: Buyer) => CartKey | undefined
  detail: 'ProductDetails' | 'MaterialProductDetails'
  openSearch: (host: Host, buyer: Buyer, isGroup?: boolean) => void
  list: 'ProductList' | 'MaterialProductList'
  keywordHint: string
  queryOf: typeof queryOf
  /** Whether a list that has ended offers to report missing goods. */
  takesReports: boolean

  statuses: readonly (typeof statuses)[number][]
  medicalItems: readonly (typeof medicalItems)[number][]
  /** Whether the filter offers only the brands of the chosen category. */
  narrowsBrands: boolean
  filterOf: typeof filterOf
  /** In the panel with counts: where names are cut, and what stands beside a category without children. */
  panel: { longestName: number; childless?: string }

  nextCategory: typeof nextMaterialClass
  /** Whether an empty category is told of also where the list has moved there by itself, or by a drag. */
  tellsEveryEmpty: boolean
}

/** There is one catalogue for the customers' goods and the salesman's materials. This is all in which they differ. */
export const shops: Record<'goods' | 'material', Shop> = {
  goods: {
    cartOf: ({ CustomerId }) => (CustomerId ? customerCart(CustomerId) : undefined),
    detail: 'ProductDetails',
    openSearch: (host, { CustomerId, AreaId }, isGroup) => host.open('SearchPage', { customerId: CustomerId, areaId: AreaId, isGroup }, { fresh: true }),
    list: 'ProductList',
    keywordHint: '商品名称/功效',
    queryOf,
    takesReports: true,
    statuses,
    medicalItems,
    narrowsBrands: false,
    filterOf,
    panel: { longestName: 5 },
    nextCategory,
    tellsEveryEmpty: true,
  },
  material: {
    cartOf: materialCart,
    detail: 'MaterialProductDetails',
    openSearch: host => host.open('MaterialSearchPage', {}, { fresh: true }),
    list: 'MaterialProductList',
    keywordHint: '物料名称',
    queryOf: materialQueryOf,
    takesReports: false,
    statuses: statuses.filter(({ value }) => value === 'InventoryIsEnough'),
    medicalItems: [],
    narrowsBrands: true,
    filterOf: materialFilterOf,
    panel: { longestName: 4, childless: '去看看其他的吧～' },
    nextCategory: nextMaterialClass,
    tellsEveryEmpty: false,
  },
}

export const shopOf = ({ businessType }: Buyer) => (businessType ? shops.material : shops.goods)
