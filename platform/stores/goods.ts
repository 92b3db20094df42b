/*
 * Builds the catalogue of goods from compact rows and keeps its stock and sales figures. `shelves`
 * groups the rows by category and licence scope, and `goods` numbers them in order and passes each
 * to `make`, which derives the ids, codes, brand and dates from that number and lets the row's own
 * particulars override them. Other stores look goods up by id or, in seeds, by name. `takeStock`
 * changes the very objects in the list, so later lookups see the new figures.
 */
import dayjs from 'dayjs'
import { longId, records } from '../records'
import { DAY, TIME } from '../times'
import { categoryNamed } from './categories'

/** What a customer's licence must name for him to buy the goods. */
export type BusinessScope = '化学药制剂' | '中成药' | '抗生素制剂' | '生物制品' | '中药饮片' | '医疗器械' | '保健食品'

/** Marketing material, which a salesman buys for himself. */
export const MATERIAL = 6

export interface Goods {
  id: string
  name: string
  /** The address of its picture. */
  logo: string
  specifications: string
  unit: string
  manufacturerName: string
  brandId: string
  brandName: string
  origin: string
  approvalNumber: string
  barCodes: string
  categoryId: string
  businessScope?: BusinessScope
  /** 0 ordinary, 5 the platform's own brand, 6 material. */
  commodityType: number
  /** The list price. An activity may lower it: see `priceOf`. */
  price: number
  retailPrice: number
  /**
   * Nine tenths of the retail price for insured goods, 0 for the rest.
   */
  settlementPrice: number
  /** Each price holds up to its count, the last one beyond. Shown to whoever browses an area. */
  priceLadder: { count: number; price: number }[]
  /**
   * Starts at 2000 unless the row says otherwise.
   */
  stock: number
  salesVolume: number
  purchaseNumber: number
  /**
   * Both this and `purchaseNumber` are 1 by default, which suits goods sold singly.
   */
  stepNumber: number
  /**
   * Null, the default, sets no maximum.
   */
  maxNumber: number | null
  packageQuantity: number
  manufactureTime: string
  expiryDate: string
  /**
   * This and `isValid` are true unless a row switches them off. Such goods stay in the list, so
   * lookups by id or name still find them.
   */
  isPutaway: boolean
  isValid: boolean
  isNewProduct: boolean
  /** A customer must be filed for it first, unless `notPurchaseAvailableBuy` allows one order before. */
  isPurchaseRequired: boolean
  notPurchaseAvailableBuy: boolean
  /** Held under another salesman's exclusive-sales right: it can't be had as a gift. */
  isHeldByOther: boolean
  /**
   * Seeded for some goods with no stock; absent elsewhere, even where the stock is 0.
   */
  estimatedTimeOfArrival?: string
  /** 1 none, 2 class A, 4 class B, 8 insured. */
  healthCareType: number
  /**
   * A slash stands in for the code when the goods are not insured.
   */
  medicalInsuranceCode: string
  countryCode: string
  otcFlag: number
  isConsistentPraise: boolean
  isMedicalOverallPlanning: boolean
  isMedicalBaseDrug: boolean
  isMedicalGather: boolean
  isCinemaLine: boolean
  isHaveTraceableCode: boolean
  canReceiveCoupons: boolean
  /** Special drugs go by intention order, under caps for the day and the month. */
  caps?: { dayLimitBuyCount: number; monthLimitBuyCount: number }
}

/**
 * The order matters twice: a maker's place gives its brand id, and `make` keeps the last entry for
 * medical devices while the others take turns. A new maker put at the end would take over the
 * devices.
 */
const makers: [brand: string, maker: string, origin: string][] = [
  ['青禾', '青禾制药股份有限公司', '四川成都'],
  ['云杉', '云杉堂药业集团有限公司', '云南昆明'],
  ['北辰', '北辰生物医药科技（江苏）股份有限公司第二制药厂', '江苏泰州'],
  ['海棠', '海棠药业有限公司', '广东佛山'],
  ['百川', '百川中药制药有限公司', '安徽亳州'],
  ['明湖', '明湖医药工业有限公司', '山东济南'],
  ['松鹤', '松鹤健康产业有限公司', '吉林通化'],
  ['远帆', '远帆医疗器材有限公司', '浙江宁波'],
]

/**
 * The last element can set any field of the goods and wins over what `make` derives.
 */
type Row = [name: string, specifications: string, price: number, retailPrice: number, more?: Partial<Goods>]
/**
 * The category must be a name that `categoryNamed` knows. A category may head several shelves, as
 * when its goods fall under different scopes, and marketing material has no scope.
 */
type Shelf = [category: string, scope: BusinessScope | undefined, rows: Row[]]

/**
 * These presets are spread into rows. Where one is combined with other particulars, whatever comes
 * later in the row wins.
 */
const classA = { healthCareType: 2, isMedicalBaseDrug: true, isMedicalOverallPlanning: true, isHaveTraceableCode: true }
const classB = { healthCareType: 4, isHaveTraceableCode: true }
const filed = { isPurchaseRequired: true }
/**
 * `material` picks from these by place, and the place also gives the brand id, so reordering them
 * changes both.
 */
const materialBrands = ['彩印坊', '绿源', '立展', '文达', '杏林图文', '恒固', '优家']
/**
 * Counts brand ids from 101, which keeps them apart from the makers' ids, 1 to 8. Its brand,
 * origin and approval number replace those that `make` would derive, because the row's particulars
 * are spread last there.
 */
const material = (brand: number, unit: string, more?: Partial<Goods>): Partial<Goods> => ({
  commodityType: MATERIAL, unit, approvalNumber: '/', expiryDate: '', origin: '浙江杭州',
  brandId: longId(73, 101 + brand), brandName: materialBrands[brand]!, manufacturerName: `杭州${materialBrands[brand]}制品有限公司`,
  ...more,
})
/**
 * Takes the day's cap first and then the month's, so `capped(5, 30)` allows 5 a day and 30 a
 * month.
 */
const capped = (dayLimitBuyCount: number, monthLimitBuyCount: number) => ({ caps: { dayLimitBuyCount, monthLimitBuyCount } })

/**
 * A function and not a constant, so that arrival times count from the moment the list is built.
 * The order of rows fixes each number, and with it ids, codes, brands and dates: a row put in the
 * middle shifts those of all rows after it, while one added at the end disturbs nothing. Names
 * should stay unique, since `goodsNamed` takes the first match.
 */
const shelves = (): Shelf[] => [
  ['感冒发热', '中成药', [
    ['感冒灵颗粒', '10g*9袋', 12.5, 18.8, { purchaseNumber: 10, stepNumber: 5, otcFlag: 1, ...classB }],
    ['复方板蓝根颗粒', '15g*20袋', 20, 29.8, { unit: '包', otcFlag: 2, canReceiveCoupons: true }],
    ['小柴胡颗粒', '10g*10袋', 10, 16, { otcFlag: 1, ...classA }],
    ['抗病毒口服液', '10ml*12支', 15.8, 26, { priceLadder: [{ count: 10, price: 15.8 }, { count: 50, price: 15 }, { count: 100, price: 14.2 }] }],
    ['小儿氨酚黄那敏颗粒（草莓味儿童装）', '6g*12袋', 6.85, 12, { isNewProduct: true, purchaseNumber: 10, stepNumber: 5, maxNumber: 48 }],
    ['风寒感冒颗粒', '8g*6袋', 7.2, 13.5, { stock: 0, estimatedTimeOfArrival: dayjs().add(52, 'hour').format(TIME) }],
    ['风热感冒颗粒', '10g*6袋', 7.6, 13.5, { stock: 36 }],
    ['双黄连口服液', '10ml*10支', 13.6, 22, { otcFlag: 3, ...classA }],
    ['银翘解毒片', '0.5g*48片', 5.4, 9.9, { commodityType: 5 }],
    ['藿香正气水', '10ml*10支', 4.35, 8, classA],
    ['桑菊感冒片', '0.6g*48片', 6.1, 11],
    ['午时茶颗粒', '6g*20袋', 8.8, 15, { unit: '包' }],
    ['清开灵颗粒', '3g*12袋', 14.9, 24.5, classB],
    ['感冒清热颗粒', '12g*10袋', 11.2, 19.8],
    ['荆防颗粒', '15g*10袋', 18.6, 32],
    ['柴黄片', '0.5g*24片', 9.3, 16, { isPutaway: false }],
    ['维C银翘片', '24片', 3.2, 6, { isValid: false }],
  ]],
  ['感冒发热', '化学药制剂', [
    ['布洛芬缓释胶囊', '0.3g*20粒', 12.8, 21.5, { otcFlag: 1, isConsistentPraise: true, isMedicalGather: true, ...classB }],
    ['对乙酰氨基酚片', '0.5g*20片', 3.125, 6.5, classA],
    ['复方氨酚烷胺胶囊', '12粒', 5.6, 10],
    ['布洛芬混悬液', '100ml:2g', 16.4, 28, { unit: '瓶', isCinemaLine: true, ...classB }],
    ['氨咖黄敏胶囊', '10粒', 1.95, 4, { purchaseNumber: 20, stepNumber: 10 }],
  ]],
  ['止咳化痰', '中成药', [
    ['川贝枇杷糖浆', '150ml', 25, 39.8, { unit: '瓶' }],
    ['急支糖浆', '200ml', 18.5, 29, { unit: '瓶', ...classB }],
    ['强力枇杷露', '120ml', 9.9, 18, { unit: '瓶' }],
    ['蛇胆川贝液', '10ml*6支', 6.5, 12],
  ]],
  ['咽喉用药', '中成药', [
    ['咽炎片', '0.25g*30片', 8, 15],
    ['复方草珊瑚含片', '0.44g*48片', 4.8, 8.5, { otcFlag: 2 }],
  ]],
  ['胃炎胃痛', '化学药制剂', [
    ['奥美拉唑肠溶胶囊', '20mg*14粒', 10, 19.8, { isConsistentPraise: true, ...classA }],
    ['铝碳酸镁咀嚼片', '0.5g*20片', 14.5, 25, classB],
  ]],
  ['腹泻便秘', '化学药制剂', [
    ['蒙脱石散', '3g*10袋', 12, 19.5, classA],
    ['开塞露', '20ml', 0.85, 2, { unit: '支', purchaseNumber: 20, stepNumber: 20 }],
  ]],
  ['消化不良与肠道调理', '中成药', [
    ['健胃消食片', '0.8g*32片', 6, 10.8, { otcFlag: 2 }],
    ['保和丸', '200丸', 7.5, 14, { unit: '瓶' }],
  ]],
  ['抗生素', '抗生素制剂', [
    ['阿莫西林胶囊', '0.25g*24粒', 8.6, 15, { isConsistentPraise: true, isMedicalGather: true, ...classA }],
    ['头孢克肟分散片', '0.1g*6片', 16.8, 29.5, classB],
    ['阿奇霉素片', '0.25g*6片', 9.45, 18, classA],
  ]],
  ['皮肤用药', '化学药制剂', [
    ['红霉素软膏', '10g', 1.6, 3.5, { unit: '支' }],
    ['炉甘石洗剂', '100ml', 4.2, 9, { unit: '瓶', isHeldByOther: true }],
  ]],
  ['跌打镇痛', '中成药', [
    ['麝香壮骨膏', '7cm*10cm*10贴', 9.8, 18],
    ['正红花油', '20ml', 7.9, 14.5, { unit: '瓶' }],
  ]],
  ['高血压', '化学药制剂', [
    ['苯磺酸氨氯地平片', '5mg*28片', 11.3, 22, { isMedicalGather: true, ...classA }],
    ['缬沙坦胶囊', '80mg*14粒', 17.6, 31, classB],
  ]],
  ['冠心病', '中成药', [['复方丹参片', '0.32g*60片', 6.9, 12.8, { unit: '瓶', ...classA }]]],
  ['糖尿病', '化学药制剂', [['盐酸二甲双胍缓释片', '0.5g*30片', 7.35, 15, classA]]],
  ['糖尿病', '生物制品', [['人胰岛素注射液', '3ml:300单位', 46.5, 62, { unit: '支', healthCareType: 8 }]]],
  ['特殊制剂', '化学药制剂', [
    ['复方甘草片', '100片', 9.5, 16, { unit: '瓶', ...filed }],
    ['复方甘草口服溶液', '100ml', 6.8, 12, { unit: '瓶', ...filed }],
    ['氨酚伪麻片', '12片', 8.2, 15, filed],
    ['复方福尔可定口服溶液', '100ml', 21, 35, { unit: '瓶', ...filed }],
    ['氯雷伪麻缓释片', '6片', 13.4, 24, filed],
    ['消咳宁片', '24片', 5.5, 10, filed],
    ['美敏伪麻溶液', '100ml', 15.2, 26, { unit: '瓶', notPurchaseAvailableBuy: true, ...filed }],
    ['复方地芬诺酯片', '100片', 18, 30, capped(5, 30)],
  ]],
  ['维生素', '化学药制剂', [
    ['维生素C片', '0.1g*100片', 2.5, 5, { unit: '瓶', otcFlag: 2 }],
    ['复合维生素B片', '100片', 3.8, 7.5, { unit: '瓶' }],
  ]],
  ['补钙', '保健食品', [['钙维生素D软胶囊', '1g*100粒', 32, 68, { unit: '瓶', isNewProduct: true }]]],
  ['补气养血', '中成药', [
    ['阿胶补血口服液', '20ml*48支', 1286.5, 1688, { stock: 80 }],
    ['六味地黄丸', '360丸', 13.9, 24, { unit: '瓶', ...classA }],
  ]],
  ['根茎类', '中药饮片', [['黄芪', '500g 统片', 38, 60, { unit: '袋' }]]],
  ['果实类', '中药饮片', [['枸杞子', '250g 特级', 26.8, 45, { unit: '袋' }]]],
  ['检测仪器', '医疗器械', [
    ['电子体温计', 'YF-101', 12, 25, { unit: '支' }],
    ['上臂式电子血压计', 'YF-660 语音款', 128, 239, { unit: '台', stock: 45 }],
  ]],
  ['护理耗材', '医疗器械', [['医用外科口罩', '10只', 2.9, 6, { unit: '包' }]]],
  ['海报', undefined, [['门店宣传海报', '60cm*90cm', 1.5, 0, material(0, '张', { purchaseNumber: 5, stepNumber: 3 })]]],
  ['购药袋', undefined, [['环保购药袋', '100只', 9.9, 0, material(1, '捆')]]],
  ['展架', undefined, [['桌面展示架', '亚克力 A4', 15, 0, material(2, '个', { maxNumber: 10 })]]],
  ['文具', undefined, [['定制签字笔', '12支', 8, 0, material(3, '盒')], ['处方便签本', '10本', 12.5, 0, material(3, '包')]]],
  ['海报', undefined, [
    ['冬季养生海报', '60cm*90cm', 1.8, 0, material(0, '张', { isNewProduct: true })],
    ['三伏贴海报', '50cm*70cm', 1.2, 0, material(0, '张', { isPutaway: false })],
    ['慢病科普挂图', '一套4幅', 16, 0, material(4, '套')],
    ['人体经络挂图', '一套3幅', 22, 0, material(4, '套', { stock: 36 })],
  ]],
  ['展架', undefined, [
    ['易拉宝', '80cm*200cm', 45, 0, material(2, '个')],
    ['门型展架', '80cm*180cm', 58, 0, material(5, '个', { stock: 0, estimatedTimeOfArrival: dayjs().add(50, 'hour').format(TIME) })],
    ['落地资料架', '四层', 88, 0, material(6, '个', { stock: 12 })],
  ]],
  ['折页', undefined, [
    ['用药指导折页', '100张', 18, 0, material(1, '包')],
    ['高血压健康手册', '50本', 35, 0, material(4, '包')],
    ['义诊活动传单', '500张', 26, 0, material(3, '包')],
  ]],
  ['药盒标签', undefined, [['用法用量标签', '1000贴', 14, 0, material(1, '卷')]]],
  ['日用品', undefined, [['七日分药盒', '7格', 3.6, 0, material(5, '个')], ['控盐勺', '2g', 0.8, 0, material(6, '把')]]],
  ['特殊制剂', '化学药制剂', [
    ['氨酚待因片', '20片', 14.6, 24, { purchaseNumber: 10, stepNumber: 10, ...classB, ...capped(40, 200) }],
    ['洛芬待因缓释片', '20片', 26.35, 42, { purchaseNumber: 5, stepNumber: 2, maxNumber: 12, isNewProduct: true, ...capped(30, 20) }],
    ['氨酚双氢可待因片', '24片', 31, 48, { stock: 0, ...capped(20, 100) }],
  ]],
]

/**
 * Everything derived comes from the number, so the same row in the same place gives the same
 * goods, apart from the dates. Row 1 gets code 0001, sales of 397, a package of 100, and a
 * manufacture day 61 days back.
 */
function make([name, specifications, price, retailPrice, more]: Row, [category, businessScope]: Shelf, number: number): Goods {
  const id = longId(72, number)
  // Devices take the last maker; the others rotate through the first seven. Number 1 gives place 1
  // and so brand id 2, and number 7 comes round to place 0.
  const brand = businessScope === '医疗器械' ? makers.length - 1 : number % (makers.length - 1)
  const [brandName, manufacturerName, origin] = makers[brand]!
  // Read from the row, because the default of 1 is filled in only below. Class A, class B and the
  // insured type 8 all count, and decide the settlement price and both insurance codes. Row 1 is
  // class B at a retail price of 18.8, so it settles at Math.round(18.8 * 90) / 100 = 16.92.
  const isInsured = (more?.healthCareType ?? 1) > 1
  // Padded to four digits so that the codes built from it keep one length up to 9999.
  const code = String(number).padStart(4, '0')
  return {
    id, name, specifications, price, retailPrice, brandName, manufacturerName, origin, businessScope,
    logo: `/goods-pictures/${id}.svg`,
    unit: '盒',
    brandId: longId(73, brand + 1),
    approvalNumber: `国药准字${businessScope === '中成药' ? 'Z' : 'H'}2099${code}`,
    barCodes: `690000000${code}`,
    categoryId: categoryNamed(category).id,
    commodityType: 0,
    settlementPrice: isInsured ? Math.round(retailPrice * 90) / 100 : 0,
    priceLadder: [],
    stock: 2000,
    salesVolume: (number * 397) % 1500,
    purchaseNumber: 1,
    stepNumber: 1,
    maxNumber: null,
    packageQuantity: [60, 100, 120, 200][number % 4]!,
    manufactureTime: dayjs().subtract(60 + number, 'day').format('YYYY-MM-DD 00:00:00'),
    expiryDate: dayjs().add(14 + (number % 12), 'month').endOf('month').format(DAY),
    isPutaway: true, isValid: true, isNewProduct: false,
    isPurchaseRequired: false, notPurchaseAvailableBuy: false, isHeldByOther: false,
    healthCareType: 1,
    medicalInsuranceCode: isInsured ? `XA0100000000${code}` : '/',
    countryCode: isInsured ? `8690000000${code}` : '',
    otcFlag: 0, isConsistentPraise: false, canReceiveCoupons: false,
    isMedicalOverallPlanning: false, isMedicalBaseDrug: false, isMedicalGather: false, isCinemaLine: false, isHaveTraceableCode: false,
    ...more,
  }
}

/**
 * The counter starts afresh with each build, so rebuilding the list gives the same ids. It is
 * raised before use: the first goods are number 1, and numbering runs on from shelf to shelf.
 */
export const goods = records(() => {
  let number = 0
  return shelves().flatMap(shelf => shelf[2].map(row => make(row, shelf, ++number)))
})

/**
 * Accepts anything, so an id from a request can be passed unchecked; one that matches nothing
 * gives undefined.
 */
export const goodsById = (id: unknown): Goods | undefined => goods.current.find(one => one.id === id)

/** For seeds, which read better by name. */
export function goodsNamed(name: string): Goods {
  // A misspelt name stops the seeding here with the name in the message, instead of failing later
  // on a missing id.
  const found = goods.current.find(one => one.name === name)
  if (!found) throw new Error(`No goods are called ${name}`)
  return found
}

/** An order takes from the stock; with a count below zero a cancelled one puts back. */
export function takeStock(id: string, count: number) {
  // An unknown id changes nothing. With a stock of 36, a count of 5 leaves 31 and adds 5 to the
  // sales; a count of -5 then restores both.
  const taken = goodsById(id)
  if (!taken) return
  taken.stock = Math.max(0, taken.stock - count)
  taken.salesVolume += count
}
