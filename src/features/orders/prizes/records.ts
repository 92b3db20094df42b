import { add, sum } from '@/core/values/money'
import type { OrderGoodsLine } from '../goods/records'

/** What the gifts of an order are charged; medicines may not be given away. */
export interface GiftCharge {
  returnOfType: number
  amout?: number | null
}

export const giftKindName = (returnOfType: number) => (returnOfType === 1 ? '远程处方' : '医疗责任险')

export interface LuckyDrawPrize {
  theWinnerId: string
  commodityLogo?: string
  commodityName: string
  count: number
  luckyDrawTitle: string
  theWinnerTime: string
  totalOriginalPrice: number
  totalActualPrice: number
  discountAmount: number
  /** It counts in the order's amounts. */
  isCalculateDiscounts: boolean
}

export function lotteryTotals(prizes: readonly LuckyDrawPrize[]) {
  const counted = prizes.filter(prize => prize.isCalculateDiscounts)
  return {
    price: sum(counted.map(prize => prize.totalOriginalPrice)),
    actualPrice: sum(counted.map(prize => prize.totalActualPrice)),
    discount: sum(counted.map(prize => prize.discountAmount)),
  }
}

/** The prizes of one kind of task that go with an order. */
export interface TaskPrizes {
  prizesCommoditys: OrderGoodsLine[] | null
  discountAmount: number
  totalAmount: number
}

export interface PrizeAmounts {
  /** What the goods are worth. */
  commodityNum: number
  /** What is taken off that. */
  preferential: number
}

export const prizeAmounts = (prizes: TaskPrizes | null | undefined): PrizeAmounts | undefined =>
  prizes ? { commodityNum: add(prizes.discountAmount, prizes.totalAmount), preferential: prizes.discountAmount } : undefined

const asPrizes = { link: '查看清单', popupTitle: '奖品清单', tagName: '奖品' }

/** The kinds of task prizes, under the names that the amounts know them by. */
export const prizeKinds = {
  signInObj: { activityGiftFlag: 5, icon: 'calendar', title: '签到奖品', bar: '签到奖品已领取', ...asPrizes },
  conventionObj: { activityGiftFlag: 6, icon: 'task', title: '常规任务奖品', bar: '常规任务奖品已领取', ...asPrizes },
  exchangeObj: {
    activityGiftFlag: 4, icon: 'store', title: '奖励金商城兑换商品', bar: '奖励金商城已兑换商品清单', link: '查看', popupTitle: '奖励金商城兑换商品清单', tagName: '',
  },
} as const

export type PrizeKind = keyof typeof prizeKinds
