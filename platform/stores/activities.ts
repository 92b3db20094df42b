import dayjs from 'dayjs'
import { longId, records } from '../records'
import { TIME } from '../times'
import { goodsNamed, type Goods } from './goods'

export const kind = { special: 1, moneyOff: 2, gift: 3, rebate: 4, flash: 5, expiry: 6, tradeIn: 7, group: 8, trial: 9 } as const

export interface Tier {
  /** Yuan, pieces or participants, as the discount type says. */
  limit: number
  /** Money off: yuan (`preferentialType` 1) or tenths to pay (2). Group discount: the unit price. */
  reduce?: number
  preferentialType?: 1 | 2
  /** Gifts or exchange goods, each at its price. */
  goods?: { commodityId: string; count: number; price: number }[]
  coupons?: { couponId: string; couponName: string; discountAmount: number; count: number }[]
  rebate?: number
  reward?: number
}

export interface Activity {
  id: string
  subActivityId: string
  name: string
  activityType: number
  discountType: number
  /** 2: for goods that the customer has not bought before. */
  marketingType: 1 | 2
  startTime: string
  endTime: string
  isDisplayCountdown: boolean
  /** Goods take part in one activity at most. */
  commodityIds: string[]
  /** Special price, expiry and flash sale, by discount type: 1 the price, 2 and 4 tenths to pay, 3 yuan off. */
  value?: number
  tiers: Tier[]
  /** Flash sale and group discount: how much has gone, and of how much. */
  sold: number
  stock: number
}

type Draft = [name: string, activityType: number, discountType: number, goods: string[], more: Partial<Activity>]

const give = (name: string, count: number, price = 0) => ({ commodityId: goodsNamed(name).id, count, price })
const coupon = (discountAmount: number, count: number) => ({
  couponId: longId(76, discountAmount), couponName: `${discountAmount}元通用券`, discountAmount, count,
})
const off = (limit: number, reduce: number, preferentialType: 1 | 2 = 1): Tier => ({ limit, reduce, preferentialType })
const endsIn = (minutes: number) => ({ endTime: dayjs().add(minutes, 'minute').format(TIME), isDisplayCountdown: true })

const drafts = (): Draft[] => [
  ['板蓝根八五折', kind.special, 2, ['复方板蓝根颗粒'], { value: 8.5, ...endsIn(51 * 60) }],
  ['止痛药特价', kind.special, 1, ['布洛芬缓释胶囊'], { value: 9.9 }],
  ['新客立减', kind.special, 3, ['荆防颗粒'], { value: 2, marketingType: 2 }],
  ['近效期清仓', kind.expiry, 2, ['清开灵颗粒'], { value: 6, ...endsIn(5 * 24 * 60) }],
  ['今日秒杀', kind.flash, 1, ['双黄连口服液'], { value: 9.9, sold: 130, stock: 200, ...endsIn(45) }],
  ['肠胃用药满减', kind.moneyOff, 11, ['奥美拉唑肠溶胶囊', '铝碳酸镁咀嚼片'], { tiers: [off(100, 10), off(300, 40), off(500, 8.5, 2)] }],
  ['每满 200 减 15', kind.moneyOff, 12, ['蒙脱石散'], { tiers: [off(200, 15)] }],
  ['止咳糖浆每满即赠', kind.gift, 22, ['川贝枇杷糖浆'], { tiers: [{ limit: 100, goods: [give('维生素C片', 2, 0.01)] }] }],
  ['咽喉用药满赠', kind.gift, 23, ['咽炎片', '复方草珊瑚含片'], {
    tiers: [
      { limit: 10, goods: [give('红霉素软膏', 1)] },
      // All but the first are out of reach: sold out, off the shelf, held by another, out of scope, not filed for.
      { limit: 30, goods: ['红霉素软膏', '风寒感冒颗粒', '柴黄片', '炉甘石洗剂', '人胰岛素注射液', '复方甘草片'].map(name => give(name, 3)) },
    ],
  }],
  ['慢病用药满返', kind.rebate, 31, ['苯磺酸氨氯地平片', '缬沙坦胶囊'], {
    tiers: [{ limit: 200, coupons: [coupon(10, 1)] }, { limit: 500, coupons: [coupon(20, 2), coupon(10, 1)], rebate: 15, reward: 5 }],
  }],
  ['每满 150 返券', kind.rebate, 32, ['复方丹参片'], { tiers: [{ limit: 150, coupons: [coupon(5, 1)] }] }],
  ['消食用药换购', kind.tradeIn, 41, ['健胃消食片', '保和丸'], {
    tiers: [{ limit: 60, goods: [give('复合维生素B片', 1, 1)] }, { limit: 150, goods: [give('正红花油', 2, 3.5)] }],
  }],
  ['膏药每满换购', kind.tradeIn, 44, ['麝香壮骨膏'], { tiers: [{ limit: 10, goods: [give('正红花油', 1, 4)] }] }],
  ['小柴胡聚划算', kind.group, 51, ['小柴胡颗粒'], {
    tiers: [{ limit: 100, reduce: 9 }, { limit: 50, reduce: 9.5 }], sold: 60, stock: 500, ...endsIn(30 * 60),
  }],
  ['感冒清热聚划算', kind.group, 54, ['感冒清热颗粒'], {
    tiers: [10, 20, 50, 80].map(limit => ({ limit, coupons: [coupon(10, limit / 10)], rebate: limit / 2 })), sold: 15, stock: 90,
  }],
  ['新品试用', kind.trial, 1, ['钙维生素D软胶囊'], {}],
  ['上月特价', kind.special, 1, ['桑菊感冒片'], { value: 4.9, endTime: dayjs().subtract(2, 'day').format(TIME) }],
  ['购药袋满赠', kind.gift, 23, ['环保购药袋'], { tiers: [{ limit: 5, goods: [give('定制签字笔', 1)] }] }],
]

export const activities = records(() =>
  drafts().map(([name, activityType, discountType, names, more], place): Activity => ({
    id: longId(74, place + 1),
    subActivityId: longId(75, place + 1),
    name,
    activityType,
    discountType,
    marketingType: 1,
    startTime: dayjs().subtract(7, 'day').format('YYYY-MM-DD 00:00:00'),
    endTime: dayjs().add(14, 'day').format('YYYY-MM-DD 23:59:59'),
    isDisplayCountdown: false,
    commodityIds: names.map(name => goodsNamed(name).id),
    tiers: [],
    sold: 0,
    stock: 2000,
    ...more,
  })),
)

export const isRunning = ({ startTime, endTime }: Activity) => dayjs().isAfter(startTime) && dayjs().isBefore(endTime)

/** The activity that the goods take part in now. */
export const activityOf = ({ id }: Goods) => activities.current.find(activity => activity.commodityIds.includes(id) && isRunning(activity))

/** What one piece costs now. */
export function priceOf(goods: Goods): number {
  const { value, discountType } = activityOf(goods) ?? {}
  if (value === undefined) return goods.price
  const price = discountType === 1 ? value : discountType === 3 ? goods.price - value : (goods.price * value) / 10
  return Math.round(price * 100) / 100
}
