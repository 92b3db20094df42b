import type { ScreenRow } from '@/core/pages/screens'

export const homeScreens: ScreenRow[] = [{ name: 'Home', statusBar: 'under', load: () => import('./HomeScreen.vue') }]
