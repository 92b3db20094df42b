/*
 * Registers the finance screens twice over: for the compiler, by the parameters each one takes,
 * and at run time, by the component each one loads. The two lists are kept in step by hand, so a
 * new screen needs an entry in both. Keys that begin with a slash belong to rows with a `path`,
 * the others to rows with a `name`.
 */
import { asNumber } from '@/core/pages/params'
import type { Params, ScreenRow } from '@/core/pages/screens'
import type { AccountIds } from './account/records'
import type { CommissionOrder } from './commissions/records'
import type { ScreeningParams } from './credit/records'

/**
 * Interfaces of the same name merge, so these keys join whatever Screens already holds. Nothing of
 * this block remains at run time.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    '/AccountBalance': NoParams
    '/CustomTopup': AccountIds
    '/RefundApply': AccountIds & { availableRechargeAmount: number }
    '/RefundResult': NoParams

    '/XSLoanCustomer': NoParams
    '/XSLoanCustomerEdit': ScreeningParams
    '/xsLoanCustomerApplyList': NoParams

    CreditGuarantee: NoParams
    CreditDetail: { id: string }
    CodeList: NoParams
    GuaranteeOrderList: NoParams

    AgreedCustomerRebate: NoParams
    AgreedRebatePage: NoParams
    SecureOrChange: { type: 'secure' | 'change' }

    MyCommission: NoParams
    CommissionDetails: { data: CommissionOrder & { status: string } }
  }
}

/**
 * The parameters arrive side by side, while both account screens that use this take the ids as one
 * `account` object. When no amount is given, as a top-up's parameters need not have one,
 * `principal` falls back to 0.
 */
const withAccount = ({ id, salesmanId, divisionId, availableRechargeAmount }: Params) =>
  ({ account: { id, salesmanId, divisionId }, principal: asNumber(availableRechargeAmount) ?? 0 })

/**
 * Each `load` wraps its import in a function, so a component is fetched when its screen is loaded
 * and not when this list is read. A path or name matches its key in Screens to the letter, which
 * the component's file name need not do: '/xsLoanCustomerApplyList' begins in lower case.
 */
export const rows: ScreenRow[] = [
  { path: '/AccountBalance', load: () => import('./account/AccountBalance.vue') },
  { path: '/CustomTopup', load: () => import('./account/CustomTopup.vue'), props: withAccount },
  { path: '/RefundApply', load: () => import('./account/RefundApply.vue'), props: withAccount },
  { path: '/RefundResult', load: () => import('./account/RefundResult.vue') },

  { path: '/XSLoanCustomer', load: () => import('./credit/XSLoanCustomer.vue') },
  { path: '/XSLoanCustomerEdit', load: () => import('./credit/XSLoanCustomerEdit.vue') },
  { path: '/xsLoanCustomerApplyList', load: () => import('./credit/XSLoanCustomerApplyList.vue') },

  { name: 'CreditGuarantee', load: () => import('./guarantees/CreditGuarantee.vue') },
  { name: 'CreditDetail', load: () => import('./guarantees/CreditDetail.vue') },
  { name: 'CodeList', load: () => import('./codes/CodeList.vue') },
  { name: 'GuaranteeOrderList', load: () => import('./codes/GuaranteeOrderList.vue') },

  { name: 'AgreedCustomerRebate', load: () => import('./rebates/AgreedCustomerRebate.vue') },
  { name: 'AgreedRebatePage', load: () => import('./rebates/AgreedRebatePage.vue') },
  { name: 'SecureOrChange', load: () => import('./rebates/ReleaseOrChange.vue') },

  { name: 'MyCommission', load: () => import('./commissions/MyCommission.vue') },
  { name: 'CommissionDetails', load: () => import('./commissions/CommissionDetails.vue') },
]
