import { read, write } from '@/core/requests/endpoints'
import type { GroupSection, JoinableControlGroup } from './records'

export const controlGroupEndpoints = {
  /** True where the division lets customers order who are in no group. */
  IS_OPEN_NOT_IN_CONTROL: read<{ divisionId?: string }, boolean>('/query/basics/division/is-open-notincontrol'),
  GROUPS: read<{ PageSize: number; PageIndex: number; keyWords?: string }, JoinableControlGroup[] | null>('/query/commodity/variety-control/controlgroup'),
  GROUPS_BY_INITIAL: read<{ KeyWord: string }, GroupSection[] | null>('/query/commodity/controlgroup/group-pinyin-list'),
  JOIN: write<{ CustomerId: string; ControlGroupId: string }>('/usecase/commodity/variety-control/controlgroup'),
  APPLY_NOT_TO_JOIN: write<{ customerId: string; remake: string }, boolean>('/usecase/person/processaudit/notin-controlgroup-apply'),
}

export const exclusiveSalesEndpoints = {
  CONTROL_GROUP_EXISTCONTROLGROUP: '/query/commodity/controlgroup/control-group-existcontrolgroup',
  EVENT_TRACKING: '/api/log-record/video-related-event-tracking',
  PLAYINFO: 'api/Vod/GetPlayInfo',
  VIDEO_PLAY_AUTH: 'api/Vod/GetVideoPlayAuth',
  AREA_PROVINCE_LIST: '/query/commodity/controlgroup/area-province-list',
  CONTROL_GROUP_CUSTOMER_COUNT_INFO: '/query/commodity/controlgroup/control-group-customer-count-info',
  EXCLUSIVEREGIONAL_CONTROL: '/query/commodity/exclusiveregionalsalescontrols/any',
  EXCLUSIVEREGIONAL_COMMODITY: '/query/commodity/exclusiveregionalsalescontrols/exclusiveregionalsalescontrols-commodity',
  EXCLUSIVEREGIONAL_CUSTOMER: '/query/commodity/exclusiveregionalsalescontrols/exclusiveregionalsalescontrols-customer',
  CONTROL_GROUP_ADD: '/usecase/commodity/controlgroup/control-group-add',
  CONTROL_GROUP_CUSTOMER_CONTROL_PINYIN: '/query/commodity/controlgroup/control-group-customercontrolpinyin',
  COMMDITY_AREAS: '/query/commodity/exclusiveregionalsalescontrols/exclusiveregionalsalescontrolscommodity-areas',
  AREA_CUSTOMER: '/query/commodity/exclusiveregionalsalescontrols/exclusiveregionalsalescontrolscommodity-area-customers',
  CONTROL_SUBMIT: '/usecase/commodity/exclusiveregionalsalescontrols/submit',
  CUSTOMER_AREAS: '/query/commodity/exclusiveregionalsalescontrols/exclusiveregionalsalescontrolscustomer-areas',
  CUSTOMER_AREA_COMMODITY: '/query/commodity/exclusiveregionalsalescontrols/exclusiveregionalsalescontrolscustomer-area-commoditys',
  SELECT_COMMODITY: '/query/commodity/exclusiveregionalsalescontrols/exclusiveregionalsalescontrols-selectcommodity',
  SELECT_CUSTOMER: '/query/commodity/exclusiveregionalsalescontrols/exclusiveregionalsalescontrols-selectcustomer',
  COMMDITY_CAPSULE: '/query/commodity/exclusiveregionalsalescontrols/exclusiveregionalarea-capsule',
  COMMDITY_SUBMIT: '/usecase/commodity/exclusiveregionalsalescontrols/submit',
  AREA_LIST: '/query/commodity/controlgroup/area-list',
  APPROVAL_COUNT: '/query/commodity/variety/control/pending-approval/count',
  CONTROL_GROUP_COUNT: '/query/commodity/controlgroup/count',
  CONTROL_TYPE_TOTAL: '/query/commodity/controlgroup/control-type-total',
  PROVINCE_LIST: '/query/commodity/controlgroup/salesman-province-list',
  JOIN_CONTROL_CUSTOMER_LIST: '/query/commodity/controlgroup/jointcontrolgroupcustomer-page-list',
  DISSOLVE_CUSTOMER: '/usecase/commodity/controlgroup/control-group-dissolve-customer',
  CUSTOMER_GROUP_LIST: '/query/commodity/controlgroup/no-control-commodity-page-list',
  COMMODITY_PAGE_LIST: '/query/commodity/controlgroup/share-control-commodity-page-list',
  CUSTOMER_COMMODITY: '/query/commodity/controlgroup/control-group-customer-commodity',
  CONFLICT_CONTROL_LIST: '/query/commodity/controlgroup/conflict-control-list',
  CONFLICT_CONTROL: '/usecase/commodity/controlgroup/conflict-control-reassigncustomer',
  RELEASE_PAGE_LIST: '/query/commodity/controlgroup/release-customer-page-list',
}
