import type { Tone } from '@/kit/texts/KvnTag.vue'

export interface FoundStore {
  customerId: string
  customerName: string
}

/** How a store that was found is drawn. */
export interface StoreLook {
  tag?: string
  tone?: Tone
  isGrey?: boolean
  /** A tap does nothing. */
  isRefused?: boolean
}

export const taken = {
  applying: { tag: '申请中', tone: 'warn', isGrey: true, isRefused: true },
  bound: { tag: '已绑定', tone: 'brand', isGrey: true, isRefused: true },
} satisfies Record<string, StoreLook>

/** In a search of all the platform's customers, a few letters would find too many. */
export function nameRefusal(name: string): string | undefined {
  if (name.length < 4) return '客户名称至少输入四个字！'
  if (name.length > 100) return '客户名称最多输入100个字！'
}
