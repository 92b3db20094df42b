/*
 * Describes the requests for the salesman's addresses and for the areas they lie in, each typed by
 * what it sends and what it gets back.
 */
import { read, write } from '@/core/requests/endpoints'
import type { AreaRecord } from '@/kit/area/areaTable'
import type { AddressForm, SalesmanAddress } from './records'

/**
 * Saving, changing and deleting share this path; `by` tells the latter two apart.
 */
const SALESMAN_RECEVING = '/usecase/person/salesman/receiving'

/**
 * The reads may answer null, so callers need a fallback for lists too.
 */
export const addressEndpoints = {
  SALESMAN_RECEVINGS_GET: read<void, SalesmanAddress[] | null>('/query/person/salesman/receivings'),
  SALESMAN_RECEVING_GET: read<{ id: string }, SalesmanAddress | null>('/query/person/salesman/receiving'),
  DEFAULT_RECEVINGS_GET: read<void, SalesmanAddress | null>('/query/person/salesman/default-receivings'),
  SALESMAN_RECEVING_POST: write<AddressForm>(SALESMAN_RECEVING),
  SALESMAN_RECEVING_PUT: write<AddressForm>(SALESMAN_RECEVING, { by: 'put' }),
  SALESMAN_RECEVING_DELETE: write<{ id: string }>(SALESMAN_RECEVING, { by: 'delete' }),
  AREA_INFO_LIST_GET: read<{ id: string }, AreaRecord[] | null>('/query/basics/areas/area-info-list'),
}
