/*
 * Declares the catalogue's requests, each with the type of what it asks and of what it answers.
 * Most come in pairs made by forBoth, one for an area and one for a customer, so a caller picks
 * the side once and treats both alike. Answers may be null, which callers have to allow for.
 */
import { read, write } from '@/core/requests/endpoints'
import type { OffsetPage } from '@/core/screen/usePagedList'
import type { LazyGoodsRecord } from '@/features/goods/records'
import type { GoodsPickRow } from './picker/picked'
import type { Brand, BrandQuery, Buyer, CategoryNode, GoodsListQuery, NewGoodsReport } from './records'

/** The services answer on one path for an area, and on another on a customer's behalf. */
const forBoth = <E>(endpoint: (side: string) => E) => ({ area: endpoint('area-lookup'), customer: endpoint('buying-agent') })

const commodity = '/query/commodity'
const quiet = { quiet: true }

/**
 * In a pair only the side in the path differs: GOODS.area reads
 * /query/commodity/tabulation/area-lookup/lazy-loading/infos, and GOODS.customer has buying-agent
 * in that place. GOODS_TO_PICK writes out the customer's path itself, so a change to that path has
 * to be made in both.
 */
export const catalogueEndpoints = {
  GOODS: forBoth(side =>
    read<GoodsListQuery & { Offset: number; Size: number }, OffsetPage<LazyGoodsRecord> | null>(`${commodity}/tabulation/${side}/lazy-loading/infos`)),
  TREE: forBoth(side => read<Buyer & { IsControl?: boolean }, CategoryNode[] | null>(`${commodity}/operation-classify/${side}/by-tree/all`)),
  COUNTED_TREE: forBoth(side =>
    read<Buyer & { isControl?: boolean }, CategoryNode[] | null>(`${commodity}/operation-classify/${side}/with-commodity-count/by-tree/all`, quiet)),
  BRANDS: forBoth(side => read<BrandQuery, Brand[] | null>(`${commodity}/commodity-search-condition/${side}/brand`)),

  /** The customer's list once more, as the field work asks for it. */
  GOODS_TO_PICK: read<
    { customerId: string; isInBusinessScope: true; offset: number; size: number; keywords: string; orderBy: 0 }, OffsetPage<GoodsPickRow> | null
  >(`${commodity}/tabulation/buying-agent/lazy-loading/infos`),


  COLLECT_DESCRIPTION: read<{ Type: 2 }, string | null>('/api_goods/EmployeeGoodsSku/newCollectDescribe', quiet),
  COLLECT: write<NewGoodsReport & { ImgList: string[]; CommitBodyType: 2 }>('/api_goods/EmployeeGoodsSku/addNewCollection', { by: 'put' }),
}
