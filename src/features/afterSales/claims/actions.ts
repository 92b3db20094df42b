/*
 * Reads a claim, decides what may be done with it and carries that out. `actionOf` alone holds the
 * rules; `modifyClaim` and `cancelClaim` don't repeat them, so a caller must ask it first.
 * Questions, requests and navigation all go through the `host`.
 */
import { toast } from '@/core/feedback/toast'
import { confirmed, explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { ClaimStatus } from '@/features/orders/records'
import { claimEndpoints, type Cancelled } from './endpoints'
import { FIELD_STAFF, type Claim } from './records'
import { isClaimUnderway } from './underway'
import { variants } from './variants'

export const readClaim = (host: Host, damageCompensationId: string) =>
  host.ask(claimEndpoints.DAMAGE_COMPENSATION_DETAIL, { damageCompensationId, applicantSource: FIELD_STAFF }).then(confirmed)

/** What can be done with a claim. Nothing, where its order is known to have come by another channel. */
export function actionOf({ processingStatus, isSettlementOfClaims, isApplyCancel }: Claim, isJvrOrigin = false): 'cancel' | 'modify' | undefined {
  if (isJvrOrigin || !isSettlementOfClaims) return
  // A pending claim without this permission falls through to no action, as completed and unknown
  // ones do.
  if (processingStatus === ClaimStatus.pending && isApplyCancel) return 'cancel'
  if (processingStatus === ClaimStatus.failed) return 'modify'
}

/** Files it again. The main app has one wizard, and begins it anew. */
export async function modifyClaim(host: Host, { id, customerId, customerName, orderId, orderNo }: Claim, from: 'records' | 'detail') {
  const isDetails = from === 'detail'
  const { replaces } = variants[host.app]
  // The question comes up only where the app's variant replaces the wizard and an unfinished claim
  // would be lost; declining leaves everything as it was.
  if (replaces && isClaimUnderway() && !(await host.confirm({ message: '还有未提交的赔付申请，重新修改将清空已填写的内容，是否继续？' }))) return
  host.open(
    'OrderAfterSales',
    { isJump: true, isModify: true, isDetails, damageCompensationId: id, checkCustomer: { customerId, customerName }, checkOrder: { orderId, orderNo } },
    { replace: isDetails && replaces, fresh: true },
  )
}

export async function cancelClaim(host: Host, { id, orderId }: Claim, then: { done?(): void; unsure?(): void } = {}) {
  if (!(await host.confirm({ title: '', message: '是否取消申请？', confirmText: '确定' }))) return
  await host.write(claimEndpoints.DAMAGECOMPENSATION_CANCEL_APPLY, { damageCompensationId: id }, {
    repeatable: true,
    settles: true,
    subject: id,
    masks: true,
    // The answer can arrive and still say `isSuccess: false`, so its arrival alone doesn't count
    // as a cancellation.
    needsData: ({ isSuccess }) => isSuccess,
    // The reason inside the answer wins over the general message; an empty or missing one falls
    // back to it.
    refused: failure => explain({ ...failure, msg: (failure.data as Cancelled | null)?.reason || failure.msg }, '取消失败'),
    // Announces the order and not the claim, hence `orderId`.
    changed: () => host.announce('orderChanged', { id: orderId }),
    unsure: then.unsure,
    done() {
      toast('已取消')
      then.done?.()
    },
  })
}
