/*
 * Lets one detail work in two directions: the customers who hold a variety, or the varieties that
 * a customer holds. Each side asks its own endpoints, parts the head from the rest and shapes rows
 * into `Held`, which the functions of `choice.ts` work on. `load` brings the districts, and
 * `loadRows` then the rows of one of them; `loadOlder` brings all rows at once. `rightsOf` joins
 * the chosen ids with the one the detail was opened for.
 */
import { confirmed, mapResult, type ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { auth } from '@/core/session/session'
import { regionEndpoints, type DetailParams } from '../endpoints'
import type { HeldVariety, Holder, RegionalAreaCustomer, RegionalAreaInfo, Rights, SelectableVariety } from '../records'
import { searchPostTypeOf } from '../submission'
import type { Held } from './choice'

/** What a detail shows: districts whose rows are still to be asked for, or in an older one the rows themselves. */
export interface Detail {
  head: { variety: HeldVariety } | { customer: Holder }
  /** False of a colleague's customer. */
  mayChange: boolean
  districts?: RegionalAreaInfo[] | null
  rows?: Held[]
}

/** Rights as seen from one variety, or from one customer. */
interface Side {
  addText: string
  /** Whether more can be added even before the detail is there. */
  alwaysAdds: boolean
  olderHeading: string
  otherDistrict: string
  noneChosen: string
  /**
   * The field of the district's record that `withRows` fills, so it must suit the kind of row this
   * side makes.
   */
  rowsKey: 'customerList' | 'commodityList'
  load(host: Host, params: DetailParams): Promise<ApiResult<Detail>>
  loadOlder(host: Host, params: DetailParams): Promise<ApiResult<Detail>>
  loadRows(host: Host, params: DetailParams, areaId: string): Promise<ApiResult<Held[]>>
  add(host: Host, params: DetailParams): void
  rightsOf(params: DetailParams, chosenIds: string[]): Rights
}

/**
 * A function, so that the post is read for each request and not once when the module loads.
 */
const byPost = () => ({ searchPostType: searchPostTypeOf(auth.getPost()) })
/**
 * `shape` is typed to get data that is not null, so the sides guard only the fields within, as in
 * `customers ?? []`.
 */
const shaped = async <T, U>(asked: Promise<ApiResult<T>>, shape: (data: NonNullable<T>) => U) => mapResult(confirmed(await asked), shape)

/**
 * Takes any value as the lock: undefined and null leave the row open.
 */
const customerRow = (customer: RegionalAreaCustomer, isLocked: unknown): Held => ({ id: customer.customerId, isLocked: !!isLocked, customer })
const varietyRow = (variety: SelectableVariety, isLocked: unknown): Held => ({ id: variety.commodityId, isLocked: !!isLocked, variety })

export const sides: Record<'variety' | 'customer', Side> = {
  variety: {
    addText: '增加客户',
    alwaysAdds: true,
    olderHeading: '专销客户列表',
    otherDistrict: '只能选择同区域的客户',
    noneChosen: '请选择需要解除专销的客户',
    rowsKey: 'customerList',
    // Taking `areaInfos` out leaves the variety's own fields for the head.
    load: (host, params) =>
      shaped(host.ask(regionEndpoints.COMMDITY_AREAS, params), ({ areaInfos, ...variety }) => ({ head: { variety }, mayChange: true, districts: areaInfos })),
    loadOlder: (host, params) =>
      shaped(host.ask(regionEndpoints.OLDER_CUSTOMERS, params), ({ customers, ...variety }) =>
        ({ head: { variety }, mayChange: true, rows: (customers ?? []).map(row => customerRow(row, row.checked)) })),
    // Someone else's customer is locked, also when `isMyCustomer` is missing, and `afterTap` then
    // ignores taps on him.
    loadRows: (host, { commodityId }, areaId) =>
      shaped(host.ask(regionEndpoints.AREA_CUSTOMER, { areaId, commodityId, ...byPost() }), rows => rows.map(row => customerRow(row, !row.isMyCustomer))),
    add: (host, { commodityId }) => host.open('AddCustomerPage', { commodityId }),
    // For variety '7' with 'a' and 'b' chosen: `customerIds` ['a', 'b'], `commodityIds` ['7'].
    rightsOf: ({ commodityId = '' }, customerIds) => ({ customerIds, commodityIds: [commodityId] }),
  },

  customer: {
    addText: '增加品种',
    alwaysAdds: false,
    olderHeading: '专销品种列表',
    otherDistrict: '只能选择同区域的商品',
    noneChosen: '请选择需要解除专销的商品',
    rowsKey: 'commodityList',
    // Here the whole customer is one's own or not, so `isMyCustomer` decides `mayChange`; if it is
    // missing, nothing may be changed.
    load: (host, params) =>
      shaped(host.ask(regionEndpoints.CUSTOMER_AREAS, { ...params, ...byPost() }), ({ areaInfos, isMyCustomer, ...customer }) =>
        ({ head: { customer }, mayChange: !!isMyCustomer, districts: areaInfos })),
    loadOlder: (host, params) =>
      shaped(host.ask(regionEndpoints.OLDER_COMMODITIES, params), ({ commoditys, ...customer }) =>
        ({ head: { customer }, mayChange: true, rows: (commoditys ?? []).map(row => varietyRow(row, row.checked)) })),
    // No row is locked, since `load` has settled the matter for the customer as a whole.
    loadRows: (host, { customerId }, areaId) =>
      shaped(host.ask(regionEndpoints.CUSTOMER_AREA_COMMODITY, { areaId, customerId }), rows => rows.map(row => varietyRow(row, false))),
    add: (host, { customerId }) => host.open('AddCommdityPage', { customerId }),
    // The other way round: one customer, and the chosen ids are varieties.
    rightsOf: ({ customerId = '' }, commodityIds) => ({ customerIds: [customerId], commodityIds }),
  },
}
