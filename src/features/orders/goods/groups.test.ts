/*
 * Checks how the goods of an order or refund are grouped, headed and labelled, by flattening the
 * blocks into short strings and comparing those.
 */
import { expect, it } from 'vitest'
import { goodsBlocks, groupGoods, labelledIds } from './groups'
import type { OrderGoods, OrderGoodsLine } from './records'

const line = (name: string, more: Partial<OrderGoodsLine> = {}): OrderGoodsLine => ({
  id: name, commodityId: name, commodityName: name, unit: '盒', buyCount: 4, actualPrice: 1, payablePrice: 2, ...more,
})
const part = (name: string, setMealId: string, setMealCount: number) => line(name, { setMealId, setMealCount })
const ofOrder = { activityMethod: 2 }

/**
 * The parts of package b stand around the one of package a, which shows that parts are gathered by
 * id and not by neighbourhood. 甲 is both bought and given.
 */
const everything: OrderGoods = {
  goodsList: [line('甲')],
  setMealList: [part('乙', 'b', 2), part('丙', 'a', 1), part('丁', 'b', 2)],
  exchangeList: [line('戊', ofOrder), line('己')],
  giftList: [line('甲'), line('庚', ofOrder)],
}

/**
 * Buyer type 2 makes 庚 show its payable price of 2 in an order, but the paid price of 1 in a
 * refund.
 */
const read = (goods: OrderGoods, of: 'order' | 'refund') =>
  goodsBlocks(groupGoods(goods), of, 2).map(({ heading, rows }) =>
    [
      heading && `${heading.text}${heading.count ?? ''}:`, ...rows().map(row => `${row.name}${row.price}${row.picture.tagName ?? row.sealTxt ?? ''}`),
    ].filter(Boolean).join(' '),
  )

// 套餐3 counts lines, not the two packages. Four pieces in two packages make 乙2盒. An empty refund
// still has its heading, with a 0.
it.each<[OrderGoods, 'order' | 'refund', string[]]>([
  [everything, 'order', [
    '商品1: 甲￥1', '套餐3: 乙￥1乙2盒;丁2盒; 丁￥1乙2盒;丁2盒;', '丙￥1丙4盒;', '换购品1: 己￥1换购', '赠品1: 甲￥1赠品', '订单换购品1: 戊￥1订单换购', '订单赠品1: 庚￥2订单赠品',
  ]],
  [{ ...everything, setMealList: null }, 'refund', ['已购商品1: 甲￥1', '换购商品: 己￥1换购', '赠送商品: 甲￥1赠品', '订单换购品: 戊￥1订单换购品', '订单赠品: 庚￥1订单赠品']],
  [{ giftList: [line('甲')] }, 'order', ['赠品1: 甲￥1赠品']],
  [{}, 'refund', ['已购商品0:']],
])('lays out goods, case %#', (goods, of, blocks) => expect(read(goods, of)).toEqual(blocks))

it('asks for the labels of a goods once, and lays them over all its lines', () => {
  // The parts of packages, 乙, 丙 and 丁, are missing on purpose.
  expect(labelledIds(everything)).toEqual(['甲', '戊', '己', '庚'])
  const rows = goodsBlocks(groupGoods(everything), 'order', 1, [{ commodityId: '甲', otcFlag: 2 }]).flatMap(block => block.rows())
  expect(rows.flatMap(({ name, tags }) => tags.map(({ text }) => name + text))).toEqual(['甲乙类OTC', '甲乙类OTC'])
})
