import type { Coming, ScreenRow } from '@/core/pages/screens'

type Later =
  | 'ExpensiveCustomer'
  | 'OnlineService'
  | 'StatementView'

declare module '@/core/pages/screens' {
  interface Screens extends Coming<Later> {
    Home: Params
  }
}

export const rows: ScreenRow[] = [
  { name: 'Home', statusBar: 'under', props: params => ({ params }), load: () => import('./HomeScreen.vue') },
]
