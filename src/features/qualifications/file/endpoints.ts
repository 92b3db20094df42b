/*
 * Types the requests of a customer's qualification file: its review state and stored parts are
 * read by customer id, and what `bodyOf` builds is written through `SUBMIT`.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { FirstCampCustomer } from '@/features/customers/records'
import type { Submission } from './body'
import type { BasicInformation, StoredCertificates } from './records'

export interface ReviewState {
  auditStatus: number
  isSubmitAudit: boolean
  isFirstAuthStatus: boolean
  auditRemark: string | null
}

type OfCustomer = { customerId: string }

/**
 * The two REL requests answer in the same types as their namesakes, so the same code can take
 * either. Basic information, certificates and review state may be null, which callers must allow
 * for; the two yes-or-no reads declare no null.
 */
export const fileEndpoints = {
  CUSTOMER_TYPES: read<void, { name: string; value: number }[] | null>('/query/basics/division/getcustomertypelist', { quiet: true }),
  IS_CHILD_STORE: read<OfCustomer, boolean>('/query/person/customer-business-information/ischildstore'),
  IS_FIRST_AUTH_STATUS: read<OfCustomer, boolean>('/query/person/customer-business-information/isfirstauthstatus'),
  AUTH_STATUS: read<OfCustomer, ReviewState | null>('/query/person/customer-business-information/auth-status'),
  BASIC_INFORMATION: read<OfCustomer, BasicInformation | null>('/query/person/customer-business-information/basic-information'),
  REL_BASIC_INFORMATION: read<OfCustomer, BasicInformation | null>('/query/person/customer-business-information/rel-basic-information'),
  CERTIFICATES: read<OfCustomer, StoredCertificates | null>('/query/person/customer-business-information/certificates'),
  REL_CERTIFICATES: read<OfCustomer, StoredCertificates | null>('/query/person/customer-business-information/relcertificates'),
  SUBMIT: write<Submission>('/usecase/person/salesman-business-information'),
  /** `firstOrderStatus` is the key of a tab here, not a customer's status. */
  PROBLEMS: read<PageRequest & { CustomerName: string; firstOrderStatus: number }, FirstCampCustomer[] | null>(
    '/query/person/customer/waitdeal-question-customer-info',
  ),
}
