/*
 * Endpoints of the store check, built on the therapy feature's base path. The verdict is written
 * to the same address to which the salesman's result goes, but with the fuller `VerdictBody`.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import { SET_PASS_STATUS, THERAPY } from '../therapy/endpoints'
import type { VerdictBody, VerdictRecord, Verification } from './records'

export const storeCheckEndpoints = {
  VERIFICATIONS: read<PageRequest & { keyWords: string; toBeAudit: boolean }, Verification[] | null>(`${THERAPY}/verification-infos`),
  /** The newest first. */
  VERDICTS: read<{ id: string }, VerdictRecord[] | null>(`${THERAPY}/verification-res-details`),
  GIVE_VERDICT: write<VerdictBody>(SET_PASS_STATUS),
}
