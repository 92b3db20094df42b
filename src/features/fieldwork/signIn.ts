import type { Host } from '@/core/screen/host'
import { _requestPower } from '@/core/phone/permissions'
import { explain } from '@/core/requests/results'
import { fieldworkEndpoints } from './endpoints'

/** What a salesman does at a store, and its word in the texts. */
export const visitWords = { bf: '拜访', xh: '坐诊', xj: '巡检' }
export type VisitType = keyof typeof visitWords

/** What is signed: a visit's row, or the plan of a sitting or a patrol. */
export interface CustomerItem {
  type: VisitType
  customerId: string
  /** 1 signs in, 2 signs out. */
  signType: 1 | 2
  medicalizeId: string
  /** For visits, the task that they belong to. */
  taskId?: string
}

declare module '@/core/pages/screens' {
  interface Screens {
    SigninMap: { customerItem: CustomerItem }
    SetSignPosition: { customerItem: CustomerItem }
  }
}

/** The one way to sign in or out at a store. The first time there, the salesman sets the place where it is done. */
export async function hrefToMap(host: Host, customerItem: CustomerItem) {
  const isFirst = await host.waitFor(host.ask(fieldworkEndpoints.IS_FIRST_SIGN, { customerId: customerItem.customerId }))
  if (!isFirst.success) {
    explain(isFirst, '获取客户是否第一次坐诊失败')
  } else if (!isFirst.data) {
    host.open('SigninMap', { customerItem })
  } else {
    const message = `由于您第一次在此门店${visitWords[customerItem.type]}，请先设置签到位置`
    const isReady = (await host.confirm({ message })) && (await _requestPower('location', '定位权限用于签到功能'))
    if (isReady) host.open('SetSignPosition', { customerItem })
  }
}
