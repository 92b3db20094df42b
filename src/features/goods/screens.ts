import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens extends Coming<'ApplyBuyGoodsList' | 'FilingApplication'> {}
}

export const rows: ScreenRow[] = []
