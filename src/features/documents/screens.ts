/*
 * Registers the agreement screen, whose type is made a number and is 2 when missing.
 */
import type { ScreenRow } from '@/core/pages/screens'

export const documentScreens: ScreenRow[] = [
  {
    name: 'AgreementView',
    path: '/AgreementView',
    load: () => import('./AgreementView.vue'),
    props: ({ type, context, title }) => ({ type: Number(type ?? 2), context, title }),
  },
]
