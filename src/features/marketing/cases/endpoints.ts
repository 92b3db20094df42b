/*
 * Types the calls that list, load and save classic cases; both reads may answer null, which
 * callers have to handle before they use rows or fields.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { ClassicCase, ClassicCaseRow } from './records'

export const caseEndpoints = {
  CASES: read<PageRequest & { keyWords: string }, ClassicCaseRow[] | null>('/query/expandbusiness/classiccase/list'),
  CASE: read<{ id: string }, ClassicCase | null>('/query/expandbusiness/classiccase/detail'),
  SAVE: write<ClassicCase>('/usecase/expandbusiness/classiccase/edit'),
}
