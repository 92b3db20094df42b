/*
 * Reads entrust letters, a customer's by page or one by its id, and hands one in. The three paths
 * share their middle part and differ in prefix and ending.
 */
import { read, write } from '@/core/requests/endpoints'
import type { CustomerProxyStatement, LetterValues } from './records'

const letters = 'person/customer-proxy-statement'

export const LETTERS = read<{ CustomerId: string; PageIndex: number; PageSize: number }, CustomerProxyStatement[] | null>(`/query/${letters}/page-list`)
export const LETTER = read<{ id: string }, CustomerProxyStatement | null>(`/query/${letters}/details`)
/** With an `id` it takes the place of that rejected letter. */
export const SUBMIT_LETTER = write<LetterValues & { customerId: string; id?: string }>(`/usecase/${letters}/submit-audit`)
