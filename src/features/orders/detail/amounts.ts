/*
 * Turns the fees of an order into the labelled rows of its amount list. Small builders make one
 * row each and give false for a row that is not to be shown; `facts` then drops those, so the
 * order of the calls is the order on the screen. Who bought decides which rows appear and how the
 * totals read, and the app decides some wording. Amounts from other services are optional, and the
 * rows can be computed again whenever one of them arrives. Nothing is stored here.
 */
import type { Host } from '@/core/screen/host'
import { add, cut, formatPriceText, nearestCent, sub, sum, type Amount } from '@/core/values/money'
import { facts, type Fact } from '../blocks/facts'
import { giftKindName, lotteryTotals, type GiftCharge, type LuckyDrawPrize, type PrizeAmounts } from '../prizes/records'
import { BuyerType, type Deduction, type OrderDetailRecord, type OrderFee } from '../records'

/** What other services add to an order's amounts. Each comes in its own time, or not at all. */
export interface Extras {
  /**
   * Missing counts as an empty list, so the draw adds nothing to the sums.
   */
  luckyDrawPrizeList?: readonly LuckyDrawPrize[]
  /**
   * As with the next two, `commodityNum` goes into the goods and `preferential` into the
   * discounts.
   */
  signInObj?: PrizeAmounts
  conventionObj?: PrizeAmounts
  exchangeObj?: PrizeAmounts
  /**
   * If present, its row is shown even for an amount of zero.
   */
  deductionInfo?: Deduction | null
  giftCharge?: GiftCharge | null
}

/** The lines of an order's amounts, from top to bottom. */
export interface Amounts {
  /**
   * Ends with the subtotal 应付小计, when there is one.
   */
  goods: Fact[]
  /**
   * Ends with 优惠小计, which is there even when it is zero.
   */
  discounts: Fact[]
  charges: Fact[]
  /** Has a notice and a link under it. */
  giftCharge?: Fact
  /**
   * One row, or two for a salesman whose order has no dealer discount granted.
   */
  totals: Fact[]
}

/**
 * Names just the fields that are read, so that a caller need not have a whole detail record.
 */
type Order = { fee: OrderFee } & Pick<
  OrderDetailRecord,
  | 'buyerType' | 'isApplyDealerDiscount' | 'serviceAmount'
  | 'isJuhuasuan' | 'isExistJuhuasuanCutPrice' | 'isJuhuasuanFinish' | 'isJuhuasuanCalc'
>

/**
 * The apps differ in the name of the credit, in the space before the ￥ of a special offer, and in
 * the look of the group discount.
 */
const wording = {
  framework: { credit: 'Vordana赊销', specialOffer: '-￥', groupDiscount: 'price' },
  main: { credit: 'Vordana白条', specialOffer: '- ￥', groupDiscount: 'faint' },
} as const

/** The amount as received. Its sign is the line's business. */
export const whole = (amount: Amount) => Math.abs(Number(amount ?? 0))

/**
 * Gives no row for zero or a missing amount. By default decimals beyond the cent are cut, 5.509 to
 * 5.5; passing `whole` as the form keeps them, so 100.456 stays as it is.
 */
const charge = (label: string, amount: Amount, form: (amount: Amount) => number = cut): Fact | false =>
  !!amount && { label, value: `￥${whole(form(amount))}` }

/**
 * Always gives a row, even for zero. The minus is part of the prefix and the sign of the amount is
 * dropped, so -1 and 1 both read "- ￥1".
 */
const reduction = (label: string, amount: Amount, prefix = '- ￥', form: (amount: Amount) => number = cut): Fact => ({
  label,
  value: prefix + whole(form(amount)),
  look: 'price',
})

/**
 * The same row, but only for an amount other than zero; `line[1]` is that amount.
 */
const discount: (...line: Parameters<typeof reduction>) => Fact | false = (...line) => !!line[1] && reduction(...line)

/**
 * Takes finished text, because the totals differ in rounding and in the space after the ¥.
 */
export const total = (label: string, value: string): Fact => ({ label, value, look: 'total' })

/**
 * The tag depends on a strict 0. A missing freight also reads ￥0, but without 包邮.
 */
export const freight = (amount: number | undefined): Fact => ({ label: '运费', tag: amount === 0 ? '包邮' : undefined, value: `￥${whole(amount)}` })

export function orderAmounts(order: Order, extras: Extras, app: Host['app']): Amounts {
  const { fee } = order
  const { signInObj, conventionObj, exchangeObj, deductionInfo, giftCharge } = extras
  const words = wording[app]
  const bySalesman = order.buyerType === BuyerType.salesman
  // Hides a row from a salesman but takes nothing out of the sums, which are worked out apart from
  // the rows.
  const forCustomer = (line: Fact | false) => !bySalesman && line

  const lottery = lotteryTotals(extras.luckyDrawPrizeList ?? [])
  const prizes = [signInObj, conventionObj, exchangeObj]
  const prizeValue = sum(prizes.map(prize => prize?.commodityNum))
  const prizeDiscount = sum(prizes.map(prize => prize?.preferential))
  // Added up first and cut once: 100.456 + 5.509 + 3 + 20 = 128.965 gives 128.96. Cutting each
  // amount beforehand would give 128.95.
  const goodsValue = whole(cut(sum([fee.amountCommodity, fee.amountExchange, fee.amountGift, fee.setMealAmount])))
  // Built ahead because its row gets a tag below; a false stays false there, so no tag appears
  // without a discount.
  const otherDiscount = discount('客户折扣', fee.otherDiscount, '-￥', nearestCent)

  // The condition for 应付小计 and its value come from different figures: the payable amount or the
  // draw's price decides whether it is shown, the summed goods and prizes what it says. 优惠小计 adds
  // both prize discounts to the order's own before cutting.
  return {
    goods: facts(
      charge('商品金额', fee.amountCommodity, whole),
      charge('套餐金额', fee.setMealAmount, whole),
      charge('换购金额', fee.amountExchange),
      forCustomer(charge('赠品金额', fee.amountGift)),
      forCustomer(charge('奖品金额', lottery.price)),
      forCustomer(charge('签到奖品金额', signInObj?.commodityNum)),
      forCustomer(charge('常规任务奖品金额', conventionObj?.commodityNum)),
      forCustomer(charge('兑换商品金额', exchangeObj?.commodityNum)),
      !!(fee.payableAmount || lottery.price) && { label: '应付小计', value: `￥${sum([goodsValue, lottery.price, prizeValue])}` },
    ),
    discounts: facts(
      forCustomer(!!(order.isJuhuasuan && order.isExistJuhuasuanCutPrice) && { label: '聚划算优惠', value: juhuasuanInfo(order), look: words.groupDiscount }),
      forCustomer(discount('套餐优惠', fee.setMealPreferential)),
      discount('换购优惠', fee.exchangeDiscount),
      forCustomer(discount('赠品优惠', fee.giftDiscount)),
      forCustomer(discount('特价优惠', fee.specialOfferDiscount, words.specialOffer)),
      forCustomer(discount('效期优惠', fee.effectiveDiscount)),
      forCustomer(discount('秒杀优惠', fee.secondsKillDiscount)),
      forCustomer(discount('满减优惠', fee.fullReductionDiscount)),
      forCustomer(discount('订单满减优惠', fee.orderFullReductionDiscount)),
      bySalesman && reduction('经销商优惠', fee.dealersOfferAmount),
      discount('订单满换优惠', fee.orderExchangeDiscountAmount),
      forCustomer(discount('订单满赠优惠', fee.orderGiftDiscountAmount)),
      forCustomer(discount('优惠券', fee.couponDiscount, '-￥', nearestCent)),
      forCustomer(otherDiscount && { ...otherDiscount, tag: Number(fee.otherDiscountRate) > 0 ? `享${fee.otherDiscountRate}折` : undefined }),
      forCustomer(discount('奖品优惠', lottery.discount, '- ￥', whole)),
      discount('充值返还优惠', fee.paidBalanceReturnAmount),
      forCustomer(discount('阶梯优惠', fee.priceLadderAmount)),
      forCustomer(discount('返利金抵扣', fee.returnOfMoney)),
      forCustomer(discount('签到奖品优惠', signInObj?.preferential)),
      forCustomer(discount('常规任务奖品优惠', conventionObj?.preferential)),
      forCustomer(discount('兑换商品优惠', exchangeObj?.preferential)),
      deductionInfo && reduction(`随机立减最高${deductionInfo.clientVisibleAmount}元-${words.credit}`, deductionInfo.deductionActualAmount),
      reduction('优惠小计', sum([whole(fee.allDiscountAmount), lottery.discount, prizeDiscount]), '-￥'),
    ),
    charges: facts(discount('充值本金抵扣', fee.paidBalanceAmount), freight(fee.payableFreight), charge('服务费', order.serviceAmount, whole)),
    giftCharge: giftCharge?.amout ? { label: `${giftKindName(giftCharge.returnOfType)}-赠品`, value: `￥${formatPriceText(giftCharge.amout)}` } : undefined,
    totals: totals(order, lottery.actualPrice, prizeDiscount),
  }
}

/**
 * Three stages: still running, ended but not yet calculated, and settled. Only the last tells an
 * amount.
 */
function juhuasuanInfo({ isJuhuasuanFinish, isJuhuasuanCalc, fee }: Order) {
  if (!isJuhuasuanFinish) return '活动结束后显示优惠金额'
  return isJuhuasuanCalc ? `- ￥${whole(fee.juhuasuanDiscountAmount)}` : '聚划算活动已结束，正在计算中'
}

function totals({ fee, buyerType, isApplyDealerDiscount }: Order, paidForPrizes: number, prizeDiscount: number): Fact[] {
  // What was paid for prizes is not part of the order's own amount: 25.675 + 0.02 = 25.695.
  const paid = `¥ ${add(whole(fee.actualAmount), paidForPrizes)}`
  if (buyerType !== BuyerType.salesman) {
    // The price before discounts, struck through beside what was paid. It is shown only if the
    // order itself has a discount; one on prizes alone does not bring it up.
    const before = `¥ ${sum([whole(fee.payableAmount), paidForPrizes, prizeDiscount])}`
    return [{ ...total('实付金额', paid), struck: fee.allDiscountAmount ? before : undefined }]
  }
  // Once the discount is granted, the salesman sees a single rounded total, without the prizes.
  if (isApplyDealerDiscount) return [total('实付金额', `¥${whole(nearestCent(fee.actualAmount))}`)]
  return [total('实际代付金额', paid), total('客户应付金额', `¥${whole(nearestCent(fee.customerPayableAmount))}`)]
}

/** The goods in one figure. In a salesman's order, that is what he pays for them. */
export const goodsAmountOf = ({ fee, buyerType }: Pick<Order, 'fee' | 'buyerType'>) =>
  whole(buyerType === BuyerType.salesman ? cut(sub(fee.actualAmount, fee.payableFreight)) : fee.amountCommodity)

/** An intention order tells only what is planned, the freight, and what that comes to. */
export function intentionAmounts({ fee, buyerType }: Pick<Order, 'fee' | 'buyerType'>): Amounts {
  // The groups without rows are given as empty lists, so the result can be shown like that of any
  // other order.
  return {
    goods: [{ label: '拟采金额', value: `￥${goodsAmountOf({ fee, buyerType })}` }, freight(fee.payableFreight)],
    discounts: [],
    charges: [],
    totals: [total('应付金额', `¥ ${whole(nearestCent(fee.payableAmount))}`)],
  }
}
