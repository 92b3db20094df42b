/*
 * Registers the agreement screen and makes its `type` a number, taking 2, a text, where none is
 * given.
 */
import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    AgreementView: { type?: number; context?: string; title?: string }
  }
}

export const rows: ScreenRow[] = [
  {
    name: 'AgreementView',
    path: '/AgreementView',
    load: () => import('./AgreementView.vue'),
    props: ({ type, context, title }) => ({ type: Number(type ?? 2), context, title }),
  },
]
