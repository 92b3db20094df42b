/*
 * Translates between what is tapped, what the filter sheet marks and what the goods query asks.
 * queryOf or materialQueryOf makes the opening query; later a sort or a filter is laid over it by
 * spreading. A key that is present but undefined therefore clears the earlier value, while a key
 * left out keeps it.
 */
import { CommodityType } from '@/features/goods/records'
import { SortField, type GoodsFilter, type GoodsListQuery, type ProductListParams, type Sort } from '../records'

export const UNSORTED: Sort = { SortField: SortField.none, OrderBy: 0 }

/** A tap on a field sorts by it upwards, then downwards, then not at all. */
export function toggleSort(now: Sort, field: number): Sort {
  if (now.SortField !== field) return { SortField: field, OrderBy: 0 }
  // OrderBy 1 is the second and last step, so the third tap ends at UNSORTED.
  return now.OrderBy ? UNSORTED : { SortField: field, OrderBy: 1 }
}

/**
 * Each value must be a field of GoodsFilter, as marksOf looks it up there. filterOf names the
 * fields one by one, so a new status needs a line there too.
 */
export const statuses = [{ text: '货源充足', value: 'InventoryIsEnough' }, { text: '商品促销', value: 'IsPromotion' }] as const

/** Numbers are insurance classes, names are fields of their own. */
export const medicalItems = [
  { text: '非医保', value: 1 },
  { text: '甲类医保', value: 2 },
  { text: '乙类医保', value: 4 },
  { text: '医保', value: 8 },
  { text: '统筹', value: 'isMedicalOverallPlanning' },
  { text: '基药', value: 'isMedicalBaseDrug' },
  { text: '集采', value: 'isMedicalGather' },
] as const

/** What is marked in the filter sheet. */
export interface Marks {
  status: (typeof statuses)[number]['value'][]
  brands: string[]
  medical: (typeof medicalItems)[number]['value'][]
  reset: boolean
}

/**
 * A class is marked if its bit is set: HealthCareTypes 5 marks 1 and 4, but not 2. The marks come
 * out in the order of the item lists, and reset doesn't survive the way back.
 */
export const marksOf = (filter: GoodsFilter): Marks => ({
  status: statuses.map(({ value }) => value).filter(field => filter[field]),
  brands: filter.BrandIds ?? [],
  medical: medicalItems.map(({ value }) => value).filter(key => (typeof key === 'number' ? (filter.HealthCareTypes ?? 0) & key : filter[key])),
  reset: false,
})

/**
 * The classes are distinct powers of two, so their sum keeps them apart: 1 and 4 give 5. A class
 * listed twice would break this, as 1 + 1 reads as 2. A sum of 0 becomes undefined, so no class is
 * asked for.
 */
export const filterOf = ({ status, brands, medical, reset }: Marks): GoodsFilter => ({
  InventoryIsEnough: status.includes('InventoryIsEnough'),
  IsPromotion: status.includes('IsPromotion'),
  BrandIds: brands,
  HealthCareTypes: medical.reduce<number>((sum, key) => sum + (typeof key === 'number' ? key : 0), 0) || undefined,
  isMedicalOverallPlanning: medical.includes('isMedicalOverallPlanning') || undefined,
  isMedicalBaseDrug: medical.includes('isMedicalBaseDrug') || undefined,
  isMedicalGather: medical.includes('isMedicalGather') || undefined,
  reset,
})

export function materialFilterOf(marks: Marks): GoodsFilter {
  // The other keys are left out, not set to undefined, so that laying this over a query keeps its
  // HealthCareTypes.
  const { InventoryIsEnough, BrandIds, reset } = filterOf(marks)
  return { InventoryIsEnough, BrandIds, reset }
}

/** What the filter sheet does to a list's query. Its reset lifts the business scope too. */
export const filtered = (filter: GoodsFilter): Partial<GoodsListQuery> => (filter.reset ? { ...filter, IsInBusinessScope: undefined } : filter)

/** What the category panel's reset does to it. */
export const categoryReset: Partial<GoodsListQuery> = {
  ...UNSORTED, OperationalClassifyId: undefined, IsNewProduct: undefined, IsInBusinessScope: undefined, IsPromotion: undefined, BrandIds: [],
}

const ORDINARY_GOODS = 0

/** The query with which the goods list opens. */
export function queryOf(params: ProductListParams): GoodsListQuery {
  // Both spellings of a parameter are taken, the query's own first. An empty BrandIds array still
  // wins over brandId, and a lone brandId 'b' becomes ['b']. Flags compared with false count as
  // true when absent, but the business scope is only set for a customer, and the control flags
  // only for a group.
  const { keyword, CustomerId, AreaId, HealthCareTypes, isMedicalOverallPlanning, isMedicalBaseDrug, isMedicalGather } = params
  return {
    CustomerId, AreaId, HealthCareTypes, isMedicalOverallPlanning, isMedicalBaseDrug, isMedicalGather,
    Keywords: keyword,
    OperationalClassifyId: params.OperationalClassifyId || params.category || undefined,
    IsNewProduct: false,
    BrandIds: [params.BrandIds || params.brandId || []].flat(),
    InventoryIsEnough: !!(params.InventoryIsEnough || params.isHasStock),
    IsPromotion: !!(params.IsPromotion || params.isHasActivity),
    SortField: Number(params.SortField ?? 0),
    OrderBy: Number(params.OrderBy ?? 0),
    IsInBusinessScope: CustomerId ? params.IsInBusinessScope !== false : undefined,
    ...(params.isGroup && { CanControl: params.CanControl !== false, IsMyControl: params.IsMyControl !== false, Uncontrolled: params.Uncontrolled !== false }),
    ...(params.isAddOn && { commodityType: [ORDINARY_GOODS, CommodityType.ownBrand] }),
  }
}

/** The same among materials. */
export const materialQueryOf = ({ keyword, BrandIds = [], InventoryIsEnough = false, HealthCareTypes }: ProductListParams): GoodsListQuery =>
  ({ businessType: 1, commodityType: CommodityType.material, Keywords: keyword, BrandIds, InventoryIsEnough, HealthCareTypes, ...UNSORTED })
