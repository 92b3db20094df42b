/*
 * Registers the message screens, types and rows together; `MsgInfo` gets its whole parameters as
 * the one prop `message`.
 */
import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    Msg: NoParams
    MsgInfo: Params
    MsgOfficeInfo: Params
  }
}

export const rows: ScreenRow[] = [
  { name: 'Msg', load: () => import('./MessageList.vue') },
  { name: 'MsgInfo', load: () => import('./MsgInfo.vue'), props: message => ({ message }) },
  { name: 'MsgOfficeInfo', load: () => import('./MsgOfficeInfo.vue') },
]
