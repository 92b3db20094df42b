import type { ScreenRow } from '@/core/pages/screens'

export const launchScreens: ScreenRow[] = [{ name: 'AdvertisingPage', statusBar: 'under', load: () => import('./AdvertisingPage.vue') }]
