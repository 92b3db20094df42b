import { confirmed, failed, succeeded, type ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { readsCatchUp } from '@/core/screen/useUpToDate'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import { isEqual } from '@/core/values/isEqual'
import { recallEndpoints } from './endpoints'
import { RecallOrderStatus, type RecallDetail, type RecallKey } from './records'
import { reasonAgainstReturn } from './rules'

/** One that nobody has answered has no id yet. */
export async function readCase(host: Host, { customerId, recallAnnouncementId, id, displayType }: RecallKey) {
  const recallOrderId = displayType === RecallOrderStatus.unanswered ? undefined : id
  return confirmed(await host.ask(recallEndpoints.RECALL_ORDER_DETAIL, { customerId, recallAnnouncementId, recallOrderId }))
}

/** It fails where the case has moved on since its card was drawn. */
export async function readCaseToAnswer(host: Host, key: RecallKey): Promise<ApiResult<RecallDetail>> {
  // He may just have saved it.
  await readsCatchUp()
  const answer = await readCase(host, key)
  const reason = answer.success && reasonAgainstReturn(key.displayType, answer.data.orderStatus)
  return reason ? failed(reason) : answer
}

/** On its way from the card to the return. It holds names and phones, which don't belong in the sub-app's address. */
let justRead: { key: RecallKey; detail: RecallDetail } | undefined
beforeSessionEnds(() => (justRead = undefined))

export function openReturn(host: Host, key: RecallKey, detail: RecallDetail) {
  if (!host.isOnTop()) return
  justRead = { key, detail }
  host.open('CallBackGoodsSubmit', key)
}

/** What the card has just read; after a reload it is read again. */
export async function caseToAnswer(host: Host, key: RecallKey): Promise<ApiResult<RecallDetail>> {
  const held = justRead
  justRead = undefined
  return held && isEqual(held.key, key) ? succeeded(held.detail) : readCaseToAnswer(host, key)
}
