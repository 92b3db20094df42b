import type { ScreenRow } from '@/core/pages/screens'
import type { DetailParams } from './records'

declare module '@/core/pages/screens' {
  interface Screens {
    /** Links name the zone `id`. */
    PrefectureList: { Id: string }
    /** The goods of one activity. `Str` holds its rules, each followed by "；". */
    PrefectureProductList: { Id: string; Str?: string }
    PrefectureDetails: DetailParams
  }
}

export const rows: ScreenRow[] = [
  { name: 'PrefectureList', load: () => import('./page/ZonePage.vue'), props: ({ Id, id }) => ({ zoneId: Id ?? id }) },
  { name: 'PrefectureProductList', load: () => import('./activity/ActivityGoods.vue'), props: ({ Id, Str }) => ({ activityId: Id, rules: Str }) },
  { name: 'PrefectureDetails', load: () => import('./detail/PrefectureDetails.vue'), props: params => ({ params }) },
]
