/*
 * Types the requests behind two flows, so that callers such as `loadDestinations` have body and
 * answer checked. Standing mailings are listed, read, set and deleted; one-time applications are
 * listed, read, made and cancelled, with recipients, varieties, fees and document types read as
 * material for their steps.
 */
import { read, write } from '@/core/requests/endpoints'
import type { OffsetPage, PageRequest } from '@/core/screen/usePagedList'
import type {
  ApplicationDetail, ApplicationRow, Fees, FirstCampApplyType, MailingAddress, ReceivingAddressType, Recipient, StandingMailing, StandingMailingDetail, Variety,
} from './records'

/**
 * The area goes out by its id alone, so its name is left out of the shared address type.
 */
interface MailingBody extends Omit<MailingAddress, 'addressAreaName'> {
  /** The id of the mailing that is changed. */
  id?: string
  customerId: string
  receivingAddressType: ReceivingAddressType
  dataType: number
}

/**
 * Zero is a real filter here: `FirstCampApplyType.paper` and the handle status 待处理 are both 0, so
 * test these fields against undefined, not for truth.
 */
export interface ApplicationQuery {
  startTime: string
  endTime: string
  applyType?: FirstCampApplyType
  handleStatus?: number
  payStatus?: number
}

/**
 * It carries its own `offset` and `size` instead of a `PageRequest`, and is answered with an
 * `OffsetPage` instead of a bare array.
 */
interface VarietyQuery {
  customerId: string
  keywords: string
  offset: number
  size: number
  isNewProduct: boolean
  inventoryIsEnough: boolean
  isPromotion: boolean
  isInBusinessScope: boolean
  sortField: number
  orderBy: number
}

export interface NewApplication {
  customerId: string
  commodityIds: string[]
  applyType: FirstCampApplyType
  /** Despite its name, the address within the area. */
  areaFullName: string
  areaId: string | 0
  contactName: string
  contactPhone: string
  amount?: string | 0
  packageWay?: number
  packageDataTypes?: string[]
}

/**
 * Lists may come back as null, which callers must allow for. `DELETE_MAILINGS` takes `isAll: true`
 * without ids or `isAll: false` with them, so the two can't be mixed.
 */
export const documentEndpoints = {
  RECIPIENTS: read<PageRequest & { customerName: string }, Recipient[] | null>(
    '/query/person/customer/query-can-apply-paper-temp-first-auth-customer', { quiet: true },
  ),

  MAILINGS: read<PageRequest, StandingMailing[] | null>('/query/aftersale/paper-first-auth-manage/infos'),
  MAILING: read<{ id: string }, StandingMailingDetail>('/query/aftersale/paper-first-auth-manage/detail'),
  SET_MAILING: write<MailingBody>('/usecase/aftersale/paper-first-auth-manage/set'),
  DELETE_MAILINGS: write<{ isAll: true } | { isAll: false; ids: string[] }>('/usecase/aftersale/paper-first-auth-manage/del-customer'),

  APPLICATIONS: read<PageRequest & ApplicationQuery, ApplicationRow[] | null>('/query/aftersale/papertempfirstauth/info'),
  APPLICATION: read<{ paperTempFirstAuthId: string }, ApplicationDetail>('/query/aftersale/papertempfirstauth/details'),
  CANCEL_APPLICATION: write<{ id: string }>('/usecase/pay/order/apply-refund-pager-temp-first'),

  VARIETIES: read<VarietyQuery, OffsetPage<Variety> | null>('/query/commodity/tabulation/buying-agent/lazy-loading/infos'),
  FEES: read<void, Fees | null>('/query/aftersale/papertempfirstauth/feeinfo'),
  DOCUMENT_TYPES: read<void, string[] | null>('/query/aftersale/papertempfirstauth/packagedatatype-list'),
  APPLY: write<NewApplication, { id?: string } | null>('/usecase/aftersale/papertempfirstauth/apply-new'),
}
