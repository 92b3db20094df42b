/*
 * Declares the requests for a customer's screening answers and for the lender's results, with the
 * types of what goes out and comes back. Each read may yield null instead of its data, so callers
 * have to allow for that; the save is the one write.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { Activation, OptionGroup, Screening, ScreeningCustomer } from './records'

/**
 * Both paged lists search by name; the screening list also demands a completion status, while the
 * status of the other may be left out.
 */
type Search = PageRequest & { customerName: string }

export const creditEndpoints = {
  XSLOAN_CUSTOMER_LIST_GET: read<Search & { complentionStatus: number }, ScreeningCustomer[] | null>('/query/person/customer-screen-data/customer-list'),
  XSLOAN_QUERY_ENUM: read<void, OptionGroup[] | null>('/query/system/customerscreendata/customer-screen-data-enum'),
  XSLOAN_CUSTOMER_DETAIL_GET: read<{ id: string }, Screening | null>('/query/person/customer-screen-data/customer-screen-data'),
  XSLOAN_CUSTOMER_EDIT_POST: write<Screening>('/usecase/person/customer-screen-data/save'),

  XSLOAN_CUSTOMER_APPLY_LIST_GET: read<Search & { status?: number }, Activation[] | null>('/query/xs-loan/center/activate-results'),
  XSLOAN_CUSTOMER_SCREEN_DETAIL_GET: read<{ customerId: string }, Omit<ScreeningCustomer, 'customerName'> | null>(
    '/query/person/customer-screen-data/screen-data',
  ),
}
