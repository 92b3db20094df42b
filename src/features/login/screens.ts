import { editions } from '@/core/edition'
import type { ScreenRow } from '@/core/pages/screens'
import LoginScreen from './LoginScreen.vue'

declare module '@/core/pages/screens' {
  interface Screens {
    /** One screen, under each edition's name for it. */
    Login: NoParams
    Loginvdn: NoParams
    Logintqm: NoParams
    UpdatePassword: { from?: 'forgetPwd' | 'updatePwd' }
    Register: NoParams
  }
}

/** The login comes with the start, which saves it a round to the server. */
export const rows: ScreenRow[] = [
  ...Object.values(editions).map(({ loginPage }): ScreenRow => ({ name: loginPage, statusBar: 'under', load: async () => ({ default: LoginScreen }) })),
  { name: 'UpdatePassword', load: () => import('./UpdatePassword.vue') },
  { name: 'Register', load: () => import('./Register.vue') },
]
