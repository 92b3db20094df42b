/** The tabs over a list of orders, by the names of `OrderState`. */
export const tabList = [
  { value: 'all', text: '全部', icon: 'order' },
  { value: 'pendingPayment', text: '待付款', icon: 'wallet' },
  { value: 'awaitingShipment', text: '待发货', icon: 'goods' },
  { value: 'awaitingReceipt', text: '待收货', icon: 'truck' },
  { value: 'completed', text: '已完成', icon: 'check' },
  { value: 'closed', text: '已关闭', icon: 'close' },
  { value: 'refund', text: '退款/售后', icon: 'service' },
] as const
