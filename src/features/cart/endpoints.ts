import { read } from '@/core/requests/endpoints'

export const cartEndpoints = {
  CART_COUNT: read<{ customerId?: string; businessType: 0 | 1 }, { productCount: number }>('/query/order/shopping-cart/salesman-total'),
}
