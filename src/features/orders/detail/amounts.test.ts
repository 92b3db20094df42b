/*
 * Checks the amount lines of an order as the user reads them. Each case builds an order from a few
 * fees, turns the resulting groups into one flat list of strings and compares it with the expected
 * text, so order, wording, sign and rounding are tested together. Two long cases show a full order
 * to a customer and to a salesman; the table covers single lines and intention orders.
 */
import { expect, it } from 'vitest'
import type { LuckyDrawPrize } from '../prizes/records'
import type { OrderFee } from '../records'
import { intentionAmounts, orderAmounts, type Amounts, type Extras } from './amounts'

/**
 * Taken from the function's parameters, because the type itself is not exported.
 */
type Order = Parameters<typeof orderAmounts>[0]

/**
 * Writes a row as label, tag in brackets, struck amount between tildes, then value, leaving out
 * what is absent. The gift charge stands between the other charges and the totals.
 */
const read = ({ goods, discounts, charges, giftCharge, totals }: Amounts) =>
  [...goods, ...discounts, ...charges, ...(giftCharge ? [giftCharge] : []), ...totals].map(({ label, tag, struck, value }) =>
    [label, tag && `[${tag}]`, struck && `~${struck}~`, value].filter(Boolean).join(' '),
  )

/**
 * Unless told otherwise, the order is a customer's (`buyerType` 1) in the framework app.
 */
const lines = (fee: OrderFee, more: Partial<Order> = {}, extras: Extras = {}, app: 'main' | 'framework' = 'framework') =>
  read(orderAmounts({ fee, buyerType: 1, ...more }, extras, app))

/**
 * Signs are mixed and several amounts have three decimals on purpose: 12.349 must be cut to 12.34,
 * while -3.456 must be rounded to 3.46 and lose its sign.
 */
const everything: OrderFee = {
  amountCommodity: 100.456, setMealAmount: 20, amountExchange: 5.509, amountGift: 3, payableAmount: 128.96, setMealPreferential: -1,
  exchangeDiscount: 2, giftDiscount: 2.99, specialOfferDiscount: 12.349, effectiveDiscount: 4, secondsKillDiscount: 5, fullReductionDiscount: 6,
  orderFullReductionDiscount: 7, dealersOfferAmount: 30, orderExchangeDiscountAmount: 8, orderGiftDiscountAmount: 9, couponDiscount: -3.456,
  otherDiscount: 5.5, otherDiscountRate: 9.5, paidBalanceReturnAmount: 10, priceLadderAmount: 11, returnOfMoney: 12, allDiscountAmount: -98.799,
  paidBalanceAmount: 13, payableFreight: 8.5, actualAmount: 25.675, customerPayableAmount: 55.675,
}

/**
 * The two prizes of the first test differ only in this flag, and the totals take in just one of
 * them: 20.1, not 40.2.
 */
const prize = (isCalculateDiscounts: boolean) =>
  ({ isCalculateDiscounts, totalOriginalPrice: 20.1, totalActualPrice: 0.02, discountAmount: 20.08 }) as LuckyDrawPrize
const deductionInfo = { clientVisibleAmount: 50, deductionActualAmount: 1.239 }

it('tells a customer every amount, with prizes and gifts', () => {
  const extras: Extras = {
    luckyDrawPrizeList: [prize(true), prize(false)],
    signInObj: { commodityNum: 0.1, preferential: 0.09 },
    conventionObj: { commodityNum: 0.2, preferential: 0.19 },
    exchangeObj: { commodityNum: 3, preferential: 2.99 },
    deductionInfo,
    giftCharge: { returnOfType: 1, amout: 0.3 },
  }
  // The goods come to 128.965, cut to 128.96; with 20.1 for the draw and 3.3 for the other prizes
  // that makes 152.36. The discounts are 98.799 + 20.08 + 3.27 = 122.149, cut to 122.14. The
  // struck amount is 128.96 + 0.02 + 3.27 = 132.25.
  expect(lines(everything, { serviceAmount: 2 }, extras)).toEqual([
    '商品金额 ￥100.456', '套餐金额 ￥20', '换购金额 ￥5.5', '赠品金额 ￥3', '奖品金额 ￥20.1', '签到奖品金额 ￥0.1', '常规任务奖品金额 ￥0.2', '兑换商品金额 ￥3',
    '应付小计 ￥152.36', '套餐优惠 - ￥1', '换购优惠 - ￥2', '赠品优惠 - ￥2.99', '特价优惠 -￥12.34', '效期优惠 - ￥4', '秒杀优惠 - ￥5', '满减优惠 - ￥6',
    '订单满减优惠 - ￥7', '订单满换优惠 - ￥8', '订单满赠优惠 - ￥9', '优惠券 -￥3.46', '客户折扣 [享9.5折] -￥5.5', '奖品优惠 - ￥20.08', '充值返还优惠 - ￥10',
    '阶梯优惠 - ￥11', '返利金抵扣 - ￥12', '签到奖品优惠 - ￥0.09', '常规任务奖品优惠 - ￥0.19', '兑换商品优惠 - ￥2.99', '随机立减最高50元-Vordana赊销 - ￥1.23',
    '优惠小计 -￥122.14', '充值本金抵扣 - ￥13', '运费 ￥8.5', '服务费 ￥2', '远程处方-赠品 ￥0.30', '实付金额 ~¥ 132.25~ ¥ 25.695',
  ])
})

it('tells a salesman the dealer’s discount in place of the activities', () => {
  // The gift row is gone, yet its 3 is still within the subtotal of 128.96. What the customer owes
  // is rounded, 55.675 to 55.68, while the amount paid keeps its three decimals.
  expect(lines(everything, { buyerType: 2 }, { deductionInfo }, 'main')).toEqual([
    '商品金额 ￥100.456', '套餐金额 ￥20', '换购金额 ￥5.5', '应付小计 ￥128.96', '换购优惠 - ￥2', '经销商优惠 - ￥30', '订单满换优惠 - ￥8', '充值返还优惠 - ￥10',
    '随机立减最高50元-Vordana白条 - ￥1.23', '优惠小计 -￥98.79', '充值本金抵扣 - ￥13', '运费 ￥8.5', '实际代付金额 ¥ 25.675', '客户应付金额 ¥55.68',
  ])
})

/**
 * A freight of 0 is not the same as none given: only the 0 earns the tag 包邮. The 10.005 shows
 * which totals are rounded to 10.01 and which are left alone.
 */
const bare = { payableFreight: 0, actualAmount: 10.005 }
/**
 * Both flags must be set for the group discount to have a row.
 */
const group = { isJuhuasuan: true, isExistJuhuasuanCutPrice: true }

// The middle column is computed while the table is built, so an exception there breaks the whole
// file and not one case. The slices pick single rows by position: without discounts 优惠小计 comes
// first and the freight second. For the salesman's intention, 100.459 - 10 = 90.459 is cut to
// 90.45.
it.each<[string, string[], string[]]>([
  ['no discount', lines(bare), ['优惠小计 -￥0', '运费 [包邮] ￥0', '实付金额 ¥ 10.005']],
  ['a discount granted', lines(bare, { buyerType: 2, isApplyDealerDiscount: true }), ['经销商优惠 - ￥0', '优惠小计 -￥0', '运费 [包邮] ￥0', '实付金额 ¥10.01']],
  ['no freight told', lines({}).slice(1, 2), ['运费 ￥0']],
  ['insurance gifts', lines(bare, {}, { giftCharge: { returnOfType: 2, amout: 1 } }).slice(2, 3), ['医疗责任险-赠品 ￥1.00']],
  ['a special price in the main app', lines({ specialOfferDiscount: 1 }, {}, {}, 'main').slice(0, 1), ['特价优惠 - ￥1']],
  ['a group discount running', lines(bare, group).slice(0, 1), ['聚划算优惠 活动结束后显示优惠金额']],
  ['a group discount ended', lines(bare, { ...group, isJuhuasuanFinish: true }).slice(0, 1), ['聚划算优惠 聚划算活动已结束，正在计算中']],
  [
    'a group discount settled',
    lines({ juhuasuanDiscountAmount: -6.5 }, { ...group, isJuhuasuanFinish: true, isJuhuasuanCalc: true }).slice(0, 1),
    ['聚划算优惠 - ￥6.5'],
  ],
  [
    'a salesman’s intention',
    read(intentionAmounts({ buyerType: 2, fee: { actualAmount: 100.459, payableFreight: 10, payableAmount: 20.005 } })),
    ['拟采金额 ￥90.45', '运费 ￥10', '应付金额 ¥ 20.01'],
  ],
  ['a customer’s intention', read(intentionAmounts({ buyerType: 1, fee: { ...bare, amountCommodity: 7.125 } })), ['拟采金额 ￥7.125', '运费 [包邮] ￥0', '应付金额 ¥ 0']],
])('%s', (_, found, expected) => expect(found).toEqual(expected))
