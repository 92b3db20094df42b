import { records } from '../records'
import { goodsNamed, type Goods } from './goods'

/** The server's `businessType` for the first two. Materials belong to a salesman's `id`, the others to a customer's. */
export const cartKind = { customer: 0, material: 1, intention: 2 } as const

/** How many pieces lie in a cart, by goods id, the oldest first. */
export type Cart = Map<string, number>

export const CAPACITY = 450

const seeds: [ownerId: string, kind: number, lines: Record<string, number>][] = []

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
