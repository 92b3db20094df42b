import { toast } from '@/core/feedback/toast'
import type { Point } from '@/core/phone/map'
import type { Host } from '@/core/screen/host'
import { signEndpoints } from './endpoints'
import type { CustomerItem } from './records'

/** Stores where all later signs at the store are measured from, and goes on to the sign in this page's place. */
export const storePosition = (host: Host, customerItem: CustomerItem, { longitude, latitude }: Point) =>
  host.write(signEndpoints.SET_STORE_POSITION, { customerId: customerItem.customerId, longitude, latitude }, {
    repeatable: true,
    subject: customerItem.customerId,
    failure: '提交地点失败',
    changed: () => host.announce('storePositionSet', {}),
    done() {
      toast('提交地点成功')
      host.open('SigninMap', { customerItem }, { replace: true, fresh: true })
    },
  })
