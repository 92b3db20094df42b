import { _go, removePageOtherPage } from '@/core/pages/mainPages'
import type { Host } from '@/core/screen/host'

export const goBuy = (host: Host, commodityId: string, buyCount: number) =>
  host.open('CouponMallConfirmOrder', host.app === 'main' ? { detail: { buyCount, commodityId } } : { buyCount, commodityId })

/** In the main app, only the home screen stays below the mall. */
export function goMall(host: Host) {
  if (host.app === 'framework') return host.open('CouponMall', {}, { replace: true })
  if (!host.isOnTop()) return
  removePageOtherPage()
  void _go('CouponMall')
}
