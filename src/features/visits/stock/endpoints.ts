/*
 * Binds the requests for stock takings to their paths and types, three reads and one write. LIST
 * and RECORDS bring each stock taking with its first lines, and LINES fetches more by offset and
 * size, with `source` telling whose id is sent.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { InventoryCount, InventoryCountCommodity, InventoryCountRecord } from './records'

interface LinesQuery {
  inventoryCountRecordId: string
  offset: number
  size: number
  /** One of `LineSource`. */
  source: number
}

interface StockBody {
  divisionId?: string
  salesmanId: string
  customerId: string
  /**
   * Counts go out as text, though `InventoryCountCommodity` brings them back as numbers.
   */
  commodities: { commodityId: string; count: string }[]
}

export const stockEndpoints = {
  LIST: read<PageRequest & { customerName: string }, InventoryCount[] | null>('/query/expandbusiness/inventorycount/list'),
  RECORDS: read<PageRequest & { inventoryCountId: string }, InventoryCountRecord[] | null>('/query/expandbusiness/inventorycount/details'),
  LINES: read<LinesQuery, { datas?: InventoryCountCommodity[] | null; hasNext?: boolean } | null>(
    '/query/expandbusiness/inventorycount/lazy-loading/commodities',
  ),
  SAVE: write<StockBody>('/usecase/expandbusiness/inventorycount/save'),
}
