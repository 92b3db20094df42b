/*
 * Ties each gateway path used for branch rooms to the types of its request and answer. The reads
 * find a main store and its details, test a name and look up an area; REGISTER then sends what
 * applicationOf built.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { AreaRecord } from '@/kit/area/areaTable'
import type { BranchRoomApplication } from './branchRoom'

/** A store whose medical licence a further room shares. */
export interface MainStoreDetail {
  customerId: string
  customerName: string
  customerTypeName?: string | null
  address?: string | null
  contact?: string | null
  phone?: string | null
  /** The number of the licence. */
  no?: string | null
  /**
   * Absent, null and an empty list are all possible, so a reader needs a fallback before it goes
   * through the pictures.
   */
  licencePicList?: string[] | null
  firstOrderStatus?: number | null
  isHasChineseMedicineDrink?: boolean | null
}

/**
 * The body of REGISTER is typed from the return value of applicationOf, so a field renamed there
 * is renamed in the request too.
 */
export const branchRoomEndpoints = {
  MAIN_STORES: read<PageRequest & { queryParams: string }, { customerId: string; customerName: string }[] | null>('/query/person/customer-mult-part/infos'),
  MAIN_STORE: read<{ customerId: string }, MainStoreDetail | null>('/query/person/customer-mult-part/main-customer-detail'),
  NAME_EXISTS: read<{ customerName: string }, boolean>('/query/person/customer-mult-part/name-exists'),
  AREA_INFO: read<{ id: string }, AreaRecord[] | null>('/query/basics/areas/area-info-list'),
  /** A refusal may give its reason as `data`. */
  REGISTER: write<BranchRoomApplication>('/usecase/person/customer-mult-part/reginroom', { quiet: true }),
}
