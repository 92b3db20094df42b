import type { Host } from '@/core/screen/host'
import { PayType } from '@/features/payment/records'

/** The lists from which the steps begin. */
type List = 'PaperFirstCamp' | 'TemporaryFirstCamp'

export const agreesTo = (host: Host, message: string) => host.confirm({ title: '温馨提示', message, confirmText: '是', cancelText: '否' })

/** Closes all steps, and shows their list afresh. */
export const returnToList = (host: Host, list: List) =>
  host.open(list, {}, { replace: true, fresh: true, closing: ['AddCustomCamp', 'SetPaperPackageDataType', 'AddCampCommodity'] })

export async function cancelSteps(host: Host, list: List) {
  if (await agreesTo(host, '取消后，将直接返回列表，所选信息将不会保存，请确认是否继续？')) returnToList(host, list)
}

/** How far the cashier's way back goes from each place, to end at the list of applications. */
const waysBack = { list: 2, detail: 3, steps: 5 }
export type Place = keyof typeof waysBack

export const payFee = (host: Host, id: string, from: Place) => host.open('/SelectPay', { OrderId: id, payType: PayType.firstBusiness, go: waysBack[from] })
