/*
 * Gathers the server calls for meetings and their managers, customers and orders, with the types
 * of what goes out and comes back. `read` and `write` tell a query from a change, and not the HTTP
 * method: several reads are posted, and the removal of a meeting is a write sent by get. The list
 * answers may be null, so callers need a fallback.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type {
  AcademicConference, AcademicConferenceSummary, Attendee, ConferenceCustomer, ConferenceForm, ConferenceManager, ConferenceOrder, ConferenceState,
  MeetingWindow,
} from './records'

/** `enable` is an empty text until the filter was used, and absent once it was taken back. */
export interface CustomerQuery {
  customerName: string
  enable?: boolean | ''
}

/**
 * Only the start and end of the window go along, so the search for free managers doesn't say which
 * meeting it is for.
 */
type ManagerQuery = PageRequest & Omit<MeetingWindow, 'id'> & { salemanName: string }

/**
 * `as const` keeps the type at 'post'; without it `by` would widen to any string.
 */
const byPost = { by: 'post' } as const

/**
 * `MEETING_SUBMIT` serves new and stored meetings alike, which is why the form's `id` is optional.
 * Adding customers names the meeting and the customers, whereas removing them sends `ids` alone,
 * with no meeting beside them.
 */
export const meetingEndpoints = {
  MEETING_CONFERECES_POST: read<PageRequest & { state: ConferenceState; academicConferenceName: string }, AcademicConferenceSummary[] | null>(
    '/query/expandbusiness/academic-conference/academic-conferences', byPost,
  ),
  MEETING_CONFERECES_DETAIL: read<{ id: string; divisionId?: string }, AcademicConference | null>(
    '/query/expandbusiness/academic-conference/academic-conference-detail',
  ),
  MEETING_CONFERECES_SALESMANS: read<Partial<ManagerQuery> & { academicConferenceId: string }, ConferenceManager[] | null>(
    '/query/expandbusiness/academic-conference/get-academicconference-salesmans',
  ),
  MEETING_CONFERECES_CUSTOMER: read<PageRequest & Partial<CustomerQuery> & { id: string }, Attendee[] | null>(
    '/query/expandbusiness/academic-conference/academic-conference-customers', byPost,
  ),
  MEETING_CONFERECES_ORDER: read<PageRequest & { id: string }, ConferenceOrder[] | null>(
    '/query/expandbusiness/academic-conference/academic-conference-orders', byPost,
  ),
  MEETING_ID_DEPARMENT: read<void, string | null>('/query/expandbusiness/academic-conference/saleman-province-deparmentid', byPost),
  /** The promotion managers who are free in a window. */
  MEETING_SELECTNOT_SALEMAN: read<ManagerQuery, ConferenceManager[] | null>('/query/expandbusiness/academic-conference/select-saleman-not-academicconference'),
  MEETING_SELECT_CUSTOMER: read<PageRequest & CustomerQuery & { academicConferenceId: string; salemanIds: string[] }, ConferenceCustomer[] | null>(
    '/query/expandbusiness/academic-conference/select-customers', byPost,
  ),

  MEETING_SUBMIT: write<ConferenceForm>('/usecase/expandbusiness/academic-conference/create-or-edit-academic-conference'),
  MEETING_CONFERECES_ID_APPLY_DELETE: write<{ id: string }>('/usecase/expandbusiness/academic-conference/remove-academic-conference', { by: 'get' }),
  MEETING_ADD_CUSTOMER: write<{ id: string; customerIds: string[] }>('/usecase/expandbusiness/academic-conference/add-academic-conference-customer'),
  MEETING_REMOVE_CUSTOMER: write<{ ids: string[] }>('/usecase/expandbusiness/academic-conference/remove-academic-conference-customer'),
}
