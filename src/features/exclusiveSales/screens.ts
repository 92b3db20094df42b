import type { ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    SelectControlGroup: { customerId: string }
  }
}

export const rows: ScreenRow[] = [{ name: 'SelectControlGroup', load: () => import('./SelectControlGroup.vue') }]
