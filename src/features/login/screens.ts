import { editions } from '@/core/edition'
import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    /** Of whichever edition is built. */
    Login: NoParams
    UpdatePassword: { from?: 'forgetPwd' | 'updatePwd' }
    Register: NoParams
  }
}

export const rows: ScreenRow[] = [
  ...Object.values(editions).map(({ loginPage }): ScreenRow => ({ name: loginPage, statusBar: 'under', load: () => import('./LoginScreen.vue') })),
  { name: 'UpdatePassword', load: () => import('./UpdatePassword.vue') },
  { name: 'Register', load: () => import('./Register.vue') },
]
