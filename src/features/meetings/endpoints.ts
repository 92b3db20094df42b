/*
 * Names the paths for academic conferences: their list and detail, the people and orders that
 * belong to them, the choices for filling them, and the changes made to them. The whole map goes
 * through `endpoints` at once, without types for request or answer.
 */
import { endpoints } from '@/core/requests/endpoints'

/**
 * The path tells more than the key: MEETING_CONFERECES_POST is a query for the list. Four entries
 * lie under `/usecase/`, namely submitting, removing a conference, and adding or removing a
 * customer.
 */
export const meetingEndpoints = endpoints({
  MEETING_CONFERECES_POST: '/query/expandbusiness/academic-conference/academic-conferences',
  MEETING_CONFERECES_ID_APPLY_DELETE: '/usecase/expandbusiness/academic-conference/remove-academic-conference',
  MEETING_CONFERECES_DETAIL: '/query/expandbusiness/academic-conference/academic-conference-detail',
  MEETING_CONFERECES_SALESMANS: '/query/expandbusiness/academic-conference/get-academicconference-salesmans',
  MEETING_CONFERECES_CUSTOMER: '/query/expandbusiness/academic-conference/academic-conference-customers',
  MEETING_CONFERECES_ORDER: '/query/expandbusiness/academic-conference/academic-conference-orders',
  MEETING_CONFIG_INFOS: '/query/expandbusiness/therapy-penetration/therapy-config-infos',
  MEETING_ID_DEPARMENT: '/query/expandbusiness/academic-conference/saleman-province-deparmentid',
  MEETING_SUBMIT: '/usecase/expandbusiness/academic-conference/create-or-edit-academic-conference',
  MEETING_SELECTNOT_SALEMAN: '/query/expandbusiness/academic-conference/select-saleman-not-academicconference',
  MEETING_SELECT_CUSTOMER: '/query/expandbusiness/academic-conference/select-customers',
  MEETING_ADD_CUSTOMER: '/usecase/expandbusiness/academic-conference/add-academic-conference-customer',
  MEETING_REMOVE_CUSTOMER: '/usecase/expandbusiness/academic-conference/remove-academic-conference-customer',
  MEETING_SELECTED_DIGESTIONMANAGER: '/query/person/digestionmanager/list',
})
