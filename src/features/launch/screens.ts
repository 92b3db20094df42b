/*
 * Registers the advertising page, which takes no parameters and is imported on demand.
 */
import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    AdvertisingPage: NoParams
  }
}

export const rows: ScreenRow[] = [{ name: 'AdvertisingPage', statusBar: 'under', load: () => import('./AdvertisingPage.vue') }]
