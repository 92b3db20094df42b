/*
 * Ties the path of each patrol call to the types of its request and its answer. `read` goes with
 * the paths under `/query/` and `write` with those under `/usecase/`. The answers of the reads are
 * typed as nullable, so a caller has to provide for null. The bodies of the writes are types taken
 * from the modules that build them, so a change there carries through to here.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { DailyBody, DayCounts, FiledReport } from './daily/report'
import type { CustomerQuery, PatrolCustomer, PatrolPlan } from './plans/records'
import type { BindingBody } from './recheck/binding'
import type { FollowUpPatient, MedicationPlan, RecheckCard, Screening, Symptom } from './records'
import type { RecheckBody, ScreeningBody } from './screening/submission'

/** Beside those that patrols share with sittings. */
export const patrolEndpoints = {
  PLAN: read<{ id: string }, PatrolPlan | null>('/query/expandbusiness/taskplanning/polling-plan-detail'),
  CUSTOMERS: read<CustomerQuery, PatrolCustomer[] | null>('/query/expandbusiness/taskplanning/polling-customer-list'),

  DAY_COUNTS: read<{ planId: string }, DayCounts | null>('/query/expandbusiness/taskplanning/statistical'),
  DAILY_REPORT: read<{ planId: string }, FiledReport | null>('/query/expandbusiness/taskplanning/daily-detail'),
  FILE_DAILY_REPORT: write<DailyBody>('/usecase/expandbusiness/taskplanning/daily'),
}

/**
 * `SCREENING` and `CARD` answer with partial records, in which even the ids may be missing.
 * `FOLLOW_UPS` takes its page size as `Pagesize`; an object with `pageSize` does not fit its type.
 */
export const patientEndpoints = {
  OF_PLAN: read<PageRequest & { planId: string }, Screening[] | null>('/query/expandbusiness/patientpolling/patient-list'),
  SCREENING: read<{ patientPollingId: string }, Partial<Screening> | null>('/query/expandbusiness/patientpolling/detail'),
  SYMPTOMS: read<void, Symptom[] | null>('/query/expandbusiness/patientpolling/symptom-list'),
  ADVICE: read<{ symptomIdList: string[]; inspectResult?: number | null }, MedicationPlan[] | null>('/query/expandbusiness/patientpolling/medication-guide'),
  SCREEN: write<ScreeningBody>('/usecase/expandbusiness/patientpolling'),

  FOLLOW_UPS: read<{ pageIndex: number; Pagesize: number; searchWord: string }, FollowUpPatient[] | null>(
    '/query/expandbusiness/patientpolling/recheck-patient-list',
  ),
  CARD: read<{ reCheckCardId: string }, Partial<RecheckCard> | null>('/query/expandbusiness/patientpolling/recheck-card-info'),
  BIND_CARD: write<BindingBody>('/usecase/expandbusiness/patientpolling/bind-card'),
  RECHECK: write<RecheckBody>('/usecase/expandbusiness/patientpolling/recheck-patient-info'),
}
