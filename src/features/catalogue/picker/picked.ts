/** Goods as the picker's list brings them: services differ in what they call a thing. */
export interface GoodsPickRow {
  id: string
  commodityName?: string | null
  name?: string | null
  url?: string | null
  logo?: string | null
  specification?: string | null
  specifications?: string | null
  unit?: string | null
  /** It can't be chosen. */
  checked?: boolean
}

/** The one form in which the picker shows goods, and hands them over. */
export interface PickedGoods {
  id: string
  name: string
  specifications?: string
  unit?: string
  picture?: string
  isBarred?: boolean
}

export const pickedOf = (row: GoodsPickRow): PickedGoods => ({
  id: row.id,
  name: row.commodityName || row.name || '',
  specifications: row.specification || row.specifications || '',
  unit: row.unit ?? '',
  picture: row.url || row.logo || '',
  isBarred: row.checked,
})
