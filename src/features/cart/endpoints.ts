import { endpoints } from '@/core/requests/endpoints'

export const cartEndpoints = endpoints({
  CART_COUNT: '/query/order/shopping-cart/salesman-total',
})
