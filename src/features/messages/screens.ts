import type { ScreenRow } from '@/core/pages/screens'

export const messagesScreens: ScreenRow[] = [
  { name: 'Msg', load: () => import('./Msg.vue') },
  { name: 'MsgInfo', load: () => import('./MsgInfo.vue'), props: message => ({ message }) },
  { name: 'MsgOfficeInfo', load: () => import('./MsgOfficeInfo.vue') },
]
