import { toast } from '@/core/feedback/toast'
import type { Host } from '@/core/screen/host'
import { countVarieties } from '@/features/goods/buying/cartCount'
import { commodityTypeLimitAlert } from '@/features/goods/buying/cartWrites'
import type { CartKey } from '@/features/goods/buying/quantities'
import { orderEndpoints as endpoints } from '../endpoints'

/** How much of the order can go into the cart, or has. */
const Code = { all: 0, some: 10_001, none: 10_002, cartIsFull: 10_003 } as const

const outcomes: Record<number, string> = { [Code.all]: '加购成功', [Code.some]: '部分商品已加入购物车', [Code.none]: '当前全部商品未加入购物车' }

const WITHOUT_INVALID = { title: '订单中有已失效或过期商品，是否继续？', message: '(继续只能将可购买的商品加入到购物车)' }

/** Puts an order's goods into its cart once more. If all of them went in, `showCart` leads there. */
export async function buyAgain(host: Host, orderId: string, cart: CartKey, showCart: () => void) {
  // A check that fails holds nothing up: the write has its own answer.
  const { data: verdict } = await host.waitFor(host.ask(endpoints.QUERY_CART_AGAIN_JUDGE, { orderId }))
  if (!host.isOnTop()) return
  if (verdict === Code.cartIsFull) return commodityTypeLimitAlert(host)
  if (verdict === Code.some && !(await host.confirm(WITHOUT_INVALID))) return

  await host.write(endpoints.USECASE_SALESMAN_SHOPPINGCART_CART_AGAIN, { orderId }, {
    subject: orderId,
    masks: true,
    changed() {
      void countVarieties(host, cart)
      host.announce('cartOutdated', { customerId: cart.ownerId })
    },
    done(code) {
      if (code === Code.cartIsFull) return commodityTypeLimitAlert(host)
      if (code === Code.all) showCart()
      const outcome = code !== null && outcomes[code]
      if (outcome) toast(outcome)
    },
  })
}
