import Big from 'big.js'
import { longId, records } from '../records'
import { goods, goodsNamed, MATERIAL, type Goods } from './goods'

const HOUR_MS = 3_600_000

export interface Zone {
  id: string
  name: string
  beginsAt: number
  endsAt: number
  /** Where its clock is shown: 1 nowhere, 2 on the cards, 3 on its page. */
  showGoodsTime: 1 | 2 | 3
  isShownEarly?: boolean
  password?: string
  /** Conditions that nobody meets, separated by ";". */
  unmetConditions?: string
  banners?: string[]
}

/** Goods of the catalogue as a zone sells them: under an id, at a price and on terms of their own. */
export interface ZoneGoods extends Goods {
  zone: Zone
  sourceId: string
  activityPrice: number
  /** Without the label of a special price they can't be bought. */
  isSpecial: boolean
  isOutOfScope?: boolean
}

type Offered = [name: string, particulars?: Partial<ZoneGoods>]

const few: Offered[] = [['小柴胡颗粒'], ['蒙脱石散'], ['健胃消食片']]

/** One for each button of the buy bar, and enough for a second page. */
const many: Offered[] = [
  ['阿莫西林胶囊', { purchaseNumber: 2, stepNumber: 3, maxNumber: 10, stock: 20 }],
  ['小儿氨酚黄那敏颗粒（草莓味儿童装）'],
  ['风寒感冒颗粒'],
  ['人胰岛素注射液', { isOutOfScope: true }],
  ['柴黄片'],
  ['咽炎片', { isSpecial: false }],
  ['炉甘石洗剂'],
  ...['复方板蓝根颗粒', '双黄连口服液', '布洛芬缓释胶囊', '急支糖浆', '保和丸', '阿胶补血口服液'].map((name): Offered => [name]),
]

/** A hundred: the catalogue's medicines, and some of them twice. */
function hundred(): Offered[] {
  const medicines = goods.current.filter(({ commodityType, isPutaway, isHeldByOther }) => commodityType !== MATERIAL && isPutaway && !isHeldByOther)
  return [...medicines, ...medicines].slice(0, 100).map(({ name }) => [name])
}

const seeds = (): [name: string, hours: [begin: number, end: number], offered: Offered[], particulars?: Partial<Zone>][] => [
  ['常用药特价专区', [-48, 77], many, { banners: ['/banners/summer.svg', '/banners/newGoods.svg'] }],
  ['会员口令专区', [-48, 77], few, { password: '8888', showGoodsTime: 1 }],
  ['老客回馈专区', [-48, 77], few, { unmetConditions: '近30天采购满2000元;已完成首营资料审核' }],
  ['新品预告专区', [30, 200], few, { isShownEarly: true }],
  ['下月大促专区', [240, 400], few],
  ['上月清仓专区', [-400, -48], few],
  ['百款限时专区', [-48, 30], hundred(), { showGoodsTime: 2 }],
]

export const zones = records(() => seeds().map(([name, [begin, end], offered, particulars], place) => {
  const [beginsAt, endsAt] = [Date.now() + begin * HOUR_MS, Date.now() + end * HOUR_MS]
  const zone: Zone = { id: longId(35, place + 1), name, beginsAt, endsAt, showGoodsTime: 3, ...particulars }
  const sold = offered.map(([name, own], at): ZoneGoods => {
    const source = goodsNamed(name)
    const activityPrice = new Big(source.price).times(0.8).round(2).toNumber()
    return { ...source, id: longId(36, (place + 1) * 1_000 + at + 1), zone, sourceId: source.id, activityPrice, isSpecial: true, ...own }
  })
  return Object.assign(zone, { goods: sold })
}))

export const zoneGoodsById = (id: unknown) => zones.current.flatMap(zone => zone.goods).find(one => one.id === id)

/** The one that the catalogue recommends. */
export const featuredZoneGoods = () => zones.current[0]!.goods[0]!

export const isSelling = ({ beginsAt, endsAt }: Zone) => beginsAt <= Date.now() && Date.now() <= endsAt

/** Why the goods can't go into a cart, if they can't. */
export function reasonAgainstSale({ zone, isPutaway, stock, isOutOfScope }: ZoneGoods) {
  if (!isSelling(zone)) return '不在活动时间内'
  if (!isPutaway) return '该商品已下架'
  if (!stock) return '该商品库存不足'
  return isOutOfScope ? '该商品超出经营范围' : undefined
}

const moneyOff = (Condition: number, Discount: number) => ({ Condition, ConditionValueType: 1, DiscountType: 1, Discount })

/** The promotions of the first zone, as the gateway tells of them. All its goods take part. */
export const promotions = [
  { Id: longId(37, 1), Type: 1, ConditionType: 1, Tags: [{ TagName: '满减' }], Configs: [moneyOff(100, 10)] },
  { Id: longId(37, 2), Type: 2, ConditionType: 1, Tags: [{ TagName: '阶梯' }], Configs: [2, 3, 5, 8, 10].map(step => moneyOff(step * 100, step * 12)) },
  {
    Id: longId(37, 3), Type: 3, ConditionType: 2, Tags: [{ TagName: '满赠' }],
    Configs: [{ Condition: 5, ConditionValueType: 2, Presents: [{ Amount: 1, Type: 1, Name: '维生素C片' }, { Amount: 2, Type: 3, Name: '全场满100减10优惠券' }] }],
  },
]
