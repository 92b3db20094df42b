import { editions } from '@/core/edition'
import type { ScreenRow } from '@/core/pages/screens'

export const loginScreens: ScreenRow[] = [
  ...Object.values(editions).map(({ loginPage }): ScreenRow => ({ name: loginPage, statusBar: 'under', load: () => import('./LoginScreen.vue') })),
  { name: 'UpdatePassword', load: () => import('./UpdatePassword.vue') },
  { name: 'Register', load: () => import('./Register.vue') },
]
