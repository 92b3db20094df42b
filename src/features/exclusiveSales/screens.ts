import type { Coming, Params, ScreenName, ScreenRow } from '@/core/pages/screens'
import { groupRefOf } from './groupRef'
import type { GroupRef, GroupVarietyRow } from './records'

type OfGroup = { groupInfo: GroupRef }
type OfVariety = OfGroup & { item: GroupVarietyRow }

declare module '@/core/pages/screens' {
  interface Screens extends Coming<'ExclusiveeRgionalControl'> {
    SelectControlType: NoParams
    SelectControlGroup: { customerId: string }

    NewControl: { days?: number }
    NoControlList: { days?: number }
    ManagerGroupList: NoParams
    GroupList: { page?: 'ManagerGroupList' }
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
    ControlGroupCustomers: { Id: string }
  }
}

const inBoth = (name: ScreenName, keepAlive = true) => ({ name, path: `/${name}`, keepAlive })
const props = ({ group, groupInfo, ...others }: Params) => ({ ...others, group: groupRefOf(group ?? groupInfo) })

export const rows: ScreenRow[] = [
  { ...inBoth('SelectControlType'), load: () => import('./SelectControlType.vue') },
  { name: 'SelectControlGroup', load: () => import('./SelectControlGroup.vue') },

  { ...inBoth('NewControl'), load: () => import('./groups/GroupsIntroduction.vue') },
  { name: 'NoControlList', path: '/NoControl', load: () => import('./groups/GroupsHome.vue') },
  { ...inBoth('ManagerGroupList'), load: () => import('./groups/ManagerGroupList.vue') },
  { ...inBoth('GroupList', false), load: () => import('./members/GroupCreation.vue') },
  { ...inBoth('ControlInfo'), load: () => import('./detail/ControlInfo.vue'), props },
  { ...inBoth('ConflictAwaitSpecified'), load: () => import('./conflicts/ConflictAwaitSpecified.vue'), props },
  { name: 'GroupSetting', load: () => import('./settings/GroupSetting.vue'), props },
  { name: 'MergeGroupList', load: () => import('./settings/MergeGroupList.vue'), props },
  { name: 'AddGroupCustomer', load: () => import('./members/AddGroupCustomer.vue'), props },
  { name: 'NewSelectCustomer', load: () => import('./members/NewSelectCustomer.vue'), props },
  { name: 'ReleaseProductList', load: () => import('./release/ReleaseProductList.vue') },

  { name: 'ManagerControlInfo', load: () => import('./detail/ControlInfo.vue'), props: params => ({ ...props(params), isOlder: true }) },
  { name: 'ReAppoint', load: () => import('./older/ReAppoint.vue'), props },
  { name: 'ReSubGroupCustomer', load: () => import('./older/ReSubGroupCustomer.vue'), props },
  { name: 'ControlGroupCustomers', load: () => import('./older/ControlGroupCustomers.vue'), props: ({ Id }) => ({ id: Id }) },
]
