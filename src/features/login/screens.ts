import type { ScreenRow } from '@/core/pages/screens'

export const loginScreens: ScreenRow[] = [{ name: 'Login', statusBar: 'under', load: () => import('./LoginScreen.vue') }]
