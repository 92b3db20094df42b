import type { Host } from '@/core/screen/host'
import { fetchAhead } from '@/core/pages/mainPages'
import { _requestPower } from '@/core/phone/permissions'
import { explain } from '@/core/requests/results'
import { signEndpoints } from './endpoints'
import { visitWords, type CustomerItem } from './records'

export const mayLocateToSign = () => _requestPower('location', '定位权限用于签到功能')

/** The one way to sign in or out at a store. The first time there, the salesman sets the place where it is done. */
export async function hrefToMap(host: Host, customerItem: CustomerItem) {
  fetchAhead('SigninMap')
  const isFirst = await host.waitFor(host.ask(signEndpoints.IS_FIRST_SIGN, { customerId: customerItem.customerId }))
  if (!isFirst.success) {
    explain(isFirst, '获取客户是否第一次坐诊失败')
  } else if (!isFirst.data) {
    host.open('SigninMap', { customerItem })
  } else {
    const message = `由于您第一次在此门店${visitWords[customerItem.type]}，请先设置签到位置`
    const isReady = (await host.confirm({ message })) && (await mayLocateToSign())
    if (isReady) host.open('SetSignPosition', { customerItem })
  }
}
