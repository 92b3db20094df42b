import { asNumber } from '@/core/pages/params'
import { inBoth, type ScreenRow } from '@/core/pages/screens'
import type { ConferenceCustomer, MeetingWindow } from './meetings/records'

declare module '@/core/pages/screens' {
  interface Screens {
    MeetingList: NoParams
    MeetingDetail: { id: string }
    CreateMeeting: { id?: string }
    MeetingCustomers: { id: string; salemanIds?: string[] }
    /** "add" answers the editor; "manager" adds its choice to the running meeting `id` itself. */
    SelectMeetingCustomer: { id: string; type: 'add' | 'manager'; salemanIds?: string[]; customers?: readonly ConferenceCustomer[] }
    SelectPopuManager: { salemanIds?: string[]; formData: MeetingWindow }

    MarketingServices: NoParams
    UploadRecord: NoParams
    CaseItemDetail: { id: string; collectType: number }

    ClassicCasesList: NoParams
    ClassicCasesUpload: { id?: string }
  }
  interface Pickers {
    SelectMeetingCustomer: readonly ConferenceCustomer[]
    /** The managers' ids. */
    SelectPopuManager: string[]
  }
}

export const rows: ScreenRow[] = [
  // Not kept in the sub-app: it begins again on "未开始", where a meeting that was just created stands.
  { name: 'MeetingList', path: '/meeting', load: () => import('./meetings/MeetingList.vue') },
  { name: 'MeetingDetail', path: '/meetingDetail', load: () => import('./meetings/detail/MeetingDetail.vue') },
  { name: 'CreateMeeting', path: '/meetingEdit', load: () => import('./meetings/editor/MeetingEditor.vue') },
  { name: 'SelectPopuManager', path: '/meeting/SelectPopuManager', load: () => import('./meetings/editor/ManagerPicker.vue') },
  { name: 'MeetingCustomers', path: '/meetingCustomers', load: () => import('./meetings/attendees/MeetingCustomers.vue') },
  { name: 'SelectMeetingCustomer', path: '/meeting/SelectMeetingCustomer', load: () => import('./meetings/attendees/SelectMeetingCustomer.vue') },

  // Kept, as he may look at the records while he fills in the form.
  { ...inBoth('MarketingServices'), keepAlive: true, load: () => import('./services/MarketingServices.vue') },
  { ...inBoth('UploadRecord'), load: () => import('./services/ServiceRecords.vue') },
  {
    name: 'CaseItemDetail',
    path: '/CaseItemDetail',
    props: params => ({ ...params, collectType: asNumber(params.collectType) }),
    load: () => import('./services/ServiceDetail.vue'),
  },

  { name: 'ClassicCasesList', load: () => import('./cases/ClassicCasesList.vue') },
  { name: 'ClassicCasesUpload', load: () => import('./cases/ClassicCasesUpload.vue') },
]
