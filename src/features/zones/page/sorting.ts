import type { ZoneQuery } from '../records'

export type SortTab = 'composite' | 'price' | 'kind'

/** One tab is lit at most. An order stays in the request when another tab takes the light, but its own tab then starts anew. */
export function tapped(tab: SortTab, lit: SortTab | undefined, { IsPirceSort }: ZoneQuery): { lit?: SortTab; change?: Partial<ZoneQuery> } {
  const wasLit = lit === tab
  if (tab === 'price') {
    const next = !wasLit ? 2 : IsPirceSort === 2 ? 1 : 0
    return { lit: next ? tab : undefined, change: { IsPirceSort: next } }
  }
  return { lit: wasLit ? undefined : tab, change: tab === 'composite' ? { IsDefalutSort: !wasLit, GoodsClassifyId: '', IsPirceSort: 0 } : undefined }
}
