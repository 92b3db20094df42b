/*
 * Registers the screens for claims and recalls: the parameters each takes, its path, and the
 * component, which is loaded only when `load` is called. Parameters can arrive as text from an
 * address, so the `props` functions turn flags and numbers back into their types before a
 * component gets them.
 */
import { asFlag, asNumber } from '@/core/pages/params'
import { inBoth, type ScreenRow } from '@/core/pages/screens'
import type { ClaimEntry } from './claims/records'
import type { RecallKey } from './recalls/records'

/**
 * This merges with the interface in core, so it adds names and leaves those declared elsewhere in
 * place.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    OrderAfterSales: ClaimEntry
    ApplySuccessOrderAfter: { id: string; isDetails?: boolean }
    CompensationRecord: NoParams
    CompensationDetails: { id: string; isJvrOrigin?: boolean }

    CallBackGoodsList: NoParams
    CallBackGoodsSubmit: RecallKey
    CallBackGoodsDetails: RecallKey
  }
}

/**
 * Passes on the four parts of a `RecallKey` and drops everything else. `displayType` has to be a
 * number again because `reasonAgainstReturn` compares it with `===`: a text "0" would not equal
 * status 0, and an unchanged case would be refused.
 */
const asRecall = ({ customerId, recallAnnouncementId, id, displayType }: Record<string, unknown>) => ({
  recall: { customerId, recallAnnouncementId, id, displayType: asNumber(displayType) },
})

export const rows: ScreenRow[] = [
  {
    name: 'OrderAfterSales',
    path: '/OrderAfterSales',
    keepAlive: true,
    // The flags come after the spread so that they replace the raw values of the same names.
    props: params => ({ entry: { ...params, isJump: asFlag(params.isJump), isModify: asFlag(params.isModify), isDetails: asFlag(params.isDetails) } }),
    load: () => import('./claims/wizard/OrderAfterSales.vue'),
  },
  {
    name: 'ApplySuccessOrderAfter',
    path: '/ApplySuccessOrderAfter',
    props: ({ id, isDetails }) => ({ id, isDetails: asFlag(isDetails) }),
    load: () => import('./claims/wizard/ClaimSubmitted.vue'),
  },
  { ...inBoth('CompensationRecord'), load: () => import('./claims/CompensationRecord.vue') },
  {
    name: 'CompensationDetails',
    path: '/CompensationDetails',
    props: ({ id, isJvrOrigin }) => ({ id, isJvrOrigin: asFlag(isJvrOrigin) }),
    load: () => import('./claims/CompensationDetails.vue'),
  },

  { name: 'CallBackGoodsList', path: '/callBackGoods', keepAlive: true, load: () => import('./recalls/CallBackGoodsList.vue') },
  { name: 'CallBackGoodsSubmit', path: '/callBackGoodsSubmit', props: asRecall, load: () => import('./recalls/CallBackGoodsSubmit.vue') },
  { ...inBoth('CallBackGoodsDetails'), props: asRecall, load: () => import('./recalls/CallBackGoodsDetails.vue') },
]
