import type { Coming, ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens extends Coming<'FirstOrderVerify' | 'NewCustomerReg' | 'ReginsMoreRoom'> {}
}

export const rows: ScreenRow[] = []
