/*
 * Answers which prizes and gifts came with an order. Only the order with the id of seed 3 has
 * them; for others the lines come out empty, so the answer is null, an empty list or an amount of
 * 0. Goods are named in fixed tables, one helper turns these into order lines, and each route
 * reshapes the lines into the fields of its own answer.
 */
import { orderAsked } from '../orders/access'
import { amountOf, lineOf, total } from '../orders/lines'
import { orderId } from '../orders/seeds'
import { need, ok, paged, type Call, type Routes } from '../service'
import { goodsNamed } from '../stores/goods'

/** Medicines may not be given away. */
const CHARGE = 0.01

/** One order has a prize and a gift of every kind. */
const hasPrizes = (call: Call) => orderAsked(call).id === orderId(3)

/** By `activityGiftFlag`: for signing in, for regular tasks, from the reward mall. */
const taskPrizes: Record<string, Record<string, number>> = { 5: { 红霉素软膏: 2, 开塞露: 5 }, 6: { 复方草珊瑚含片: 3 }, 4: { 电子体温计: 1 } }
const lotteryPrizes = { 枸杞子: 2, 医用外科口罩: 3 }
const prescriptionGifts = { 蒙脱石散: 20, 复合维生素B片: 10 }

/**
 * Without a table, as for a flag that taskPrizes doesn't know, the default gives an empty list.
 * The id is set after the spread, so it is the goods' own whatever lineOf put there.
 */
const given = (counts: Record<string, number> = {}) =>
  Object.entries(counts).map(([name, count]) => ({
    ...lineOf(goodsNamed(name), count, { actualPrice: CHARGE, activityType: undefined }), id: goodsNamed(name).id,
  }))

/**
 * What the prizes save: with payable prices of 50 in all and 0.02 charged, the reduction is 49.98.
 */
const reductionOf = (lines: ReturnType<typeof given>) => total([amountOf(lines, 'payablePrice'), -amountOf(lines)])

export const routes: Routes = {
  'GET /query/order/prizequantitysummerary/get-prizes': call => {
    // The flag is asked for only where there are prizes; another order gets null even when it is
    // missing.
    const lines = given(hasPrizes(call) ? taskPrizes[need(call.query, 'activityGiftFlag').activityGiftFlag] : {})
    return ok(lines.length ? { prizesCommoditys: lines, discountAmount: reductionOf(lines), totalAmount: amountOf(lines) } : null)
  },
  'GET /query/order/order/query-prize-commodity': call =>
    ok(given(hasPrizes(call) ? lotteryPrizes : {}).map(line => ({
      theWinnerId: line.id,
      commodityLogo: line.commodityLogo,
      commodityName: line.commodityName,
      count: line.buyCount,
      luckyDrawTitle: '季度感恩回馈大转盘',
      theWinnerTime: orderAsked(call).createTime,
      totalOriginalPrice: amountOf([line], 'payablePrice'),
      totalActualPrice: amountOf([line]),
      discountAmount: reductionOf([line]),
      isCalculateDiscounts: true,
    }))),

  'GET /query/order/serviceorder-returnofmoney/getorderprescriptiongiftamout': call =>
    ok({ returnOfType: 1, amout: hasPrizes(call) ? amountOf(given(prescriptionGifts)) : 0 }),
  'GET /query/order/serviceorder-returnofmoney/getorderprescriptiongift': call => {
    // Has to be sent, though the gifts don't depend on it.
    need(call.query, 'divisionId')
    const gifts = given(hasPrizes(call) ? prescriptionGifts : {}).map(({ id, specifications, unit, expiryDate, retailPrice, ...line }) => ({
      id, specifications, unit, expiryDate, retailPrice,
      logo: line.commodityLogo,
      skuName: line.commodityName,
      count: line.buyCount,
      medicalType: line.commodityHealthCareType,
      medicalTypeName: line.commodityHealthCareTypeName,
      countryCode: line.commodityCountryCode,
      amout: CHARGE,
    }))
    return paged(gifts, call.query)
  },

  /** Nobody buys on credit here. */
  'GET /query/order/order/payment-deduction': call => {
    orderAsked(call)
    return ok()
  },
}
