/*
 * Adds the showcase's screens to the app's typed screen names, and gives the rows that load their
 * components on demand.
 */
import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    Showcase: NoParams
    ExampleList: NoParams
    ExampleDetail: { id: string }
    ExampleBatch: NoParams
  }
}

/**
 * A name here must also stand in Screens above, which holds its parameters.
 */
export const showcaseScreens: ScreenRow[] = [
  { name: 'Showcase', load: () => import('./Showcase.vue') },
  { name: 'ExampleList', load: () => import('./CustomerList.vue') },
  { name: 'ExampleDetail', load: () => import('./CustomerDetail.vue') },
  { name: 'ExampleBatch', load: () => import('./CustomerClosing.vue') },
]
