import { records } from '../records'
import { customerId } from './customers'
import { goodsNamed, type Goods } from './goods'
import { salesmanNamed } from './salesmen'

/** The server's `businessType` for the first two. Materials belong to a salesman's `userId`, the others to a customer's. */
export const cartKind = { customer: 0, material: 1, intention: 2 } as const

/** How many pieces lie in a cart, by goods id, the oldest first. */
export type Cart = Map<string, number>

export const CAPACITY = 450

const seeds: [ownerId: string, kind: number, lines: Record<string, number>][] = [
  // Something of every kind of activity, goods that have run out, and a tier whose gifts are out of reach.
  [customerId(5), cartKind.customer, {
    风寒感冒颗粒: 10, 柴黄片: 5, 感冒灵颗粒: 10, 银翘解毒片: 10, 强力枇杷露: 5, '小儿氨酚黄那敏颗粒（草莓味儿童装）': 10,
    复方板蓝根颗粒: 5, 清开灵颗粒: 4, 双黄连口服液: 6, 奥美拉唑肠溶胶囊: 12, 蒙脱石散: 10, 咽炎片: 30,
    苯磺酸氨氯地平片: 20, 健胃消食片: 15, 保和丸: 10, 麝香壮骨膏: 20,
  }],
  [customerId(7), cartKind.customer, { 川贝枇杷糖浆: 14 }],
  // A branch of a chain, whose order may go to another store.
  [customerId(9), cartKind.customer, { 感冒灵颗粒: 20, 蒙脱石散: 5 }],
  // His permit has run out.
  [customerId(16), cartKind.customer, { 感冒灵颗粒: 10 }],
  [salesmanNamed('李晓梅').userId, cartKind.material, { 门店宣传海报: 8, 桌面展示架: 2 }],
]

const keyOf = (ownerId: string, kind: number) => `${kind} ${ownerId}`

const carts = records(() => new Map<string, Cart>(
  seeds.map(([ownerId, kind, lines]) => [keyOf(ownerId, kind), new Map(Object.entries(lines).map(([name, count]) => [goodsNamed(name).id, count]))]),
))

/** The cart itself: what is set or deleted in it stays. */
export function cartOf(ownerId: string, kind: number = cartKind.customer): Cart {
  const key = keyOf(ownerId, kind)
  if (!carts.current.has(key)) carts.current.set(key, new Map())
  return carts.current.get(key)!
}

/** The most that a cart may hold of the goods. */
export const mostOf = ({ maxNumber, stock }: Goods) => Math.min(maxNumber || Infinity, stock)

/** The server has the last word on a quantity: no less than the start quantity, no more than maximum and stock. */
export const allowedCount = (goods: Goods, asked: number) => Math.min(Math.max(asked, goods.purchaseNumber), mostOf(goods))
