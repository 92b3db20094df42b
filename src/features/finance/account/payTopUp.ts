import type { Host } from '@/core/screen/host'
import { PayType } from '@/features/payment/records'

/** The cashier takes the page's place. */
export const payTopUp = (host: Host, OrderId: string) => host.open('/SelectPay', { OrderId, payType: PayType.topUp }, { replace: true })
