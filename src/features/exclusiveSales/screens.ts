/*
 * Ties each screen of exclusive sales to the parameters it is opened with and to the component
 * that shows it. The module declaration adds the parameter types to the shared `Screens`, and
 * `rows` holds the matching entries under the same names. Between the two stand small mappers that
 * turn the parameters into component props, so that several screens can share one component.
 * Components are imported on demand, when a row's `load` is called.
 */
import { asFlag, asTexts } from '@/core/pages/params'
import { inBoth, type Params, type ScreenRow } from '@/core/pages/screens'
import { groupRefOf } from './groupRef'
import type { GroupRef, GroupVarietyRow } from './records'
import type { CustomerStepParams, DistrictStepParams } from './regions/applying/steps'
import type { SelectableVariety } from './regions/records'

type OfGroup = { groupInfo: GroupRef }
type OfVariety = OfGroup & { item: GroupVarietyRow }

/**
 * This merges into the interfaces of the screens module and leaves nothing at run time. A new
 * screen therefore needs an entry here and a row below, with the name spelled alike in both, odd
 * spellings included.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    SelectControlType: NoParams
    SelectControlGroup: { customerId: string }

    NewControl: { days?: number }
    NoControlList: { days?: number }
    ManagerGroupList: NoParams
    GroupList: { page?: 'ManagerGroupList' }
    /**
     * The group comes as `group` here and as `groupInfo` in the `OfGroup` screens; `props` accepts
     * both.
     */
    ControlInfo: { group: GroupRef }
    ConflictAwaitSpecified: OfGroup
    GroupSetting: OfGroup
    MergeGroupList: OfGroup
    AddGroupCustomer: OfGroup
    /** With `type`, the variety goes by its `productId` where it has both ids. */
    NewSelectCustomer: OfVariety & { type?: boolean }
    ReleaseProductList: { customerId: string; controlGroupId: string }

    ManagerControlInfo: { group: GroupRef }
    ReAppoint: OfVariety
    ReSubGroupCustomer: OfVariety
    /**
     * The capital `Id` belongs to the parameter only; the row hands it to the component as `id`.
     */
    ControlGroupCustomers: { Id: string }

    ExclusiveeRgionalControl: NoParams
    RegionControlledGoodsDetail: { commodityId: string }
    RegionControlledCustomersDetail: { customerId: string; controlId?: string }
    ApplyRegionalExclusiveSales: NoParams
    /** The wizard's picker, with what it has; or the first step of more varieties for one customer. */
    AddCommdityPage: { isAdd: true; chosen: readonly SelectableVariety[] } | { customerId?: string }
    AddCustomerPage: CustomerStepParams
    ChooseSpecializeSalesArea: DistrictStepParams

    /** The older details are named for their rows: this one shows one variety, the next one customer. */
    ExclusiveControlledCustomersDetail: { commodityId: string; controlId: string }
    ExclusiveControlledGoodsDetail: { customerId: string; controlId: string }
    ApplyExclusiveControl: NoParams
  }
  // The list has the same type as `chosen`, with which the wizard opens this picker.
  interface Pickers {
    AddCommdityPage: readonly SelectableVariety[]
  }
}

/**
 * Both names of the group end as one `group` prop, and `group` wins where both are given.
 * `groupInfo` itself is not passed on, while the rest, such as `item` or `type`, goes through
 * unchanged.
 */
const props = ({ group, groupInfo, ...others }: Params) => ({ ...others, group: groupRefOf(group ?? groupInfo) })
/**
 * The flag and the two id lists pass through converters, and the three keys are set even for a
 * screen opened without them. The spread comes first so that the converted values replace the raw
 * ones; `chosen` and the others stay as they were.
 */
const ofStep = (params: Params) =>
  ({ ...params, isAdd: asFlag(params.isAdd), commodityIds: asTexts(params.commodityIds), customerIds: asTexts(params.customerIds) })
/**
 * Four screens share this component. `of` says whose detail it is and `isOlder` which generation,
 * while the parameters stay together in one `params` prop. `RegionControlledGoodsDetail`, for
 * example, gets `of: 'variety'` and `isOlder: false`.
 */
const rightsDetail = (of: 'variety' | 'customer', isOlder = false) =>
  ({ load: () => import('./regions/detail/RightsDetail.vue'), props: (params: Params) => ({ of, isOlder, params }) })

/**
 * Keys written after a spread win over those it brings, so `inBoth` stands first in its rows.
 * `ManagerControlInfo` uses the component of `ControlInfo` and adds `isOlder` after the mapped
 * props for the same reason. `NoControlList` has a path of its own that differs from its name.
 */
export const rows: ScreenRow[] = [
  { ...inBoth('SelectControlType'), keepAlive: true, load: () => import('./SelectControlType.vue') },
  { name: 'SelectControlGroup', load: () => import('./SelectControlGroup.vue') },

  { ...inBoth('NewControl'), keepAlive: true, load: () => import('./groups/GroupsIntroduction.vue') },
  { name: 'NoControlList', path: '/NoControl', load: () => import('./groups/GroupsHome.vue') },
  { ...inBoth('ManagerGroupList'), keepAlive: true, load: () => import('./groups/ManagerGroupList.vue') },
  { ...inBoth('GroupList'), load: () => import('./members/GroupCreation.vue') },
  { ...inBoth('ControlInfo'), keepAlive: true, load: () => import('./detail/ControlInfo.vue'), props },
  { ...inBoth('ConflictAwaitSpecified'), keepAlive: true, load: () => import('./conflicts/ConflictAwaitSpecified.vue'), props },
  { name: 'GroupSetting', load: () => import('./settings/GroupSetting.vue'), props },
  { name: 'MergeGroupList', load: () => import('./settings/MergeGroupList.vue'), props },
  { name: 'AddGroupCustomer', load: () => import('./members/AddGroupCustomer.vue'), props },
  { name: 'NewSelectCustomer', load: () => import('./members/NewSelectCustomer.vue'), props },
  { name: 'ReleaseProductList', load: () => import('./release/ReleaseProductList.vue') },

  { name: 'ManagerControlInfo', load: () => import('./detail/ControlInfo.vue'), props: params => ({ ...props(params), isOlder: true }) },
  { name: 'ReAppoint', load: () => import('./older/ReAppoint.vue'), props },
  { name: 'ReSubGroupCustomer', load: () => import('./older/ReSubGroupCustomer.vue'), props },
  { name: 'ControlGroupCustomers', load: () => import('./older/ControlGroupCustomers.vue'), props: ({ Id }) => ({ id: Id }) },

  { ...inBoth('ExclusiveeRgionalControl'), keepAlive: true, load: () => import('./regions/RightsList.vue') },
  { ...inBoth('RegionControlledGoodsDetail'), keepAlive: true, ...rightsDetail('variety') },
  { ...inBoth('RegionControlledCustomersDetail'), keepAlive: true, ...rightsDetail('customer') },
  { ...inBoth('ApplyRegionalExclusiveSales'), keepAlive: true, load: () => import('./regions/applying/VarietyStep.vue') },
  { ...inBoth('AddCommdityPage'), keepAlive: true, load: () => import('./regions/applying/VarietyPicker.vue'), props: ofStep },
  { ...inBoth('AddCustomerPage'), keepAlive: true, load: () => import('./regions/applying/CustomerStep.vue'), props: ofStep },
  { ...inBoth('ChooseSpecializeSalesArea'), keepAlive: true, load: () => import('./regions/applying/DistrictStep.vue'), props: ofStep },

  { name: 'ExclusiveControlledCustomersDetail', ...rightsDetail('variety', true) },
  { name: 'ExclusiveControlledGoodsDetail', ...rightsDetail('customer', true) },
  { name: 'ApplyExclusiveControl', load: () => import('./regions/applying/OlderApplication.vue') },
]
