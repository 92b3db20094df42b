/**
 * Holds two fixed delivery timetables as table data and picks one by a delivery code. A row has
 * one cell per column, unless `forAll` fills the last column for the whole table; the rows are
 * then one cell shorter.
 */
interface Schedule {
  columns: string[]
  rows: string[][]
  /** One cell beside all rows. */
  forAll?: string
  notes: string[]
}

const PlatformDirectInfo: Schedule = {
  columns: ['区域', '配送周期', '配送时间'],
  rows: ['成华区', '锦江区', '金牛区', '武侯区', '青羊区', '高新区', '温江区', '郫都区', '华阳', '双流', '龙泉'].map(district => [district, '周一至周六']),
  forAll: '每天8点出车\n至当天货物送完',
  notes: ['1、平台直配为隔日达，当天拣货，第二天早上8点出发配送，周六拣货的订单顺延至周一配送。', '2、如有发货问题，具体可咨询客服。'],
}

const WuLiuInfo: Schedule = {
  columns: ['下单时间', '发货时间'],
  rows: [
    ['周一到周五17点前', '当天发货'],
    ['周五17点后到周六17点', '周六或周日发货'],
    ['周六17点之后及周日全天', '周一发货'],
    ['节假日', '另行通知'],
  ],
  notes: ['1、春节假日发货时间可能有变动，具体可咨询客服。', '2、配送时间一般不超过3-6天，自然灾害等不可抗拒因素除外。'],
}

/**
 * The match is exact, so null, undefined and any other code get `WuLiuInfo`.
 */
const OWN_DELIVERY = 'KVN'

/** When goods leave, by the code of who delivers them. */
export const scheduleOf = (code?: string | null) => (code === OWN_DELIVERY ? PlatformDirectInfo : WuLiuInfo)
