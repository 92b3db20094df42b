import { read, write } from '@/core/requests/endpoints'
import type { CartQuantity, CartQuantityRequest } from './records'

const cart = '/usecase/order/salesman-shoppingcart'

export const goodsEndpoints = {
  CART_COUNT: read<{ customerId: string; businessType: 0 | 1 }, { productCount: number }>('/query/order/shopping-cart/salesman-total', { quiet: true }),
  CART_QUANTITY: write<CartQuantityRequest, CartQuantity>(`${cart}/cart-quantity`),
  INTENTION_QUANTITY: write<CartQuantityRequest, CartQuantity>(`${cart}/special-drugs-shopping-carts`),
  CART_CLEAR: write<{ customerId: string; commodityIds: string[]; businessType?: 1; isAllDel?: boolean }>(`${cart}/cart-clear`, { by: 'put' }),
}
