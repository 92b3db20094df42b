/*
 * Describes example orders as rows of customer, status, age in hours and a partial order, put
 * together from small helpers. Some helpers return lines, others a fragment that a row spreads,
 * where a key written later replaces the same key from an earlier fragment. Goods are looked up by
 * name when `seeds` is called, so lines are made anew each time, while fragments like `together`
 * and `payee` are constants shared between calls. `fullOrder` goes through the first 50 goods nine
 * times, so at least 50 must exist, and gives each of its 450 lines a `commodityId` of its own.
 */
import { longId } from '../records'
import type { BillTerms } from '../stores/bills'
import { goods, goodsNamed } from '../stores/goods'
import type { Fee } from './fee'
import { lineOf, type LineTerms, type OrderLine } from './lines'
import { BuyerType, OrderStatus, OrderType, type Order, type Refund } from './order'

/** The id of the seed with that number. */
export const orderId = (number: number) => longId(81, number)

/**
 * A row states only what sets its order apart. `fee` is taken out of the order's fields first, so
 * that it can be given in part as well, for instance with nothing but `payableFreight`.
 */
export interface Seed extends Partial<Omit<Order, 'fee'>> {
  fee?: Partial<Fee>
  /** Who placed it, where not the customer's own salesman. */
  by?: string
  /**
   * Terms that differ for this order's bill, such as two instalments of which one is paid, or
   * another `platform`.
   */
  bill?: Partial<BillTerms>
  /** The parts in which it was paid, where not at once. */
  paidInParts?: number[]
  /**
   * The status must be given; the rest is optional. A refund of part of an order states its own
   * `amount` and `lines`, and one of money alone has an empty `lines`.
   */
  refund?: Pick<Refund, 'status'> & Partial<Refund>
}

/**
 * Unlike the `lines` helper, this can give a line terms, so the same goods can stand in one order
 * several times: bought, in a set meal and as a gift.
 */
const line = (name: string, count: number, terms?: Partial<LineTerms>) => lineOf(goodsNamed(name), count, terms)
/**
 * The keys are goods' names, so each name gives one line. Where two baskets are spread into one
 * object, a name in both would keep only the later count; `cold` and `chronic` share none, so
 * together they give five lines.
 */
const lines = (counts: Record<string, number>) => Object.entries(counts).map(([name, count]) => line(name, count))
/**
 * Sets both prices to the same figure, so the line shows no reduction and its sum is known from
 * the row: `at('感冒灵颗粒', 10, 50)` is ten pieces at 50, whatever the goods' own price is.
 */
const at = (name: string, count: number, price: number) => line(name, count, { payablePrice: price, actualPrice: price })

/** At a tenth less, as the salesman gets them. */
const dealt = (counts: Record<string, number>) => ({
  buyerType: BuyerType.salesman,
  lines: Object.entries(counts).map(([name, count]) => line(name, count, {
    actualPrice: Math.round(goodsNamed(name).price * 90) / 100, activityType: undefined,
  })),
})

/**
 * `each` holds the counts in one set, and a line holds those of all sets: two sets with 2, 1 and 3
 * pieces give lines of 4, 2 and 6. The price is a tenth less and then cut down to a whole number,
 * whereas `dealt` rounds to the cent: 12.8 becomes 11 here and 11.52 there.
 */
const setMeal = (setMealId: string, setMealCount: number, each: Record<string, number>) =>
  Object.entries(each).map(([name, count]) =>
    line(name, count * setMealCount, { list: 'setMealList', setMealId, setMealCount, actualPrice: Math.floor(goodsNamed(name).price * 0.9) }),
  )

/** As many varieties as an order can hold. The demo has fewer goods, so they come in several batches. */
const fullOrder = (): OrderLine[] =>
  Array.from({ length: 450 }, (_, place) => ({ ...lineOf(goods.current[place % 50]!, 1 + (place % 5)), commodityId: longId(72, place + 1) }))

const { unpaid, paid, shipped, completed, closed, voided } = OrderStatus
/**
 * 3 is the bank transfer in `payTypeNames`. It comes along with the fragment, so a row that
 * spreads this needs no `orderPayType` of its own.
 */
const intention = { orderType: OrderType.intention, orderPayType: 3 }
/**
 * A call without an argument leaves the guarantee unpaid, as all these rows do but one completed
 * order.
 */
const guaranteed = (hasPaid = false) => ({ orderType: OrderType.guarantee, guarantee: { hasPaid } })
/**
 * The progress comes first and the type second: `invoiced(2, 2)` is a special invoice in progress,
 * `invoiced(3)` an ordinary one that is issued.
 */
const invoiced = (invoiceApplyStatus: number, invoiceType = 1) => ({ invoiceApplyStatus, invoiceType })
/**
 * Rows 16 and 17 share this, and the group's id must be that of its first order. If the rows
 * before them shift, the number here has to shift too.
 */
const together = { groupId: orderId(16), isMulitPay: true }
/** The card number is stored with blanks, as the salesman had pasted it. */
const payee = { receiver: '王志明', bank: '中国工商银行', bankName: '中国工商银行杭州文三路支行', cardNo: '6222 0212 0200 0008 812' }

/**
 * Baskets that many rows reuse, alone or spread into one another. A change to a count alters the
 * amounts of every order built from it, including refunds that cover the whole order.
 */
const cold = { 感冒灵颗粒: 20, 抗病毒口服液: 10, 藿香正气水: 30 }
const chronic = { 盐酸二甲双胍缓释片: 40, 六味地黄丸: 20 }
/**
 * Stands only in the rows that also spread `intention`; keep the two together when adding one.
 */
const special = { 复方地芬诺酯片: 5 }

/** Numbered from 1 in this order. New seeds go to the end: other records know these by their numbers. */
export const seeds = (): [customer: string, status: OrderStatus, hoursAgo: number, seed: Seed][] => [
  // 1 to 10: the messages tell of these.
  ['康宁诊所', unpaid, 0.2, { lines: lines({ ...cold, 复方板蓝根颗粒: 30, 双黄连口服液: 20, 布洛芬缓释胶囊: 20 }) }],
  ['城东社区卫生服务站', shipped, 28, { lines: lines({ ...chronic, 对乙酰氨基酚片: 40 }), paperFirtAuthLogisticsNo: 'SF1400000000021' }],
  ['百姓缘大药房（学院路店）', paid, 26, {
    lines: [
      ...lines({ 川贝枇杷糖浆: 40, 荆防颗粒: 20, 清开灵颗粒: 30, 奥美拉唑肠溶胶囊: 30, 健胃消食片: 30 }),
      line('抗病毒口服液', 60, { actualPrice: 15, priceLadderId: '7700000000000000001' }),
      ...setMeal('7800000000000000001', 2, { 感冒灵颗粒: 2, 咽炎片: 1, 维生素C片: 3 }),
      ...setMeal('7800000000000000002', 1, { 蒙脱石散: 5, 保和丸: 2, 藿香正气水: 4 }),
      line('正红花油', 2, { list: 'exchangeList', actualPrice: 3.5 }),
      line('维生素C片', 4, { list: 'giftList' }),
      line('电子体温计', 1, { list: 'exchangeList', actualPrice: 1, activityMethod: 2 }),
      line('医用外科口罩', 5, { list: 'giftList', activityMethod: 2 }),
    ],
    fee: { fullReductionDiscount: 40, couponDiscount: 20, otherDiscount: 18.6, otherDiscountRate: 9.9 },
    coupons: [{ couponName: '20元通用券', lowestAmount: 500, deductionType: 1, deductionValue: 20 }],
    returnedCoupons: [{ couponName: '10元通用券', number: 2 }],
    ...invoiced(2, 2),
  }],
  ['康宁诊所', completed, 150, {
    lines: lines({ 布洛芬缓释胶囊: 30, 阿莫西林胶囊: 40 }), ...invoiced(3),
    refund: { status: '退款中', amount: 19.8, lines: [line('布洛芬缓释胶囊', 2)] },
  }],
  ['仁济大药房（人民路店）', unpaid, 47, { ...intention, ...dealt(special), fee: { payableFreight: 12 } }],
  ['和平里中医诊所', shipped, 98, { lines: lines({ 黄芪: 10, 枸杞子: 10, 保和丸: 20, 六味地黄丸: 10, 复方丹参片: 20 }), expressCompanyName: '平台直配' }],
  ['惠民诊所', closed, 140, { lines: [at('布洛芬缓释胶囊', 10, 12.8)], refund: { status: '已退款' } }],
  ['益民大药房', completed, 220, { lines: lines({ ...cold, ...chronic, 小柴胡颗粒: 60 }), groupDiscount: 'settled', fee: { juhuasuanDiscountAmount: 30 }, ...invoiced(2),
    refund: { status: '已退款', amount: 30, lines: [], isGroupDiscount: true },
  }],
  ['百姓缘大药房（学院路店）', completed, 340, { lines: [line('急支糖浆', 30), at('强力枇杷露', 30, 9.6)], ...invoiced(4) }],
  ['康宁诊所', completed, 410, { lines: lines({ ...cold, ...chronic, 蒙脱石散: 10, 开塞露: 40, 红霉素软膏: 20 }), ...invoiced(3, 2) }],

  // 11 to 18: for the salesman to pay.
  ['益民大药房', unpaid, 1, dealt(cold)],
  ['惠民诊所', unpaid, 2, { ...dealt({ 阿胶补血口服液: 4 }), bill: { instalments: [2_315.7, 2_315.7], instalmentsPaid: 1 } }],
  ['南湖街道卫生院', unpaid, 3, { ...dealt(chronic), bill: { allowsThirdPay: false } }],
  ['德心堂药店', unpaid, 4, { ...dealt({ 咽炎片: 30 }), fee: { payableFreight: 8 }, bill: { platform: 1 } }],
  ['永泰诊所', unpaid, 5, { ...dealt({ 头孢克肟分散片: 40 }), ...guaranteed(), bill: { platform: 2 } }],
  ['仁济大药房（人民路店）', unpaid, 6, { ...dealt(cold), ...together }],
  ['仁济大药房（文三路店）', unpaid, 6, { ...dealt(chronic), ...together }],
  ['福康药店', unpaid, 7, { ...dealt({ 麝香壮骨膏: 50 }), bill: { platform: 5 } }],

  // 19 to 24: paid.
  ['康宁诊所', paid, 9, { ...dealt({ ...cold, ...chronic }), ...guaranteed() }],
  ['益民大药房', paid, 12, { ...dealt({ 上臂式电子血压计: 10 }), paidInParts: [1_000, 152] }],
  ['惠民诊所', paid, 20, { ...dealt(chronic), refund: { status: '退款中' } }],
  ['杭州明德医院', paid, 30, { lines: lines(special), ...intention }],
  ['瑞丰药店', paid, 33, { ...dealt(cold), orderPayType: 4 }],
  ['金桥诊所', paid, 36, { lines: lines({ 小柴胡颗粒: 50, 感冒清热颗粒: 20 }), groupDiscount: 'ended', orderSource: 2 }],

  // 25 to 33: on their way, or there.
  ['杭州明德医院', shipped, 60, { ...dealt(special), ...intention, returnReceiptStatus: 1 }],
  ['天和药店', shipped, 70, { ...dealt({ 阿奇霉素片: 60, 缬沙坦胶囊: 30 }), ...guaranteed() }],
  ['康宁诊所', shipped, 80, { ...dealt(chronic), by: '刘洋' }],
  ['朝晖诊所', completed, 170, { lines: [at('钙维生素D软胶囊', 1, 499.99)] }],
  ['长青药店', completed, 180, { lines: [at('小柴胡颗粒', 50, 10)] }],
  ['仁济大药房（文三路店）', completed, 190, { lines: lines({ 对乙酰氨基酚片: 200, 布洛芬混悬液: 20 }), invoiceCustomerId: '8200000000000000008', ...invoiced(3, 2) }],
  ['余杭区第三人民医院', completed, 2_900, { lines: lines(special), ...intention, returnReceiptStatus: 2 }],
  ['绿洲诊所', completed, 260, { ...dealt(cold), ...guaranteed(true) }],
  ['浙江康达医药批发有限公司', completed, 300, { lines: fullOrder() }],

  // 34 to 38: ended otherwise.
  ['济世堂药店', closed, 1_800, { ...dealt(cold), orderPayType: 3, refund: { status: '已退款', payee } }],
  ['杏林中医诊所', closed, 500, { lines: lines({ 黄芪: 20, 枸杞子: 10 }), orderPayType: 3, refund: { status: '退款失败', payee, reason: '收款账户名称与卡号不符' } }],
  ['杭州明德医院', closed, 600, { ...dealt(special), ...intention }],
  ['天和药店', closed, 700, { ...dealt(chronic), ...guaranteed() }],
  ['绿洲诊所', voided, 800, { ...dealt(chronic), ...guaranteed() }],

  // From 39: of colleagues.
  ['益民大药房', unpaid, 8, { ...dealt(chronic), by: '刘洋' }],
  ['同德诊所', unpaid, 10, { ...dealt(cold), isApplyDealerDiscount: true }],
  ['保和堂药店', paid, 40, dealt(chronic)],
  ['滨江仁和诊所', shipped, 90, { lines: lines(cold) }],
  ['月湖诊所', unpaid, 11, { ...dealt({ ...cold, ...chronic }), isApplyDealerDiscount: true }],

  // 44 and 45: for invoices and bills that are made out again.
  ['仁济大药房（人民路店）', completed, 200, { lines: lines(chronic), invoiceCustomerId: '8200000000000000008', ...invoiced(4, 2) }],
  ['益民大药房', completed, 100, {
    lines: [at('感冒灵颗粒', 10, 12), at('维生素C片', 40, 3.125), at('藿香正气水', 5, 8.5), at('开塞露', 4, 2)], ...invoiced(3),
    refund: { status: '已退款', amount: 25, lines: [at('藿香正气水', 2, 8.5), at('开塞露', 4, 2)] },
  }],

  // For damage claims: paid by bank transfer, come by another channel, too old.
  ['金桥诊所', completed, 120, { lines: [at('感冒灵颗粒', 10, 50), at('钙维生素D软胶囊', 2, 199.99), line('维生素C片', 4, { list: 'giftList' })], orderPayType: 3 }],
  ['金桥诊所', completed, 280, { lines: lines(chronic), orderSource: 2 }],
  ['金桥诊所', completed, 2_400, { lines: lines(cold) }],

  // Its receipt was rejected, and is overdue.
  ['杭州明德医院', completed, 650, { ...dealt(special), ...intention, returnReceiptStatus: 3 }],

  // 50: a dealer's discount is asked for it.
  ['福康药店', unpaid, 14, { lines: lines({ 麝香壮骨膏: 30 }) }],
]
