/*
 * Declares the feature's screens twice over: their parameters as types, merged into the shared
 * Screens interface, and their rows, which name the component to load and turn parameters into
 * props. The names must agree between the two, so a new screen needs an entry in both.
 */
import { asFlag, asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { ApplicationRow, ChosenVarieties, FirstCampApplyType, Recipient } from './documents/records'
import type { MailingDraft } from './documents/standing/draft'

/**
 * The mark is the literal true, so a value without it doesn't fit this type. SetMailingAddress
 * takes either this or a mailing draft with its dataType.
 */
type OfApplication = ChosenVarieties & { isTemporary: true }

declare module '@/core/pages/screens' {
  interface Screens {
    /** `type` is a `FileSource`; the older goods cards pass a licence's code there, and no `Id`. */
    FirstOrderVerify: { Id?: string; type?: number | string; IsReginsMoreRoonm?: boolean; MainRoomId?: string }
    FirstCampProblem: { navTitle?: string; Index?: number }

    PaperFirstCamp: NoParams
    AddCustomCamp: { isTemporary?: boolean; applyType?: FirstCampApplyType }
    SetPaperPackageDataType: MailingDraft
    SetMailingAddress: OfApplication | (MailingDraft & { dataType: number })

    TemporaryFirstCamp: NoParams
    TemporaryFirstCampInfo: Pick<ApplicationRow, 'id' | 'commodityInfos'>
    AddCampCommodity: Recipient & { applyType?: FirstCampApplyType }
    SetPackageDataType: OfApplication
  }
}

export const rows: ScreenRow[] = [
  {
    name: 'FirstOrderVerify',
    // The import stands inside a function, so the component's module is fetched when load is
    // called and not when this table is read.
    load: () => import('./file/FirstOrderVerify.vue'),
    // A MainRoomId counts only together with its flag; without that, the screen gets undefined
    // even if an id was passed. The type goes on unconverted, as a number or a string.
    props: ({ Id, type, IsReginsMoreRoonm, MainRoomId }) => ({ id: Id, type, mainRoomId: asFlag(IsReginsMoreRoonm) ? MainRoomId : undefined }),
  },
  { name: 'FirstCampProblem', load: () => import('./FirstCampProblem.vue'), props: ({ navTitle, Index }) => ({ navTitle, index: asNumber(Index) }) },

  { name: 'PaperFirstCamp', load: () => import('./documents/standing/PaperFirstCamp.vue') },
  { name: 'AddCustomCamp', load: () => import('./documents/ChooseRecipient.vue') },
  { name: 'SetPaperPackageDataType', load: () => import('./documents/standing/SetPaperPackageDataType.vue'), props: draft => ({ draft }) },
  { name: 'SetMailingAddress', load: () => import('./documents/SetMailingAddress.vue'), props: params => ({ params }) },

  { name: 'TemporaryFirstCamp', load: () => import('./documents/applications/TemporaryFirstCamp.vue') },
  { name: 'TemporaryFirstCampInfo', load: () => import('./documents/applications/TemporaryFirstCampInfo.vue') },
  { name: 'AddCampCommodity', load: () => import('./documents/applying/AddCampCommodity.vue') },
  { name: 'SetPackageDataType', load: () => import('./documents/applying/SetPackageDataType.vue'), props: chosen => ({ chosen }) },
]
