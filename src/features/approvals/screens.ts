import { inBoth, type ScreenRow } from '@/core/pages/screens'

declare module '@/core/pages/screens' {
  interface Screens {
    MyApprovalPick: NoParams
    /** `data` is the kind's code; the one last chosen, when absent. */
    MyApproval: { data?: string; saleManName?: string }
    '/MyApply': NoParams
    '/MyApplyPick': { code: string }
    /** For links alone, see their rows. */
    MyApplyPick: never
    MyApply: never
    BossApproval: NoParams
  }
}

export const rows: ScreenRow[] = [
  { ...inBoth('MyApprovalPick'), load: () => import('./MyApprovalPick.vue') },
  {
    name: 'MyApproval',
    path: '/MyApproval',
    keepAlive: true,
    props: ({ data, code, saleManName }) => ({ code: data || code, saleManName }),
    load: () => import('./list/MyApproval.vue'),
  },

  // The two applications have these names the other way round: open them by their paths.
  { name: 'MyApplyPick', path: '/MyApply', keepAlive: true, load: () => import('./applications/ApplicationKinds.vue') },
  {
    name: 'MyApply', path: '/MyApplyPick', keepAlive: true, props: ({ code, data }) => ({ code: code || data }),
    load: () => import('./applications/ApplicationList.vue'),
  },

  { name: 'BossApproval', load: () => import('./older/BossApproval.vue') },
]
