export interface CategoryNode {
  id: string
  name: string
  /** On the first level. */
  iconUrl?: string | null
  /** In the trees with counts. */
  commodityCount?: number
  children?: CategoryNode[] | null
}

export const SortField = { none: 0, price: 1, sales: 2 } as const

export interface Sort {
  SortField: number
  /** 0 ascending, 1 descending. */
  OrderBy: number
}

/** What the filter sheet sets. */
export interface GoodsFilter {
  InventoryIsEnough?: boolean
  IsPromotion?: boolean
  BrandIds?: string[]
  /** The sum of the chosen insurance classes. */
  HealthCareTypes?: number
  isMedicalOverallPlanning?: boolean
  isMedicalBaseDrug?: boolean
  isMedicalGather?: boolean
  reset?: boolean
}

/** Whose goods are looked at: those that a customer may buy, the salesman's own materials, or else those of an area. */
export interface Buyer {
  CustomerId?: string
  AreaId?: string
  /** Materials. */
  businessType?: 1
}

export interface GoodsListQuery extends Buyer, Sort, GoodsFilter {
  Keywords?: string
  OperationalClassifyId?: string
  IsNewProduct?: boolean
  IsInBusinessScope?: boolean
  /** For a customer in an exclusive-sales group. */
  CanControl?: boolean
  IsMyControl?: boolean
  Uncontrolled?: boolean
  commodityType?: number | number[]
}

/** What the goods list is opened with. */
export interface ProductListParams extends Buyer, Partial<Sort>, GoodsFilter {
  keyword?: string
  OperationalClassifyId?: string
  IsInBusinessScope?: boolean
  isGroup?: boolean
  CanControl?: boolean
  IsMyControl?: boolean
  Uncontrolled?: boolean
  /** The cart wants goods that count towards its least amount. */
  isAddOn?: boolean
  /** The list doesn't offer to report missing goods as soon as it ends. */
  isQuick?: boolean
  /** As links name category, stock, activity and brand. */
  category?: string | null
  isHasStock?: boolean
  isHasActivity?: boolean
  brandId?: string | null
  /** The query has no field for them. */
  ids?: string
}

export interface BrandQuery extends Pick<Buyer, 'businessType'> {
  customerId?: string
  areaId?: string
  operationalClassifyId?: string
}

export interface Brand {
  id: string
  brandName: string
}

export interface NewGoodsReport {
  Name: string
  Specification: string
  SupplyPrice: string
  MonthlySales: string
  Manufacturer: string
  RetailPrice: string
}
