/*
 * Registers the pages of the payment: the parameters each accepts, the component it loads on
 * demand, and the props made from the parameters. Parameters may arrive as loose values or not at
 * all, so `billOf` turns them into a complete `Bill` before a page sees them. The cashier and the
 * result pages share small builders, so that their rows differ only in name, path and defaults.
 */
import { asFlag, asNumber } from '@/core/pages/params'
import { inBoth, type Params, type ScreenRow } from '@/core/pages/screens'
import { OutboundType, PayType, type Bill } from './records'

type BillParams = Pick<Bill, 'OrderId'> & Partial<Bill>
/** `PayWay` is the way that was used, `IsStateNotPay`, or empty where all had been paid before. */
type ResultParams = Partial<Bill> & { PayWay?: string }

declare module '@/core/pages/screens' {
  // Merged into the app's own `Screens`, so the names and parameters below are known wherever a
  // page is opened by type.
  interface Screens {
    '/SelectPay': BillParams
    SelectPayNew: BillParams
    BankPay: BillParams
    PayQuota: NoParams
    /** The tab shown first in the main app: 0 Alipay, 1 WeChat. */
    MorePayM: { index?: number }
    PaySuccess: ResultParams
    PayResult: ResultParams
    '/PayFirstResult': ResultParams
    '/PayTopupResult': ResultParams
    PayFail: BillParams
  }
}

/**
 * `||` also replaces a 0: a pay type of 0 becomes 1, an order, and a `go` of 0 becomes one page
 * back. `??` keeps an outbound type of 0 and fills in only a missing one.
 */
const billOf = (params: Params, outboundType: number = OutboundType.withInvoice): Bill => ({
  OrderId: String(params.OrderId ?? ''),
  payType: asNumber(params.payType) || PayType.order,
  outboundType: asNumber(params.outboundType) ?? outboundType,
  go: asNumber(params.go) || 1,
  isMaterialStoreCity: asFlag(params.isMaterialStoreCity),
})

const withBill = (params: Params) => ({ bill: billOf(params), payWay: params.PayWay })

const cashier = { load: () => import('./cashier/CashierPage.vue'), props: withBill }
/**
 * One component serves three pages and tells them apart by `page`, which has to be a key of the
 * texts in `billResult`.
 */
const result = (page: string, outboundType?: number) => ({
  load: () => import('./results/BillResult.vue'),
  props: (params: Params) => ({ page, bill: billOf(params, outboundType), payWay: params.PayWay }),
})

export const rows: ScreenRow[] = [
  { path: '/SelectPay', keepAlive: true, ...cashier },
  { name: 'SelectPayNew', ...cashier },
  {
    ...inBoth('BankPay'), load: () => import('./help/TransferAccount.vue'),
    // The pay type is passed once more as it was given, because the one inside `bill` has already
    // fallen back to an order.
    props: params => ({ ...withBill(params), payType: asNumber(params.payType) }),
  },
  { ...inBoth('PayQuota'), load: () => import('./help/LargeSumHelp.vue') },
  { name: 'MorePayM', path: '/MorePay', load: () => import('./help/BankCardLimits.vue'), props: ({ index }) => ({ index: asNumber(index) }) },

  { ...inBoth('PaySuccess'), load: () => import('./results/PaySuccess.vue'), props: withBill },
  { ...inBoth('PayFail'), load: () => import('./results/PayFail.vue'), props: withBill },
  { name: 'PayResult', ...result('PayResult', OutboundType.mailed) },
  { path: '/PayResult', ...result('PayResult') },
  { path: '/PayFirstResult', ...result('/PayFirstResult') },
  { path: '/PayTopupResult', ...result('/PayTopupResult') },
]
