import { expect, it } from 'vitest'
import type { ActivityRule, CartGroup, CartLine } from '../records'
import { isAllChosen, nothingChosen, takeExchangeGoods, tickGroups, tickLine, tickNew } from './choice'
import { isEligible, obstacleOf } from './ruleGoods'
import { ruleTagOf } from './ruleTexts'
import { activity, group, item, line } from './samples'
import { activitiesOf, hasPricedGifts } from './settlement'
import { calcMoney, freightHint } from './tally'

const allOf = (...groups: CartGroup[]) => calcMoney(groups, tickGroups(nothingChosen, groups, true))

const off = (limit: number, reduce: number, preferentialType = 1) => ({ limit, reduce, preferentialType })
const reductions = [off(100, 10), off(200, 9, 2)]
const goods = [{ limit: 100, productInfos: [item('甲', 2, 0.01)] }, { limit: 200, productInfos: [item('乙', 1, 3), item('丙', 1, 5, { isControl: true })] }]
const coupon = (discountAmount: number, count: number) => ({ couponId: `c${discountAmount}`, discountAmount, count })
const coupons = [{ limit: 100, couponInfos: [coupon(5, 1)] }, { limit: 200, couponInfos: [coupon(20, 2), coupon(5, 1)] }]

// Highlighted values stand in «».
it.each<[type: number, discountType: number, ActivityRule[], price: number, count: number, text: string, total: number]>([
  [2, 11, reductions, 33.3, 3, '满100元可减，加购«0.1»元可减10元', 99.9],
  [2, 11, reductions.slice(1), 50, 1, '满200元可打折，加购«150»元可打9折', 50],
  [2, 11, reductions, 100, 1, '已满100元，已减10.00元；加购«100»元，可打«9»折', 90],
  [2, 11, reductions, 200, 1, '已满200元，已减20.00元', 180],
  [2, 11, [off(100, 10), off(100, 15)], 100, 1, '已满100元，已减15.00元', 85],
  [2, 12, reductions, 99, 1, '每满100元，减10元', 99],
  [2, 12, reductions, 100, 2, '已满200元,减20元，加购«100»元可减30元', 180],
  [3, 21, goods, 60, 1, '满100元可得赠品，加购«40»元可获赠【甲】*2', 60],
  [3, 21, goods, 150, 1, '已满100元可获赠【甲】*2；加购«50»元可获赠【乙】*1等', 150.02],
  [3, 22, goods, 25, 14, '已满300元可获赠【甲】*6，加购«50»元可获赠【甲】*2', 350.06],
  [3, 23, goods, 1, 200, '已满200个可获赠【乙】*1等', 203],
  [3, 24, goods, 500, 1, '每满100个可得赠品，加购«99»个可获赠【甲】*2', 500],
  [4, 31, coupons, 50, 1, '满100元可返券，加购«50»元可返【5优惠券】*1张', 50],
  [4, 31, coupons, 120, 1, '已满100元可返【5优惠券】*1张；加购«80»元可返【20优惠券】*2张等', 120],
  [4, 32, coupons, 250, 1, '已满200元可返【5优惠券】*2张，加购«50»元可返【5优惠券】*1张', 250],
  [7, 41, goods, 200, 1, '已满200元可换购【乙】*1等', 203],
  [7, 42, goods, 10, 1, '每满100元可得换购品，加购«90»元可换购【甲】*2', 10],
  [7, 43, goods, 1, 99, '满100个可得换购品，加购«1»个可换购【甲】*2', 99],
  [7, 44, goods, 1, 250, '已满200个可换购【甲】*4，加购«50»个可换购【甲】*2', 250.04],
  [1, 1, [], 9.9, 3, '活动，已优惠«3»元', 29.7],
  [2, 13, reductions, 500, 1, '', 500],
  [3, 22, [{ limit: 0 }], 500, 1, '', 500],
])('type %i with discount type %i (case %#)', (type, discountType, rules, price, count, text, total) => {
  const { entries, totalAmount, totalNum } = allOf(activity(type, discountType, rules, line('x', price, count, { originalPrice: price + 1 })))
  const shown = entries[0]!.ruleText.map(({ text, look }) => (look ? `«${text}»` : text)).join('')
  expect([shown, totalAmount, totalNum]).toEqual([text, total, count])
})

it.each<[number, ActivityRule[], string]>([
  [11, reductions, '满100元，减免10元'],
  [11, reductions.slice(1), '满200元，打9折'],
  [12, reductions, '每满100元，减免10元'],
  [23, goods, '满100个，赠【甲】*2'],
  [32, coupons, '每满100元，返5优惠券*1'],
  [44, goods, '每满100个，换购【甲】*2'],
  [13, reductions, ''],
])('the tag of discount type %i', (discountType, activityRules, tag) => {
  expect(ruleTagOf({ activityId: '', subActivityId: '', activityName: '', discountType, activityRules })).toBe(tag)
})

it.each([
  [{ isPutaway: false, isControl: true }, false, '因赠品下架不能享受此赠品', '因换购品下架不能享受此换购品'],
  [{ isControl: true }, false, '因专销不能享受此赠品', '因专销不能享受此换购品'],
  [{ isOuTBusiness: true }, false, '因超出经营范围不能享受此赠品', '因超出经营范围不能享受此换购品'],
  [{ stock: 0 }, false, '库存不足，无法赠送', '库存不足，无法换购'],
  [{ stock: 3 }, true, '库存不足，无法赠送', '库存不足，无法换购'],
  [{ IsPurchaseRequired: true }, false, '因未申购备案不能享受此赠品', '因未申购备案不能享受此换购品'],
  [{}, true, undefined, undefined],
])('five pieces with %o', (state, eligible, asGift, asExchange) => {
  const five = item('甲', 5, 0, state)
  expect([isEligible(five), obstacleOf(five, false), obstacleOf(five, true)]).toEqual([eligible, asGift, asExchange])
})

it('a single tick takes no exchange goods; a box over the group and a new quantity do, and clearing the box gives none back', () => {
  const groups = [activity(7, 41, goods, line('x', 100), line('y', 100))]
  const state = (choice: typeof nothingChosen) => {
    const { entries } = calcMoney(groups, choice)
    return [entries[0]!.included.map(({ commodityId }) => commodityId).join(), isAllChosen(entries, choice)]
  }
  const all = tickGroups(nothingChosen, groups, true)
  const one = tickLine(all, 'y', false)
  const oneByOne = tickLine(tickLine(tickGroups(all, groups, false), 'x', true), 'y', true)
  expect([all, one, takeExchangeGoods(one, groups), tickLine(one, 'y', true), oneByOne].map(state)).toEqual([
    ['乙', true], ['', false], ['甲', false], ['乙', true], ['乙', true],
  ])
})

it('a load that nobody asked for ticks what was added and can be ordered, and takes exchange goods for that and for new quantities alone', () => {
  const [x, y, z] = ['x', 'y', 'z'].map(id => line(id, 100))
  const cart = (...lines: CartLine[]) => [activity(7, 41, goods, ...lines)]
  const after = (choice: typeof nothingChosen, ...lines: CartLine[]) => {
    const [entry] = calcMoney(cart(...lines), tickNew(choice, cart(...lines), cart(x!, y!))).entries
    return [entry!.lines, entry!.included].map(some => some.map(({ commodityId }) => commodityId).join())
  }
  const one = tickLine(nothingChosen, 'x', true)
  const all = tickGroups(nothingChosen, cart(x!, y!), true)
  expect([after(one, x!, y!), after(one, x!, y!, z!), after(all, x!, y!), after(one, line('x', 100, 2), y!), after(one, x!, line('y', 100, 2))])
    .toEqual([['x', ''], ['x,z', '乙'], ['x,y', '乙'], ['x', '乙'], ['x,y', '乙']])
  expect([...tickNew(all, [...cart(x!), group(3, y!, z!)], cart(x!, y!)).ticked]).toEqual(['x'])
})

it('exchange goods that were taken, and can no longer be had after a load, count no more', () => {
  const cart = (stock: number) => [activity(7, 41, [{ limit: 100, productInfos: [item('甲', 1, 3, { stock })] }], line('x', 100))]
  const choice = tickGroups(nothingChosen, cart(9), true)
  expect([9, 0].map(stock => calcMoney(cart(stock), choice).totalAmount)).toEqual([103, 100])
})

it('a settlement names the activities that apply, with what can be had of them', () => {
  const unfiled = item('丁', 1, 0, { IsPurchaseRequired: true })
  const tally = allOf(
    activity(5, 1, [], line('flash', 1)),
    activity(2, 11, reductions, line('tooLittle', 99)),
    activity(3, 22, [{ limit: 100, productInfos: [item('甲', 2), unfiled] }], line('gift', 300)),
    activity(4, 32, coupons, line('rebate', 250)),
    activity(7, 41, [{ limit: 100, productInfos: [unfiled] }], line('nothingToTake', 100)),
    group(2, line('plain', 0.1, 3)),
    group(3, line('invalid', 1_000)),
  )
  expect(activitiesOf(tally)).toEqual([
    { id: 'a5', subActivityId: 's', goodIds: ['flash'], freebies: [] },
    { id: 'a3', subActivityId: 's', goodIds: ['gift'], freebies: [{ id: '甲', count: 6 }] },
    { id: 'a4', subActivityId: 's', goodIds: ['rebate'], freebies: [{ id: 'c5', count: 1 }] },
  ])
  expect([tally.totalAmount, tally.totalNum, hasPricedGifts(tally)]).toEqual([750.3, 8, false])
})

it.each([
  [99.9, 120, '再买0.10元可发货～'],
  [100, 120, '再买380.00元就可以包邮啦～'],
  [460, 500, ''],
])('the hint at %d yuan, %d before reductions', (totalAmount, totalOriginAmount, hint) => {
  expect(freightHint({ totalAmount, totalOriginAmount }, { startingPrice: 100, freePostagePrice: 500 })).toBe(hint)
  expect(freightHint({ totalAmount, totalOriginAmount }, {})).toBe('')
})
