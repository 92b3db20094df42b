/*
 * Describes the requests about customers in one table, each typed by what is sent and what comes
 * back. An entry does nothing until it is handed to host.ask, as useCustomer does with
 * AUTH_STATUS. CustomerQuery is the wide request of the customer list, which queryOf fills from a
 * filter.
 */
import { read, write } from '@/core/requests/endpoints'
import type {
  ChainBindAuditInfo, ChainRelFlags, ChainTreeData, CustomerArea, CustomerSuggestion, CustomerSummary, FirstBusinessAuthState, InitialGroup,
} from './records'

/**
 * Requests that need more add to it, as the commercial bindings of the detail add divisionId.
 */
export interface OfCustomer {
  customerId: string
}

/**
 * The empty text means that no choice was made. False is a real choice and has to reach the
 * server, as in IsValid=false.
 */
type Flag = boolean | ''

/** The server reads these names in any letter case; each list keeps the spelling that it has always sent. */
export interface CustomerQuery {
  /**
   * Of customerName, accountName, contact and address, queryOf sets just the one that is searched
   * in.
   */
  customerName?: string
  accountName?: string
  contact?: string
  address?: string
  salesmanName?: string
  areaId?: string
  IsValid?: Flag
  isValid?: Flag
  IsExcludeChain?: boolean
  isBindDigestion?: Flag
  isBindMedicalAssistant?: Flag
  /**
   * Codes of CustomerType, or names of kinds. A list goes out as a repeated key: [1, 256] becomes
   * customerType=1&customerType=256.
   */
  customerType?: (number | string)[]
  firstOrderStatus?: string[]
  /**
   * queryOf sends 3, 2 and 1 for the tags 资质预警, 资质过期 and 正常.
   */
  customerLableType?: string[]
  /**
   * From the same tags: 2 for 正式客户, 1 for 临时客户.
   */
  customerQueType?: number[]
  /**
   * Days as text. With "90" here and an empty end, the range stays open above.
   */
  noOrderDaysBegin?: string
  noOrderDaysEnd?: string
  pageIndex?: number
  pageSize?: number
  PageIndex?: number
  PageSize?: number
}

/**
 * The literal types of isEnable keep two ways apart: ENABLE_CUSTOMER can only close, for several
 * ids at once, and CHANGE_STATUS can only open, for one id and with a remark. Many answers are
 * typed to allow null, so a caller must expect it even after a success.
 */
export const customerEndpoints = {
  CUSTOMER_INFO: read<CustomerQuery, CustomerSummary[] | null>('/query/person/customer/customer-info'),
  PERSON_GET_MY_CUSTOMER_PINYIN: read<{ keyWords: string }, InitialGroup[] | null>('/query/person/customer/get-my-customer-pinyin'),
  SUGGESTIONS: read<{ keyWord: string }, CustomerSuggestion[] | null>('/api_employeefield/Employee/GetEmployeeCustomers'),
  AREAS_IN: read<{ parentId: string | 0 }, { areaId: string; areaName: string; isHasChildren: boolean }[] | null>(
    '/query/person/digestionmanager/area-by-parentid',
  ),
  CUSTOMER_AREAS: read<void, CustomerArea[] | null>('/query/person/salesman/salesman-customer-areas'),
  /** The salesman's own areas. */
  CURRENT_AREAS: read<void, { id: string; fullName: string }[] | null>('/query/commodity/commodity-search-condition/current-areas-list', { quiet: true }),
  AREA_CASCADE: read<{ parentId: string | 0 }, { id: string; areaName: string; isHasChildren: boolean }[] | null>(
    '/query/person/salesman/customer-areas',
    { quiet: true },
  ),
  IS_JOIN_CONTROLGROUP: read<OfCustomer, boolean>('/query/commodity/variety/control/is-join-controlgroup'),
  AUTH_STATUS: read<OfCustomer, FirstBusinessAuthState | null>('/query/person/customer-business-information/auth-status'),

  ENABLE_CUSTOMER: write<{ isEnable: false; customerIds: string[] }>('/usecase/person/customer/enable-customer', { by: 'put' }),
  CHANGE_STATUS: write<{ isEnable: true; id: string; divisionId?: string; remark: string }>('/usecase/person/customer/change-status', { by: 'put' }),
  PENDING_TRANSFERS: read<{ SalesmanId?: string; CustomerIds: string[] }, { customerName: string }[] | null>(
    '/query/person/salesman/sale-transfer-customer-existsing-list',
    { by: 'post' },
  ),

  MULT_REL_CUSTOMER_ID: read<OfCustomer, ChainRelFlags | null>('/query/person/customer/mult-rel-customerid'),
  MULT_REL_ALL: read<OfCustomer, ChainTreeData | null>('/query/person/customer/mult-rel-all'),
  BIND_AUDIT_INFO: read<OfCustomer, ChainBindAuditInfo | null>('/query/person/customer/chain/bind-audit-info'),
  DIGESTION_UNBIND: write<{ customerIds: string[]; reason: string }, boolean>('/usecase/person/digestionmanager/un-bind'),
  ASSISTANT_UNBIND: write<{ saleManId: string; reason: string }, boolean>('/usecase/person/processaudit/medical-assistant-unbind-apply'),
}
