import { reactive, ref } from 'vue'
import { toast } from '@/core/feedback/toast'
import { explain, type Failure } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { useAction } from '@/core/screen/useAction'
import { useHost } from '@/core/screen/useHost'
import { filled } from '@/core/values/filled'
import { COUPON_PAY_SUBMIT_POST } from '../endpoints'
import { MUST_LEAVE, type CouponPackage } from '../records'

/** Tells a refusal in the mall or a detail. One kind ends the page once it is read; after any other, `thenStay` runs. */
export async function tellRefusal(host: Host, failure: Failure, thenStay?: () => unknown) {
  if (Number(failure.code) !== MUST_LEAVE) {
    explain(failure)
    return void thenStay?.()
  }
  await host.alert({ title: '', message: failure.msg })
  host.back({ refresh: true })
}

/** Takes one free package. `received` is its name while the good news shows. */
export function useReceiving(reload?: () => unknown) {
  const host = useHost()
  const received = ref<string>()

  const handleReceive = useAction(({ commodityId, commodityName }: Pick<CouponPackage, 'commodityId' | 'commodityName'>) =>
    host.write(COUPON_PAY_SUBMIT_POST, { commodityId, buyCount: 1 }, {
      subject: commodityId,
      masks: true,
      changed() {
        host.announce('couponsChanged', { by: 'receiving' })
        reload?.()
      },
      done: () => (host.isOnTop() ? (received.value = commodityName ?? '') : toast(filled`恭喜获得${commodityName}`)),
      refused: failure => tellRefusal(host, failure, reload),
    }))

  return reactive({ received, handleReceive })
}
