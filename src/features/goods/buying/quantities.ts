import { shallowReactive } from 'vue'
import { readsCatchUpAt } from '@/core/screen/useUpToDate'
import { auth } from '@/core/session/session'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import { CommodityType, type Goods } from '../records'

/** Whose cart is meant: a customer's, his intention order of special drugs, or the salesman's own of materials. */
export interface CartKey {
  kind: 'customer' | 'intention' | 'material'
  ownerId: string
}

export const customerCart = (ownerId: string): CartKey => ({ kind: 'customer', ownerId })
export const intentionCart = (ownerId: string): CartKey => ({ kind: 'intention', ownerId })
export const materialCart = (): CartKey => ({ kind: 'material', ownerId: auth.getContactsId() ?? '' })

/** Materials go into the salesman's own cart, whomever he is serving. */
export const cartFor = ({ commodityType }: Pick<Goods, 'commodityType'>, customerId: string) =>
  commodityType === CommodityType.material ? materialCart() : customerCart(customerId)

export const businessTypeOf = ({ kind }: CartKey) => (kind === 'material' ? 1 : 0)

/** A number from the server, with the moment at which it was true at the latest. */
interface Known {
  count: number
  at: number
}

const known = shallowReactive(new Map<string, Known>())
/** When each cart was last known as a whole: goods that it didn't hold then were not in it. */
const wholeAt = new Map<string, number>()
/** When the write that counts for some goods was sent. */
const writtenAt = new Map<string, number>()
let moment = 0
/** Later than ever before, in milliseconds. */
const now = () => (moment = Math.max(moment + 0.001, performance.now()))

beforeSessionEnds(() => [known, wholeAt, writtenAt].forEach(map => map.clear()))

const keyOf = ({ kind, ownerId }: CartKey, goodsId = '') => `${kind} ${ownerId} ${goodsId}`
const varietiesKey = (cart: CartKey) => `varieties ${keyOf(cart)}`

function learn(key: string, count: number, at: number) {
  if (at >= (known.get(key)?.at ?? 0)) known.set(key, { count, at })
}

/** How many pieces of the goods lie in the cart; undefined while no answer has told. Whatever shows it follows it. */
export const knownQuantity = (cart: CartKey, goodsId: string) => known.get(keyOf(cart, goodsId))?.count

/** The same for a record, whose own word counts until an answer has told better. */
export const quantityIn = (cart: CartKey, { id, buyCount }: Pick<Goods, 'id' | 'buyCount'>) => knownQuantity(cart, id) ?? buyCount ?? 0

/** How many kinds of goods lie in the cart; undefined until they were counted. */
export const varietiesIn = (cart: CartKey) => known.get(varietiesKey(cart))?.count

/** To be called before a write is sent. What it returns takes the answer, and is false where a later write has answered first. */
export function expectWrite(cart: CartKey) {
  const sentAt = now()
  return (goodsId: string, count: number) => {
    const key = keyOf(cart, goodsId)
    if (sentAt < (writtenAt.get(key) ?? 0)) return false
    writtenAt.set(key, sentAt)
    // Reads that don't know of it yet leave it as it is.
    learn(key, count, Math.max(now(), readsCatchUpAt()))
    return true
  }
}

/** What is certain now. */
export const setQuantity = (cart: CartKey, goodsId: string, count: number) => void expectWrite(cart)(goodsId, count)

/** After an order that took the goods along. */
export const takeOut = (cart: CartKey, goodsIds: readonly string[]) => goodsIds.forEach(id => setQuantity(cart, id, 0))

/**
 * To be called before goods are asked for. What it returns takes the answer's quantities, except where something newer is
 * known by then. With `isWhole` the answer is the cart itself, and what it doesn't name has left it.
 */
export function expectQuantities(cart: CartKey) {
  const at = now()
  const prefix = keyOf(cart)
  return (goods: readonly Pick<Goods, 'id' | 'buyCount'>[], { isWhole = false } = {}) => {
    const newerWhole = wholeAt.get(prefix) ?? 0
    if (isWhole) {
      wholeAt.set(prefix, Math.max(at, newerWhole))
      for (const key of known.keys()) if (key.startsWith(prefix)) learn(key, 0, at)
    }
    for (const { id, buyCount } of goods) learn(keyOf(cart, id), at < newerWhole ? 0 : (buyCount ?? 0), at)
  }
}

/** The same for the number of varieties, which the server may write as a text. */
export function expectVarieties(cart: CartKey) {
  const at = now()
  return (count: number | string) => learn(varietiesKey(cart), Number(count), at)
}
