/*
 * Types the requests about control groups: an entry pairs a path with the keys it is sent and, for
 * reads, the answer it is expected to bring. One table holds the reads and a few writes, the other
 * the writes that change a group. Defining an entry sends nothing; callers hand it to `host.ask`,
 * as `askCustomers` does. The answer types exist only at compile time, so a field the server
 * renames goes unnoticed here. Where a type admits null, the caller has to deal with it, as
 * `candidatesOf` does with `?? []`.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type {
  ConflictFilter, ConflictVariety, ControlGroupRecord, CustomerPinyinAnswer, District, GroupSection, GroupVarietyRow, JoinableControlGroup, MemberPage,
  ReassignInfo, ReleaseCustomerRow, ReleaseVarietyRow,
} from './records'

/**
 * Put before a path's last part: `${QUERY}/count` becomes `/query/commodity/controlgroup/count`.
 * Several reads spell their path out, among them `GROUPS_BY_INITIAL` with this very prefix, so a
 * change here does not reach them.
 */
const QUERY = '/query/commodity/controlgroup'
/**
 * The same for writes. `merge` and `unmerge` lie outside it, under `jointcontrols`. The older
 * endpoints take over the path of `redesignate`, so a change here moves `REAPPOINT` as well.
 */
const USECASE = '/usecase/commodity/controlgroup'

/**
 * Fits only requests that spell the key just so. Others call the group `id`, `groupId`, `GroupId`
 * or `ControlGroupId`, and need a type of their own.
 */
type OfGroup = { controlGroupId: string }
/**
 * Serves the open and the shared varieties. A member's varieties are asked for with `Id`,
 * `CustomerId` and `ProductName` instead, and conflicts by `ConflictFilter`.
 */
type VarietyQuery = PageRequest & { ControlGroupId: string; CommodityName: string }
/** The detail spells the page's number in small letters, the merging with a capital. */
type MemberQuery = OfGroup & { pageSize: number } & ({ pageindex: number } | { pageIndex: number; isIncludeDetails: false })
/**
 * Two ways to ask the same endpoint: by text, perhaps within a district, or by a variety in a
 * group. The district goes by its code here, not by the `areaId` that the lists of groups use.
 * `askCustomers` passes either form on unchanged.
 */
export type CustomerQuery = { QueryValue: string; AreaCode?: string; salesmanValue?: string } | { GroupId: string; ProductId: string }

/**
 * Entries typed `void` are asked without parameters. `AREA_LIST` and `AREA_PROVINCE_LIST` have the
 * same type, so that `useGroupSearch` can be given either one. The spelling of the page keys
 * differs from entry to entry: `GROUPS` has `PageSize`, `JOIN_CONTROL_CUSTOMER_LIST` has
 * `pageSize`.
 */
export const controlGroupEndpoints = {
  /** True where the division lets customers order who are in no group. */
  IS_OPEN_NOT_IN_CONTROL: read<{ divisionId?: string }, boolean>('/query/basics/division/is-open-notincontrol'),
  GROUPS: read<{ PageSize: number; PageIndex: number; keyWords?: string }, JoinableControlGroup[] | null>('/query/commodity/variety-control/controlgroup'),
  GROUPS_BY_INITIAL: read<{ KeyWord: string }, GroupSection[] | null>('/query/commodity/controlgroup/group-pinyin-list'),
  JOIN: write<{ CustomerId: string; ControlGroupId: string }>('/usecase/commodity/variety-control/controlgroup'),
  APPLY_NOT_TO_JOIN: write<{ customerId: string; remake: string }, boolean>('/usecase/person/processaudit/notin-controlgroup-apply'),

  CONTROL_GROUP_EXISTCONTROLGROUP: read<void, boolean | null>(`${QUERY}/control-group-existcontrolgroup`),
  EVENT_TRACKING: write<{ logRecordType: 1; businessId: string; content: string }>('/api/log-record/video-related-event-tracking', {
    quiet: true,
    keepalive: true,
  }),

  AREA_LIST: read<void, District[] | null>(`${QUERY}/area-list`, { quiet: true }),
  AREA_PROVINCE_LIST: read<void, District[] | null>(`${QUERY}/area-province-list`, { quiet: true }),
  CONTROL_GROUP_CUSTOMER_COUNT_INFO: read<PageRequest & { keyWord: string; areaId?: string; isSalesman: boolean }, ControlGroupRecord[] | null>(
    `${QUERY}/control-group-customer-count-info`,
  ),
  /** How many conflicts wait, and how many customers have rights that run out. */
  APPROVAL_COUNT: read<void, number | null>('/query/commodity/variety/control/pending-approval/count'),
  CONTROL_GROUP_COUNT: read<void, number | null>(`${QUERY}/count`),

  CONTROL_GROUP_CUSTOMER_CONTROL_PINYIN: read<CustomerQuery, CustomerPinyinAnswer | null>(`${QUERY}/control-group-customercontrolpinyin`),
  JOIN_CONTROL_CUSTOMER_LIST: read<MemberQuery, MemberPage | null>(`${QUERY}/jointcontrolgroupcustomer-page-list`),
  CONTROL_TYPE_TOTAL: read<OfGroup, { notControlNumber?: number | null; controlNumber?: number | null } | null>(`${QUERY}/control-type-total`),
  /** The promotion managers who own the group. */
  PROVINCE_LIST: read<{ id: string }, { salesmanName: string; departmentName?: string | null }[] | null>(`${QUERY}/salesman-province-list`),
  JOINT_CONTROL: read<OfGroup, { isSet?: boolean | null } | null>('/query/commodity/jointcontrols'),
  IS_DISSOLVE_AUDITING: read<{ id: string }, boolean | null>(`${QUERY}/is-dissolve-group-auditing`),

  /** The varieties that nobody holds, that several share, that one member holds, and that several claim. */
  CUSTOMER_GROUP_LIST: read<VarietyQuery, GroupVarietyRow[] | null>(`${QUERY}/no-control-commodity-page-list`),
  COMMODITY_PAGE_LIST: read<VarietyQuery, GroupVarietyRow[] | null>(`${QUERY}/share-control-commodity-page-list`),
  CUSTOMER_COMMODITY: read<PageRequest & { Id: string; CustomerId: string; ProductName: string; GroupByTime?: number }, GroupVarietyRow[] | null>(
    `${QUERY}/control-group-customer-commodity`,
  ),
  CONFLICT_CONTROL_LIST: read<ConflictFilter & Partial<OfGroup>, ConflictVariety[] | null>(`${QUERY}/conflict-control-list`),

  RELEASE_PAGE_LIST: read<PageRequest & { keyWords: string }, ReleaseCustomerRow[] | null>(`${QUERY}/release-customer-page-list`),
  RELEASE_COMMODITY_LIST: read<PageRequest & OfGroup & { customerId: string; stockStatus: number; keyWords: string }, ReleaseVarietyRow[] | null>(
    `${QUERY}/release-commodity-page-list`,
  ),
}

/** What can be done with a group. `dissolve`, `removeMember` and `redesignate` take rights away, and so only file a request. */
export const ControlGroupAction = {
  create: write<{ controlGroupName: string; customerIds: string[] }>(`${USECASE}/control-group-add`),
  addMember: write<{ customerIds: string[]; groupId: string }>(`${USECASE}/control-group-add-customer`),
  rename: write<{ id: string; name: string }>(`${USECASE}/set-name`),
  dissolve: write<{ id: string; reson: string; groupName: string }>(`${USECASE}/control-group-dissolve`),
  removeMember: write<{ reson: string; id: string; groupId: string; groupName: string }>(`${USECASE}/control-group-dissolve-customer`),
  redesignate: write<{ productId: string; customerIds: string[]; groupId: string; groupName: string; reason: string; oldCustomerId: string[] }>(
    `${USECASE}/control-group-dissolve-reassigncustomer`,
  ),
  merge: write<OfGroup & { customerIds: string[] }>('/usecase/commodity/jointcontrols/bind'),
  unmerge: write<OfGroup & { jointControlId: string }>('/usecase/commodity/jointcontrols/unbinding'),
  resolveConflict: write<{ reassignInfos: ReassignInfo[] }>(`${USECASE}/conflict-control-reassigncustomer`),
}
