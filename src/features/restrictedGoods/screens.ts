/*
 * Registers this feature's screens in two halves that have to agree. The type half says which
 * parameters each screen name takes; the `rows` half ties the same name to a component that is
 * imported only when the screen is loaded. Where a component wants other props than the parameters
 * give, the row converts them.
 */
import { asFlag } from '@/core/pages/params'
import { inBoth, type ScreenRow } from '@/core/pages/screens'
import type { NamedCustomer } from './customers/records'

/**
 * Declaration merging adds these names to the core's own `Screens`. It serves the type checker
 * alone and leaves nothing at run time, so a name without a row below has no component.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    AnesthesiaPick: NoParams
    CustomerList: NoParams
    /** With `id`, that rejected letter is handed in again. */
    EntrustDetail: { customerInfo: NamedCustomer; id?: string }
    EntrustList: { customerInfo: NamedCustomer }
    /** The detail of an entrust letter. `ApprovalDetails` is that of a request. */
    ApprovalDetail: { id: string }
    SubmitSuccess: NoParams
    EntrustBook: NoParams
    JmProductList: { customerId?: string; infos?: unknown }
    ApplySuccess: { id: string }

    /**
     * The states are numbers here, but the list's filter holds strings; the row's `props` converts
     * them.
     */
    SpecialOrderList: { ReturnReceiptStatus?: number[] }
    PaymentExplain: NoParams
    ReceiptDetail: { id: string }

    ApplyBuyGoods: NoParams
    /** In both, `id` is the customer's. */
    ApplyBuyGoodsList: { id: string }
    /**
     * Here too `id` is the customer's: the row hands it on as `customerId`.
     */
    FilingApplication: { commodityIds: string[]; isResubmit: boolean; id: string }
    ApplyBuySuccess: { customerId: string }

    SearchSym: NoParams
    SearchSymDetail: { code?: string }
  }
}

/**
 * The filing components take `customerId` where the parameters say `id`, so `{ id: '7' }` becomes
 * `{ customerId: '7' }`.
 */
const ofCustomer = ({ id }: { id?: unknown }) => ({ customerId: id })

/**
 * `features/screens.ts` collects this export by the name `rows`, so renaming it would drop the
 * screens from the app.
 */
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
    ...inBoth('SpecialOrderList'), keepAlive: true, load: () => import('./orders/SpecialOrderList.vue'),
    // Takes nothing, a single state or a list of them: undefined gives [], 2 gives ['2'] and [4,
    // 1] gives ['4', '1'].
    props: ({ ReturnReceiptStatus }) => ({ receiptCodes: [ReturnReceiptStatus || []].flat().map(String) }),
  },
  { ...inBoth('PaymentExplain'), load: () => import('./orders/PaymentExplain.vue') },
  { ...inBoth('ReceiptDetail'), load: () => import('./orders/ReceiptDetail.vue') },

  { ...inBoth('ApplyBuyGoods'), keepAlive: true, load: () => import('./filing/FilingCustomers.vue') },
  { ...inBoth('ApplyBuyGoodsList'), keepAlive: true, load: () => import('./filing/FilingGoodsLists.vue'), props: ofCustomer },
  {
    name: 'FilingApplication', load: () => import('./filing/FilingApplication.vue'),
    // A missing `commodityIds` becomes an empty list, so the component gets an array in that case
    // too.
    props: params => ({ ...ofCustomer(params), commodityIds: params.commodityIds ?? [], isResubmit: asFlag(params.isResubmit) }),
  },
  { name: 'ApplyBuySuccess', load: () => import('./filing/FilingSubmitted.vue') },

  { ...inBoth('SearchSym'), load: () => import('./trace/TraceLookup.vue') },
  { ...inBoth('SearchSymDetail'), load: () => import('./trace/TraceDetail.vue') },
]
