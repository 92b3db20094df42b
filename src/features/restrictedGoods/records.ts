import type { Tone } from '@/kit/KvnTag.vue'

/** How an intention order for special drugs stands. */
export const ORDER_TYPE = { WAITE_MONEY: 1, WAITE_SEND: 2, WAITE_RESAVE: 3, FINISHED: 4, CLOSED: 5 } as const

/** The same on its card. */
export const SPECIAL_ORDER: Partial<Record<string, { tag: string; tone: Tone }>> = {
  [ORDER_TYPE.WAITE_MONEY]: { tag: '待认款', tone: 'bad' },
  [ORDER_TYPE.WAITE_SEND]: { tag: '待发货', tone: 'warn' },
  [ORDER_TYPE.WAITE_RESAVE]: { tag: '待收货', tone: 'warn' },
  [ORDER_TYPE.FINISHED]: { tag: '已完成', tone: 'good' },
  [ORDER_TYPE.CLOSED]: { tag: '已关闭', tone: 'bad' },
}
