import { asFlag, asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    /** `type` is a `FileSource`; the older goods cards pass a licence's code there, and no `Id`. */
    FirstOrderVerify: { Id?: string; type?: number | string; IsReginsMoreRoonm?: boolean; MainRoomId?: string }
    FirstCampProblem: { navTitle?: string; Index?: number }
  }
}

export const rows: ScreenRow[] = [
  {
    name: 'FirstOrderVerify',
    load: () => import('./file/FirstOrderVerify.vue'),
    props: ({ Id, type, IsReginsMoreRoonm, MainRoomId }) => ({ id: Id, type, mainRoomId: asFlag(IsReginsMoreRoonm) ? MainRoomId : undefined }),
  },
  { name: 'FirstCampProblem', load: () => import('./FirstCampProblem.vue'), props: ({ navTitle, Index }) => ({ navTitle, index: asNumber(Index) }) },
]
