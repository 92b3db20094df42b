/*
 * Adds the `Home` screen to the typed screen list, loading its component on demand.
 */
import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    Home: Params
  }
}

export const rows: ScreenRow[] = [
  { name: 'Home', statusBar: 'under', props: params => ({ params }), load: () => import('./HomeScreen.vue') },
]
