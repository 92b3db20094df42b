import { toast } from '@/core/feedback/toast'
import { confirmed, explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { ClaimStatus } from '@/features/orders/records'
import { claimEndpoints, type Cancelled } from './endpoints'
import { FIELD_STAFF, type Claim, type ClaimEntry } from './records'

export const readClaim = (host: Host, damageCompensationId: string) =>
  host.ask(claimEndpoints.DAMAGE_COMPENSATION_DETAIL, { damageCompensationId, applicantSource: FIELD_STAFF }).then(confirmed)

/** What can be done with a claim. Nothing, where its order is known to have come by another channel. */
export function actionOf({ processingStatus, isSettlementOfClaims, isApplyCancel }: Claim, isJvrOrigin = false): 'cancel' | 'modify' | undefined {
  if (isJvrOrigin || !isSettlementOfClaims) return
  if (processingStatus === ClaimStatus.pending && isApplyCancel) return 'cancel'
  if (processingStatus === ClaimStatus.failed) return 'modify'
}

/** The wizard's params for filing it again. */
export const modifying = ({ id, customerId, customerName, orderId, orderNo }: Claim): ClaimEntry => ({
  isJump: true,
  isModify: true,
  damageCompensationId: id,
  checkCustomer: { customerId, customerName },
  checkOrder: { orderId, orderNo },
})

export async function cancelClaim(host: Host, { id, orderId }: Claim, then: { done?(): void; unsure?(): void } = {}) {
  if (!(await host.confirm({ title: '', message: '是否取消申请？', confirmText: '确定' }))) return
  await host.write(claimEndpoints.DAMAGECOMPENSATION_CANCEL_APPLY, { damageCompensationId: id }, {
    repeatable: true,
    masks: true,
    needsData: ({ isSuccess }) => isSuccess,
    refused: failure => explain({ ...failure, msg: (failure.data as Cancelled | null)?.reason || failure.msg }, '取消失败'),
    changed: () => host.announce('orderChanged', { id: orderId }),
    unsure: then.unsure,
    done() {
      toast('已取消')
      then.done?.()
    },
  })
}
