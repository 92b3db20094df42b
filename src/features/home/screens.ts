import type { ScreenRow } from '@/core/pages/screens'

export const homeScreens: ScreenRow[] = [
  { name: 'Home', statusBar: 'under', props: params => ({ params }), load: () => import('./HomeScreen.vue') },
]
