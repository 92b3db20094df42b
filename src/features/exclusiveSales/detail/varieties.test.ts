/*
 * Checks what is shown of a variety in a group: its stock label, its purchase note, the countdown
 * of a holder and the days of those who share it. Rows come in two spellings, camel case and, for
 * the older view, capitalised, and both have to be read.
 */
import { expect, test } from 'vitest'
import type { GroupVarietyRow } from '../records'
import { countdownOf, holdersOf, purchaseNoteOf, stockLabelOf, varietyOf } from './varieties'

const onSale = { isPutaway: true, isValid: true }

// The order of the checks matters: a row that isn't put away gets its label before validity is
// looked at, and being sold out beats being out of scope.
test.each<[GroupVarietyRow, string | undefined]>([
  [{ isValid: false, isOutBusinessScope: true }, '补货中'],
  [{ isPutaway: true, isSoldOut: true }, '停止销售'],
  [{ ...onSale, isSoldOut: true, isOutBusinessScope: true }, '补货中'],
  [{ ...onSale, isOutBusinessScope: true }, '超出经营范围'],
  [onSale, undefined],
])('the stock label of %j is %s', (row, label) => expect(stockLabelOf(row)).toBe(label))

test.each<[GroupVarietyRow, boolean, string | undefined]>([
  [{ isCustomer: true, isArea: true }, false, '该客户不支持购买'],
  [{ isArea: true }, false, '该区域不支持购买'],
  [{ IsCustomer: true }, true, '该区域不支持购买'],
  [{ isCustomer: null }, false, undefined],
])('the purchase note of %j (older view: %s) is %s', (row, isOlder, note) => expect(purchaseNoteOf(row, isOlder)).toBe(note))

/**
 * The warning threshold is 7 for every entry, so 7 days left is urgent and 8 is not.
 */
const held = (...entries: [name: string, day: number, type?: boolean][]): GroupVarietyRow =>
  ({ controlCustomerList: entries.map(([controlCustomerName, day, type]) => ({ controlCustomerName, day, type, expirationCountdown: 7 })) })
const olderHeld = (Day: number): GroupVarietyRow => ({ ControlCustomerList: [{ ControlCustomerName: '甲', Day, Type: true }] })

// With two entries of one name, the text takes the last (30 days), while the first (2 days) still
// makes it urgent. A missing list is urgent, but a list without the name is not. The older view
// ignores the entry's threshold: past the release, 15 days is calm and 14 is urgent.
test.each<[string, GroupVarietyRow, string, boolean, boolean?]>([
  ['at the warning', held(['甲', 7]), '剩余释放时间：7天', true],
  ['before it, whatever others have left', held(['甲', 8], ['乙', 1]), '剩余释放时间：8天', false],
  ['past the release', held(['甲', 25, true]), '已过释放期，25天后将失去专销权', true],
  ['two of one name: the last counts, either warns', held(['甲', 2], ['甲', 30]), '剩余释放时间：30天', true],
  ['nobody of that name', held(['乙', 1]), '剩余释放时间：天', false],
  ['no holders at all', { controlCustomerList: null }, '剩余释放时间：天', true],
  ['older view, long before the loss', olderHeld(15), '已过释放期，15天后将失去专销权', false, true],
  ['older view, shortly before it', olderHeld(14), '已过释放期，14天后将失去专销权', true, true],
])('the countdown of a held variety: %s', (_, row, text, isUrgent, isOlder = false) => expect(countdownOf(row, '甲', isOlder)).toEqual({ text, isUrgent }))

// The buffer is taken off and the result never falls below 0: 3 - 5 gives 0, 10 - 3 gives 7. The
// older spelling has no buffer, so its 4 stays.
test.each<[GroupVarietyRow, number[]]>([
  [{ controlCustomers: [{ day: 3, bufferPeriod: 5 }, { day: 10, bufferPeriod: 3 }] }, [0, 7]],
  [{ ControlCustomerList: [{ Day: 4 }] }, [4]],
  [{ controlCustomers: null }, []],
])('those who share %j are released in %j days', (row, days) => expect(holdersOf(row).map(holder => holder.days)).toEqual(days))

// `commodityId` wins over `productId`, and a null one falls through to the next.
test('a variety goes by whichever id it has', () => {
  const rows = [{ commodityId: '1', productId: '2' }, { commodityId: null, productId: '2' }, { ProductId: '3' }]
  expect(rows.map(row => varietyOf(row).id)).toEqual(['1', '2', '3'])
})
