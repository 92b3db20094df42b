import type { Tone } from '@/kit/texts/KvnTag.vue'

/** The colour of an order's state, on whichever card it stands. Any other state is plain. */
export const orderTones: Record<string, Tone> = { 待付款: 'bad', 待发货: 'brand', 待收货: 'warn', 已完成: 'good' }
