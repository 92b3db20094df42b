/*
 * Works out what a salesman earns on the orders of a period: sums, counts and a paged list.
 * inPeriod picks the orders, isAccrued and isRefunded sort them, and rowOf adds up what lineOf
 * computes for each line. A refunded order shows negative amounts in its row, while the summed
 * figures leave it out altogether. Amounts are rounded line by line before they are added, so a
 * total always matches the lines shown.
 */
import Big from 'big.js'
import { paidAt } from '../orders/answers'
import { total, type OrderLine } from '../orders/lines'
import { OrderStatus, type Order } from '../orders/order'
import { need, older, type Call, type Routes } from '../service'
import { needCustomer } from '../stores/customers'
import { amountPaid, ordersOf } from '../stores/orders'

/** In percent. Goods in an activity earn no reward. */
const BASE_RATE = 3
const REWARD_RATE = 1.5

const logisticsNames: Record<number, string> = { [OrderStatus.paid]: '待发货', [OrderStatus.shipped]: '已出库', [OrderStatus.completed]: '已出库' }

/**
 * Relies on the numeric order of OrderStatus: closed and whatever is numbered above it count as
 * closed.
 */
const isClosed = ({ status }: Order) => status >= OrderStatus.closed
/** It was paid in full, whatever became of it. */
const isAccrued = ({ status, payments }: Order) => status !== OrderStatus.unpaid && payments.length > 0
/**
 * An order closed without any payment isn't refunded, because it never accrued; its lines earn 0
 * rather than a negative amount.
 */
const isRefunded = (order: Order) => isAccrued(order) && (isClosed(order) || !!order.isRefunding)

/** What a refunded order had earned is taken back. */
function lineOf(line: OrderLine, order: Order) {
  const paid = new Big(line.actualPrice).times(line.buyCount)
  // Two pieces at 49.9 make 99.8: 3 percent is 2.994, rounded to 2.99, and 1.5 percent is 1.497,
  // rounded to 1.5. Refunded, they become -2.99 and -1.5. Big keeps binary fractions out of the
  // products.
  const earned = (rate: number) => (isAccrued(order) ? paid.times(isRefunded(order) ? -rate : rate).div(100).round(2).toNumber() : 0)
  const RewardPercentage = line.activityType ? 0 : REWARD_RATE
  return {
    Id: line.id, ImageUrl: line.commodityLogo, ProductSKUName: line.commodityName, SpecificationsName: line.specifications,
    UnitPriceActual: line.actualPrice, TotalPriceActual: paid.toNumber(), Count: line.buyCount, TotalPayPriceActual: paid.toNumber(),
    Percentage: BASE_RATE, PercentageAmount: earned(BASE_RATE), RewardPercentage, RewardPercentageAmount: earned(RewardPercentage),
  }
}

function rowOf(order: Order) {
  const lines = order.lines.map(line => lineOf(line, order))
  // The payment state is tested from closed downwards, so an order paid and later closed reads
  // 已关闭, not 退款, though its earnings are negative. A status without a logistics name gets an empty
  // one.
  return {
    OrderNo: order.orderNo,
    CustomerName: needCustomer(order.customerId).name,
    CreateTime: order.createTime,
    PaymentTime: paidAt(order) ?? null,
    TotalAmountPayable: order.fee.payableAmount,
    TotalAmountPaidActual: amountPaid(order),
    TotalAmountDiscount: order.fee.allDiscountAmount,
    TotalPercentageAmount: total(lines.map(line => line.PercentageAmount)),
    TotalRewardPercentageAmount: total(lines.map(line => line.RewardPercentageAmount)),
    OrderLogisticsStateName: logisticsNames[order.status] ?? '',
    OrderPaymentStateName: isClosed(order) ? '已关闭' : isRefunded(order) ? '退款' : isAccrued(order) ? '已付款' : '待付款',
    OrderProductsPayments: lines,
  }
}

function inPeriod({ query, user }: Call): Order[] {
  const { StartTime, EndTime } = need(query, 'StartTime', 'EndTime')
  // Times are compared as text, which needs year-first, zero-padded values. The end is compared
  // with the first ten characters only, the day, so orders made late on the last day still count.
  return ordersOf(user!).filter(({ salesmanId, createTime }) => salesmanId === user!.id && createTime >= StartTime && createTime.slice(0, 10) <= EndTime)
}

export const routes: Routes = {
  'GET /api_order/EmployeeOrders/GetOrderPercentageAmountForSaleManByToday': older(call => {
    // With five accrued orders, two of them refunded, OrderCount is 5 and OrderRefundCount 2,
    // while the money is summed over the remaining three.
    const accrued = inPeriod(call).filter(isAccrued)
    const kept = accrued.filter(order => !isRefunded(order)).map(rowOf)
    return [{
      PercentageAmount: total(kept.map(row => row.TotalPercentageAmount)),
      TotalRewardPercentageAmount: total(kept.map(row => row.TotalRewardPercentageAmount)),
      OrderCount: accrued.length,
      OrderRefundCount: accrued.length - kept.length,
      RealPaymentMoney: total(kept.map(row => row.TotalAmountPaidActual)),
    }]
  }),
  'GET /api_order/EmployeeOrders/GetOrderPercentageCount': older(call =>
    [[true, false].map(wanted => inPeriod(call).filter(order => isAccrued(order) === wanted).length)]),
  'GET /api_order/EmployeeOrders/GetOrderPercentageList': older(call => {
    // '1' asks for accrued orders, refunded ones included; another value gives the rest.
    const { percentageTypeByIsPayAndRefund: list, pageNo, pagesize } = need(call.query, 'percentageTypeByIsPayAndRefund', 'pageNo', 'pagesize')
    // Page 2 of size 10 ends at 20 and so takes places 10 to 19. A page beyond the last comes out
    // empty.
    const end = Number(pageNo) * Number(pagesize)
    return [inPeriod(call).filter(order => isAccrued(order) === (list === '1')).slice(end - Number(pagesize), end).map(rowOf)]
  }),
}
