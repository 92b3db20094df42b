import type { Host } from '@/core/screen/host'
import { noteWrite } from '@/core/screen/useUpToDate'
import { PayType, type Bill } from './records'
import { variants } from './variants'

export type BillResultPage = 'PayResult' | '/PayFirstResult' | '/PayTopupResult'

const resultPages: Record<number, BillResultPage> = {
  [PayType.reprint]: 'PayResult',
  [PayType.postage]: 'PayResult',
  [PayType.topUp]: '/PayTopupResult',
  [PayType.firstBusiness]: '/PayFirstResult',
}

/** The page that takes the cashier's place once it is done. */
export const resultPageOf = (app: Host['app'], payType: number) =>
  ((variants[app].hasResultsByPayType || payType === PayType.reprint) && resultPages[payType]) || 'PaySuccess'

/** The way back through the steps of a new application for first-business papers. */
const THROUGH_APPLICATION = 5

/** Where a page of the payment leads when it is left: so many pages back, or to the list of reprints. */
export function exitOf(app: Host['app'], page: 'cashier' | 'account' | BillResultPage, { payType, go }: Bill): number | 'ReprintOutboundBill' {
  if (!variants[app].followsGo) return page === 'PayResult' || (page === 'cashier' && payType === PayType.reprint) ? 'ReprintOutboundBill' : 1
  // From an application's card or detail, `go` leads to their list, which is meant for after the payment.
  const staysNear = page === '/PayTopupResult' || (page === 'cashier' && payType === PayType.firstBusiness && go !== THROUGH_APPLICATION)
  return staysNear ? 1 : go
}

export function leave(host: Host, page: Parameters<typeof exitOf>[1], bill: Bill) {
  const exit = exitOf(host.app, page, bill)
  if (typeof exit === 'number') host.back({ pages: exit, refresh: true })
  else host.open(exit, {}, { replace: true })
}

/** Open order screens load anew. What was paid was paid outside the app. */
export function tellOrderScreens(host: Host) {
  noteWrite()
  host.announce('refreshOrderList', {})
  host.announce('refreshOrderDetail', {})
}

/** No open page offers to pay the bill again. */
export function tellPaid(host: Host) {
  tellOrderScreens(host)
  host.announce('paymentEnded', {})
}
