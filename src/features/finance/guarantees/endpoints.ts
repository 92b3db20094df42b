/*
 * Declares the requests for the list and detail of guarantees and for signing their agreement. The
 * document and the address take the same Signing: useSigning sends the document first and asks for
 * the address once its check raises no objection. Any of these answers may be null.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { GuaranteeDetail, GuaranteeItem, Signing } from './records'

export const guaranteeEndpoints = {
  GUARANTEE_LIST: read<PageRequest & { guaranteeStatus: number; dateTag?: number }, GuaranteeItem[] | null>('/query/balance/whitebar/guarantee-list'),
  GUARANTEE_DETAIL: read<{ id: string }, GuaranteeDetail | null>('/query/balance/whitebar/guarantee-detail'),
  /** Draws the agreement up, and checks the real names of all who sign it. */
  SIGNING_DOCUMENT: write<Signing, { isPass?: boolean; messages?: string[] | null } | null>('/usecase/balance/e-sign/security-agreement-doc'),
  SIGNING_ADDRESS: read<Signing, { shortUrl?: string | null } | null>('/query/balance/esign/security-agreement-url'),
  SIGNED_AGREEMENT: read<{ orderId: string }, string | null>('/query/balance/esign/security-agreement-fall-download'),
}
