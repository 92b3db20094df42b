/*
 * Mounts the cards and the cart sheet against a fake host and checks what they show, which
 * requests they send and what they write back to the goods. `server` supplies the answers and
 * records the requests. The last test calls the grouping of promotions and coupons directly, with
 * a fixed date.
 */
import { flushPromises, mount } from '@vue/test-utils'
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import { customerCart, knownQuantity, varietiesIn } from '../buying/quantities'
import GoodsItem from '../cards/GoodsItem.vue'
import GoodsListItem from './GoodsListItem.vue'
import ProductItem from './ProductItem.vue'
import ProductListCart from './ProductListCart.vue'
import ProductListItem from './ProductListItem.vue'
import { _analysisGoodsActivity, _analysisGoodsCoupons } from './promotions'
import { removeDuplicateObj, type LegacyGoods } from './records'

/**
 * Answers are keyed by one segment of the address, so 'AddOrUpdateCart' matches the whole path
 * that ends in it. Any other request succeeds with false and is not recorded. Teleports are
 * stubbed so that their content stays within reach of the wrapper.
 */
function server(answers: Record<string, unknown>) {
  const asked: [string, unknown][] = []
  const host = fakeHost((path, input) => {
    const name = path.split(/[/?]/).find(part => part in answers) ?? path
    if (name in answers) asked.push([name, input])
    return succeeded(answers[name] ?? false)
  })
  return { asked, host, global: { provide: { [hostKey]: host }, stubs: { teleport: true } } }
}

test('a line shows margin and subtotal, a gift without a price 0.00', () => {
  const text = (goodsInfo: object, isGift = false) => mount(GoodsListItem, { props: { goodsInfo: { SkuName: '甲', Count: 3, ...goodsInfo }, isGift } }).text()
  // The margin is (20 - 15) / 20 = 25%, and the subtotal 3 × 15 = 45.00.
  expect(text({ RetailPrice: 20, PriceLimit: 15, ActivityCode: 2 })).toMatch(/x 3.*最低零售价20 \| 毛利率25%.*专区.*小计：¥45.00/s)
  expect(text({ goodsType: 2 }, true)).toMatch(/赠品.*￥0.00.*数量：3.*小计：¥0.00/s)
})

test('the sheet holds a quantity on the highest step, and the next goods get terms of their own', async () => {
  const { asked, host, global } = server({ AddOrUpdateCart: { Amount: 28, CountData: { ProductCount: 4 } } })
  const sheet = mount(ProductListCart, { props: { customerId: 'clinic' }, global })
  // Quantities start at 10 and go up by 6: 10, 16, 22, 28, 34. The limit of 30 makes 28 the
  // highest, so the 40 typed below comes down to it.
  const goods: LegacyGoods = { Id: 'g', Stock: 50, LimitPerOrder: 30, OutPurchaseAgreementDto: { PurchaseNumber: 10, StepLengthNumber: 6 } }
  sheet.vm.showCart(goods)
  await flushPromises()
  await sheet.get('input').setValue('40')
  await sheet.get('.confirm').trigger('click')
  await flushPromises()
  expect(asked).toEqual([['AddOrUpdateCart', { ProductSKUId: 'g', Count: 28, IsAdd: false }]])
  // The sheet writes the new quantity back to the very goods it was given, and announces the
  // change to other screens.
  expect([goods.ShoppingCartCount, host.announced.map(([event]) => event)]).toEqual([28, ['homeChangeCar', 'buycarChanged']])
  // 28 is the quantity of these goods, while 4 is the number of kinds from `ProductCount`.
  expect([knownQuantity(customerCart('clinic'), 'g'), varietiesIn(customerCart('clinic'))]).toEqual([28, 4])

  // These goods have no purchase agreement, so the field must start at 1 and keep nothing of the
  // earlier 10, 6 or 28.
  sheet.vm.showCart({ Id: 'other' })
  await flushPromises()
  expect(sheet.get('input').element.value).toBe('1')
})

test('who does not meet the conditions is asked first, and the step is made when he takes the regular price', async () => {
  const { asked, global } = server({ 'cart-quantity': { count: 6, totalNumber: 50 } })
  // `isAccord: false` brings up the question. With a step of 6, one tap from nothing asks for 6.
  const product = { Id: 'g', Stock: 50, PriceLimit: 2, IsAddShoppingCart: true, isAccord: false, OutPurchaseAgreementDto: { StepLengthNumber: 6 } }
  const card = mount(ProductItem, { props: { product, customerId: 'c' }, global })
  await card.get('[aria-label=增加]').trigger('click')
  // Nothing may be sent until the customer has chosen.
  expect(asked).toEqual([])
  await card.findAll('button').find(button => button.text() === '以原价购买')!.trigger('click')
  await flushPromises()
  expect(asked).toMatchObject([['cart-quantity', { commodityId: 'g', countNew: 6, isStep: false, isIncrease: false, price: 2 }]])
  expect(card.get('[aria-label=数量]').text()).toBe('6')
})

// A mark of type 1 is no subscription, so the lookup is the only request; type 3 is one and is
// deleted. Either way the notice ends up off.
test.each([
  [[{ Id: 'like', CollectType: 1 }], ['IsCollect']],
  [[{ Id: 'sub', CollectType: 3 }], ['IsCollect', 'PhysicalDeleteBatch']],
])('a subscription is looked up before it is cancelled: %j', async (IsCollect, requests) => {
  const { asked, global } = server({ IsCollect, PhysicalDeleteBatch: true })
  const product = { Id: 'g', ArrivalNotice: true }
  const card = mount(ProductListItem, { props: { product }, global })
  await card.vm.CancelSub()
  expect([asked.map(([name]) => name), product, card.text()])
    .toEqual([requests, { Id: 'g', ArrivalNotice: false, subId: false }, expect.stringContaining('暂无价格')])
})

test('an arrival notice that was cancelled no longer counts down', async () => {
  // The far date keeps the arrival in the future whenever the test runs. The server without
  // answers replies false, which leaves the notice off.
  const product = { id: 'g', arrivalNotice: true, estimatedTimeOfArrival: '2999-01-01 00:00:00' }
  const card = mount(GoodsItem, { props: { product }, global: server({}).global })
  expect(card.text()).toContain('预计到货')
  await card.vm.SubNotice()
  expect(card.text()).not.toContain('预计到货')
})

test('promotions are grouped, and the first of those that end first is named', () => {
  // The null beside the present checks that gaps in the lists are tolerated.
  const promotion = (Id: string, EndTime: string, PresentType = 1) =>
    ({ Id, SalesPromotionTimes: [{ StartTime: '2025-01-01', EndTime }], SalesPromotionRules: [{ SalesPromotionRuleFullPresents: [{ PresentType }, null] }] })
  const now = dayjs('2025-03-01')
  // 'over' ended before the fixed date, so it stays in its group with an empty time and cannot be
  // the first to end. 'a' and 'b' end together, and 'a' wins by coming first.
  expect(_analysisGoodsActivity([promotion('over', '2025-02-01'), null, promotion('a', '2025-04-01', 2), promotion('b', '2025-04-01')], now)).toMatchObject({
    MoneyPresents: [{ Id: 'over', SalesTime: {} }, { Id: 'b' }],
    FirstEnd: { Id: 'a', EndTime: '2025-04-01 00:00:00' },
  })
  // Neither a present of type 3 nor a promotion without times and rules falls into a group, so
  // there is no result at all.
  expect(_analysisGoodsActivity([promotion('c', '2025-04-01', 3), { Id: 'd', SalesPromotionTimes: null, SalesPromotionRules: null }], now)).toBeUndefined()

  // Each coupon carries its package's type as its content, which shows where it went: 1 is
  // received, 3 is a gift, and 2 belongs to neither.
  const packed = (PackageGiftType: number) => ({ PackageGiftType, OutPackageIssueCouponDtos: [{ OutCouponIssueDto: PackageGiftType }] })
  expect([_analysisGoodsCoupons([1, 2, 3].map(packed)), _analysisGoodsCoupons([packed(2)])]).toEqual([{ ReceiveCoupons: [1], GiftCoupons: [3] }, undefined])
  // The ids 1 and '1' count as the same, which leaves two.
  expect(removeDuplicateObj([{ commodityId: 1 }, { commodityId: '1' }, { commodityId: 2 }], false)).toBe(2)
})
