/*
 * Describes a salesman's own example orders from unpaid to closed, with a refund in each of its
 * three states among them. Goods are looked up by name when `materialSeeds` is called, so the rows
 * and their lines are built afresh each time.
 */
import { goodsNamed } from '../stores/goods'
import { lineOf } from './lines'
import { OrderStatus } from './order'
import type { Seed } from './seeds'

/**
 * Takes counts alone. A line with terms of its own, such as the gift at price 0 in the second row,
 * has to be added by a separate `lineOf` call.
 */
const lines = (counts: Record<string, number>) => Object.entries(counts).map(([name, count]) => lineOf(goodsNamed(name), count))

const { unpaid, paid, shipped, completed, closed } = OrderStatus
const payee = { receiver: '李晓梅', bank: '中国建设银行', bankName: '中国建设银行杭州西湖支行', cardNo: '6217001540000006621' }

/** What 李晓梅 has ordered for herself. */
export const materialSeeds = (): [status: OrderStatus, hoursAgo: number, seed: Seed][] => [
  [unpaid, 2, { lines: lines({ 易拉宝: 2, 用药指导折页: 3 }) }],
  [paid, 10, { lines: [...lines({ 环保购药袋: 6 }), lineOf(goodsNamed('定制签字笔'), 1, { list: 'giftList', actualPrice: 0, activityRule: '赠品' })] }],
  [paid, 20, { lines: lines({ 落地资料架: 2, 慢病科普挂图: 1 }), paidInParts: [150, 50] }],
  [paid, 30, { lines: lines({ 处方便签本: 4 }), refund: { status: '退款中' } }],
  [shipped, 60, { lines: lines({ 七日分药盒: 50, 控盐勺: 100, 高血压健康手册: 2, 义诊活动传单: 1 }) }],
  [completed, 300, { lines: lines({ 三伏贴海报: 20, 用法用量标签: 2 }) }],
  [completed, 400, { lines: lines({ 三伏贴海报: 30 }) }],
  [closed, 500, { lines: lines({ 人体经络挂图: 3 }) }],
  [closed, 600, { lines: lines({ 易拉宝: 4 }), orderPayType: 3, refund: { status: '已退款', payee } }],
  [closed, 700, { lines: lines({ 桌面展示架: 5 }), refund: { status: '退款失败', reason: '原支付账户已注销，请联系客服' } }],
]
