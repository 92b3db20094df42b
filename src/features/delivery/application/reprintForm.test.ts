/*
 * Checks the reckoning and the refusals of the reprint form, the record that is sent, and the
 * handling of delivery lines and typed numbers. Small builders make a form that is valid in payee
 * and invoice type, so that a case names just what it changes. Most expected sums rest on a bill
 * with a charge of 5 and a tax rate of 6 per cent.
 */
import { describe, expect, test } from 'vitest'
import { typedAmount } from '@/kit/inputs/typing'
import { boxesLeft, lineOf, narrowedTo, stillDelivered, typedBoxes, withCopiesOf } from './lines'
import { ReprintMode, type DeliveryLine } from './records'
import { amountsOf, detailDtoOf, firstRefusal, type ReprintForm } from './reprintForm'

const { wholeOrderAmount, varietyUnitPrice, partialVariety } = ReprintMode
const bill = { orderNo: 'DD1', serviceChargeAmount: 5, taxRate: 6 }
const payee = {
  payee: '王志明', bankAccount: '6222021202000008812', bankName: '工商银行', backCardId: '102331002061', payeeIdCard: '330106198503120018', payeePhone: '10900000001',
}

/**
 * The row is the one part that varies, so deliveries with the same row share a key and count as
 * copies of one line.
 */
const identity = (row: number) => ({ erpCommodityId: 'SP1', erpBatchNo: 'B', erpDeliveryNo: 'CK1', orderRowIndex: 0, erpDeliveryRowIndex: row })
const delivered = (erpPrice: number, erpBuyCount = 10, row = 0): DeliveryLine => ({ ...identity(row), erpCommodityName: '感冒灵', erpPrice, erpBuyCount })
/**
 * Assigning through the reactive object writes to the refs inside, so priceDifference and total
 * follow the typed values.
 */
const line = (erpPrice: number, price: string, buyCount = '10') => Object.assign(lineOf(delivered(erpPrice)), { price, buyCount })
/**
 * The given part is spread last, so even an explicit undefined, as for invoiceType, replaces the
 * default.
 */
const formWith = (given: Partial<ReprintForm>): ReprintForm =>
  ({ mode: varietyUnitPrice, subType: 'all', lines: [], typedDifference: '', payee, invoiceType: 1, ...given })
const whole = (typedDifference: string) => ({ mode: wholeOrderAmount, typedDifference })

// For 3.125 raised to 3.25 on 3 boxes the lines give 0.375: shown as 0.38, but taxed as it is,
// 0.0225. A following line with two decimals rounds the running sum to 0.38 first, which makes the
// tax 0.0228. A point alone counts as typed, so the charge shows, yet the total stays 0.
test.each<[string, Partial<ReprintForm>, number | string, number, number, number, number]>([
  ['a line in two parts', { mode: partialVariety, lines: [line(12, '14', '6'), line(12, '14', '4')] }, 20, 5, 1.2, 18.8, 25],
  ['three decimals', { lines: [line(3.125, '3.25', '3')] }, 0.38, 5, 0.0225, 0.3525, 5.38],
  ['a later line of two decimals brings the sum to the cent', { lines: [line(3.125, '3.25', '3'), line(12, '12')] }, 0.38, 5, 0.0228, 0.3572, 5.38],
  ['no new price', { lines: [line(12, '12')] }, 0, 5, 0, 0, 0],
  ['the whole order', whole('100'), '100', 5, 6, 94, 105],
  ['nothing typed', whole(''), '', 0, 0, 0, 0],
  ['a point alone', whole('.'), '.', 5, 0, 0, 0],
])('%s: difference, charge, tax, refund, total', (_, given, diffAmount, serviceChargeAmount, taxAmount, aboutReturnAmount, totalAmount) => {
  expect(amountsOf(formWith(given), bill)).toEqual({ diffAmount, serviceChargeAmount, taxAmount, aboutReturnAmount, totalAmount })
})

// Several rows break more than one rule, which fixes the order of the checks. A price of 11 gives
// -10, less the tax a refund of -9.4, so the refund is refused before the price. Beside a line at
// 14 the price of 11.99 leaves the sum at 19.9, and only then is the price itself reached.
test.each<[Partial<ReprintForm>, string?]>([
  [{ payee: { ...payee, payee: 'Wang', payeePhone: '' }, invoiceType: undefined }, '只能输入汉字，且不超过10个字'],
  [{ payee: { ...payee, payeePhone: '11900000001' } }, '请输入正确的手机号码'],
  [{ invoiceType: undefined }, '请选择发票类型'],
  [whole(''), '请填写补打差额'],
  [whole('0'), '合计金额不能为0'],
  [{ lines: [line(12, '12')] }, '请填写所有商品的补打信息'],
  [{ subType: 'part' }, '请填写所选商品的补打信息'],
  [{ lines: [line(12, '11')] }, '扣除相关费用退还金额为负，不允许高开'],
  [{ lines: [line(12, '14'), line(12, '11.99')] }, '补打单价不可低于原单价'],
  [{ lines: [line(12, '30'), line(12, '')] }, '请输入补打单价'],
  [{ mode: partialVariety, lines: [line(12, '14'), line(12, '14', '0')] }, '请输入补打数量'],
  [{ lines: [line(12, '14'), line(12, '12')] }],
])('refusal %#', (given, refusal) => {
  const form = formWith(given)
  expect(firstRefusal(form, amountsOf(form, bill))).toBe(refusal)
})

// The unchanged line drops out of the items. The other gives (14 - 12) × 10 = 20, of which 1.2 is
// tax and 18.8 comes back.
test('the bill goes back with what was entered, and only the lines that differ', () => {
  const entered = { ...bill, ...payee, replenishPrintType: 2, invoiceType: 1 }
  expect(detailDtoOf(formWith({ lines: [line(12, '12'), line(12, '14')] }), bill)).toEqual({
    ...entered, replenishPrintMode: 2, diffAmount: 20, taxAmount: 1.2, aboutReturnAmount: 18.8, items: [{ ...identity(0), price: 14, buyCount: 10, total: 20 }],
  })
  // By the whole order the difference stays the typed string, and no items are sent.
  expect(detailDtoOf(formWith(whole('100')), bill)).toEqual({ ...entered, replenishPrintMode: 1, diffAmount: '100', taxAmount: 6, aboutReturnAmount: 94 })
})

describe('the lines', () => {
  const [first, second] = [delivered(12), delivered(8, 5, 1)]

  // All 10 of the first are back, so it goes. The second has 2 of 5 back and still starts with 5
  // boxes, since returns aren't taken off.
  test('what has all come back is not offered', () => {
    expect(stillDelivered([{ ...first, salesReturnCount: 10 }, { ...second, salesReturnCount: 2 }]).map(line => lineOf(line).buyCount)).toEqual(['5'])
  })

  // With 6 of 10 boxes typed, the copy gets 4 and goes in before the other delivery. Leaving the
  // first copy out of the count frees its 6 again.
  test('a second copy stands behind the first, with the boxes that are left this moment', () => {
    const once = withCopiesOf([first, second], [])
    once[0]!.buyCount = '6'
    const twice = withCopiesOf([first], once)
    expect(twice.map(({ delivery, buyCount }) => [delivery.erpPrice, buyCount])).toEqual([[12, '6'], [12, '4'], [8, '5']])
    expect([boxesLeft(first, twice), boxesLeft(first, twice.slice(1))]).toEqual([0, 6])
  })

  // The spread makes a new object, so this passes only while lines are matched by key. The result
  // follows the order of choice.
  test('chosen again, a line keeps its price', () => {
    expect(narrowedTo([second, { ...first }], [line(12, '14')]).map(({ price }) => price)).toEqual(['8', '14'])
  })

  // Two decimals are the least, also for whole prices.
  test.each([[7, 2], [12.5, 2], [3.125, 3], [0.0001, 4]])('a price of %f has %i decimals', (price, digit) => expect(lineOf(delivered(price)).digit).toBe(digit))
})

// Surplus decimals are cut, not rounded; a second point ends the number, and nine digits may stand
// before the point.
test.each([
  ['a12.345', 2, '12.34'], ['3.12567', 3, '3.125'], ['1.2.3', 2, '1.2'], ['-1234567890', 2, '123456789'], ['12.', 2, '12.'],
])('typing %s with %i decimals leaves %s', (typed, decimals, left) => expect(typedAmount(typed, decimals)).toBe(left))

test('no more boxes can be typed than there are', () => expect(['3盒', '11', ''].map(typed => typedBoxes(typed, 4))).toEqual(['3', '4', '']))
