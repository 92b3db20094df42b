export interface InventoryCountCommodity {
  commodityName: string
  specifications?: string | null
  unit?: string | null
  count: number
}

/** A stock taking with its first lines. */
export interface StockLines {
  id: string
  /** When it was taken. */
  operateTimeTxt?: string | null
  commodities?: InventoryCountCommodity[] | null
  /** It has further lines. */
  hasNext?: boolean | null
}

/** A customer with his latest stock taking, if he has had one. */
export interface InventoryCount extends StockLines {
  customerId: string
  salesmanId: string
  customerName: string
  address?: string | null
  department?: string | null
  salesman?: string | null
}

export interface InventoryCountRecord extends StockLines {
  /** Who took it. */
  operater?: string | null
}

/** Whether the lines are named by the id of a customer's row, or of one of his records. */
export const LineSource = { row: 0, record: 1 } as const
