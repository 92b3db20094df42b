import { asFlag } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { NamedCustomer } from './customers/records'

declare module '@/core/pages/screens' {
  interface Screens {
    AnesthesiaPick: NoParams
    CustomerList: NoParams
    /** With `id`, that rejected letter is handed in again. */
    EntrustDetail: { customerInfo: NamedCustomer; id?: string }
    EntrustList: { customerInfo: NamedCustomer }
    /** Of an entrust letter. `ApprovalDetails` is a request's. */
    ApprovalDetail: { id: string }
    SubmitSuccess: NoParams
    EntrustBook: NoParams
    JmProductList: { customerId?: string; infos?: unknown }
    ApplySuccess: { id: string }

    SpecialOrderList: { ReturnReceiptStatus?: number[] }
    PaymentExplain: NoParams
    ReceiptDetail: { id: string }

    ApplyBuyGoods: NoParams
    /** In both, `id` is the customer's. */
    ApplyBuyGoodsList: { id: string }
    FilingApplication: { commodityIds: string[]; isResubmit: boolean; id: string }
    ApplyBuySuccess: { customerId: string }

    SearchSym: NoParams
    SearchSymDetail: { code?: string }
  }
}

const ofCustomer = ({ id }: { id?: unknown }) => ({ customerId: id })

export const rows: ScreenRow[] = [
  { name: 'AnesthesiaPick', load: () => import('./SpecialPreparations.vue') },
  { name: 'CustomerList', load: () => import('./customers/SpecialCustomers.vue') },
  { name: 'EntrustDetail', load: () => import('./letters/HandInLetter.vue') },
  { name: 'EntrustList', load: () => import('./letters/LetterHistory.vue') },
  { name: 'ApprovalDetail', load: () => import('./letters/LetterDetail.vue') },
  { name: 'SubmitSuccess', load: () => import('./letters/LetterSubmitted.vue') },
  { name: 'EntrustBook', load: () => import('./letters/LetterTemplate.vue') },
  { name: 'JmProductList', load: () => import('./cart/IntentionCart.vue') },
  { name: 'ApplySuccess', load: () => import('./cart/IntentionPlaced.vue') },

  {
    name: 'SpecialOrderList', path: '/SpecialOrderList', keepAlive: true, load: () => import('./orders/SpecialOrderList.vue'),
    props: ({ ReturnReceiptStatus }) => ({ receiptCodes: [ReturnReceiptStatus || []].flat().map(String) }),
  },
  { name: 'PaymentExplain', path: '/PaymentExplain', load: () => import('./orders/PaymentExplain.vue') },
  { name: 'ReceiptDetail', path: '/ReceiptDetail', load: () => import('./orders/ReceiptDetail.vue') },

  { name: 'ApplyBuyGoods', path: '/ApplyBuyGoods', keepAlive: true, load: () => import('./filing/FilingCustomers.vue') },
  { name: 'ApplyBuyGoodsList', path: '/ApplyBuyGoodsList', keepAlive: true, load: () => import('./filing/FilingGoodsLists.vue'), props: ofCustomer },
  {
    name: 'FilingApplication', load: () => import('./filing/FilingApplication.vue'),
    props: params => ({ ...ofCustomer(params), commodityIds: params.commodityIds ?? [], isResubmit: asFlag(params.isResubmit) }),
  },
  { name: 'ApplyBuySuccess', load: () => import('./filing/FilingSubmitted.vue') },

  { name: 'SearchSym', path: '/SearchSym', load: () => import('./trace/TraceLookup.vue') },
  { name: 'SearchSymDetail', path: '/SearchSymDetail', load: () => import('./trace/TraceDetail.vue') },
]
