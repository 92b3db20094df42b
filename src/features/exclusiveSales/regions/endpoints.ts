/*
 * Declares the server calls for regional exclusive rights, pairing each path with the parameters
 * it takes and the answer it gives. The reads serve lists, details of one variety or one customer,
 * and pickers; the two writes go under `/usecase`. `CONTROL_SUBMIT` takes applications and
 * releases alike, while `OLDER_RELEASE` takes only a release. Answers are typed with `null`, so a
 * caller has to handle an empty answer.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type {
  AreaCapsuleGroup, HeldVariety, Holder, InDistricts, OlderRelease, RegionalArea, RegionalAreaCustomer, RegionalControlSubmission, SearchPostType,
  SelectableCustomer, SelectableVariety,
} from './records'

/**
 * `RIGHTS` is joined to its endings as plain text. "-commodity" brings its own hyphen, while
 * "commodity-areas" follows the last "s" directly, so a separator added to `RIGHTS` would change
 * each path built on it.
 */
const QUERY = '/query/commodity/exclusiveregionalsalescontrols'
const USECASE = '/usecase/commodity/exclusiveregionalsalescontrols'
/** Most paths say it twice. */
const RIGHTS = `${QUERY}/exclusiveregionalsalescontrols`

type Search = PageRequest & { queryValue: string }
type ByPost = { searchPostType: SearchPostType }
/**
 * The ids form an array under either key, also under the singular `commodityId`. Only
 * `SELECT_CUSTOMER` uses this type, and it takes its search text as `keyWords`, where `Search` has
 * `queryValue`.
 */
export type OfVarieties = { commodityIds: string[] } | { commodityId: string[] }
/** What a detail was opened with goes to the server as it is. */
export type DetailParams = { commodityId?: string; customerId?: string; controlId?: string }

export const regionEndpoints = {
  /** Whether he has any regional right to look at. */
  EXCLUSIVEREGIONAL_CONTROL: read<void, boolean | null>(`${QUERY}/any`),
  EXCLUSIVEREGIONAL_COMMODITY: read<Search, (HeldVariety & { commodityId: string })[] | null>(`${RIGHTS}-commodity`),
  EXCLUSIVEREGIONAL_CUSTOMER: read<Search, (Holder & { customerId: string })[] | null>(`${RIGHTS}-customer`),

  COMMDITY_AREAS: read<DetailParams, (HeldVariety & InDistricts) | null>(`${RIGHTS}commodity-areas`),
  AREA_CUSTOMER: read<ByPost & { areaId: string; commodityId?: string }, RegionalAreaCustomer[] | null>(`${RIGHTS}commodity-area-customers`),
  CUSTOMER_AREAS: read<DetailParams & ByPost, (Holder & InDistricts & { isMyCustomer?: boolean | null }) | null>(`${RIGHTS}customer-areas`),
  CUSTOMER_AREA_COMMODITY: read<{ areaId: string; customerId?: string }, SelectableVariety[] | null>(`${RIGHTS}customer-area-commoditys`),

  SELECT_COMMODITY: read<Search, SelectableVariety[] | null>(`${RIGHTS}-selectcommodity`),
  SELECT_CUSTOMER: read<PageRequest & ByPost & OfVarieties & { keyWords: string }, SelectableCustomer[] | null>(`${RIGHTS}-selectcustomer`),
  /** The server is told 0 twice, by whatever road the districts are reached. */
  COMMDITY_CAPSULE: read<{ queryType: 0; customerIds: string[]; id: 0 }, AreaCapsuleGroup[] | null>(`${QUERY}/exclusiveregionalarea-capsule`, { by: 'post' }),
  /** Files an application or a release. It has no id against doubles. */
  CONTROL_SUBMIT: write<RegionalControlSubmission>(`${USECASE}/submit`),

  OLDER_AREAS: read<void, RegionalArea[] | null>(`${QUERY}/exclusiveregionalarea`),
  OLDER_CUSTOMERS: read<DetailParams, (HeldVariety & { customers?: RegionalAreaCustomer[] | null }) | null>(`${RIGHTS}commodity-customers`),
  OLDER_COMMODITIES: read<DetailParams, (Holder & { commoditys?: SelectableVariety[] | null }) | null>(`${RIGHTS}customer-commoditys`),
  OLDER_RELEASE: write<OlderRelease>(`${USECASE}/exclusiveregionalsalescontrols-submit`),
}
