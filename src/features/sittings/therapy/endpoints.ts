/*
 * Endpoints of therapy plans: the list, a plan with its sign days and prescriptions, the details
 * and goods of one day, and the writes that save, delete or hand in. A sign day supplies the
 * `taskPlanningId` with which its details are read. The base path and the verdict path are
 * exported because the store check builds its own endpoints on them.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { DayDetails, PrescriptionRecord, TherapyForm, TherapyPlan, TherapySignDay } from './records'

export const THERAPY = '/query/expandbusiness/therapy-penetration'
/** The salesman's result goes here with the two ids alone, the superior's verdict with more. */
export const SET_PASS_STATUS = '/usecase/expandbusiness/therapy-penetration/store-verification/set-pass-status'

/**
 * Shared by the two reads about one sitting. Both fields are required here although a
 * `TherapySignDay` may lack them, so a caller has to settle them before asking.
 */
interface OfSitting {
  taskPlanningId: string
  isDigestionFilling: boolean
}

export const therapyEndpoints = {
  PLANS: read<PageRequest & { processStatus: number; keyWords: string }, TherapyPlan[] | null>(`${THERAPY}/infos`),
  PLAN: read<{ id: string }, TherapyPlan | null>(`${THERAPY}/details`),
  SIGN_DAYS: read<{ therapyPenetrationId: string }, TherapySignDay[] | null>(`${THERAPY}/details-sign-days`),
  DAY: read<OfSitting & { therapyConfigId: string }, DayDetails | null>(`${THERAPY}/details-sign-day-details`),
  DAY_GOODS: read<OfSitting & PageRequest, { commodityName: string; count: number }[] | null>(`${THERAPY}/details-sign-day-details-commodity-infos`),
  PRESCRIPTIONS: read<PageRequest & { therapyPenetrationId: string }, PrescriptionRecord[] | null>(`${THERAPY}/details-prescription-infos`),

  SAVE: write<TherapyForm & { therapyConfigId: string; id?: string }>('/usecase/person/therapy-penetration/set'),
  DELETE: write<{ id: string }>('/usecase/expandbusiness/therapy-penetration/del'),
  SUBMIT_RESULT: write<{ storeVerificationId: string; therapyPenetrationId: string }>(SET_PASS_STATUS),
}
