import type { ScreenRow } from '@/core/pages/screens'

export const showcaseScreens: ScreenRow[] = [
  { name: 'Showcase', load: () => import('./Showcase.vue') },
  { name: 'CustomerList', load: () => import('./CustomerList.vue') },
  { name: 'CustomerDetail', load: () => import('./CustomerDetail.vue') },
  { name: 'CustomerClosing', load: () => import('./CustomerClosing.vue') },
]
