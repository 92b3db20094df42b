/*
 * Checks how a cart quantity is held to minimum, step, limit and stock, both when sent and while
 * it is typed and confirmed.
 */
import { expect, it } from 'vitest'
import { onceTyped, quantityToSend, whileTyping } from './quantity'

const terms = { purchaseNumber: 10, stepNumber: 5, maxNumber: 48, stock: 100 }

it.each([
  [{}, 15, 15, undefined],
  [{}, 0, 10, undefined],
  [{}, 50, 48, '单笔订单限购（48 盒）'],
  [{ stock: 20, unit: '瓶' }, 20, 20, '单笔订单限购（20 瓶）'],
  [{ maxNumber: null }, 100, 100, undefined],
  [{ stepNumber: 0 }, 11, 11, undefined],
])('with %o, %i asked is %i sent', (more, asked, count, notice) => {
  expect(quantityToSend({ ...terms, ...more }, asked)).toEqual({ count, notice })
})

// Confirming starts from what the field held, not from what was typed: 100 becomes 50 by the
// limit, then 20 by the stock.
it.each([
  [{}, 3, { count: 3 }, { count: 10 }],
  [{ maxNumber: 0 }, 200, { count: 100 }, { count: 100 }],
  [{ stock: 20, maxNumber: 50 }, 100, { count: 50, notice: '单笔订单限购（50 盒）' }, { count: 20, notice: '不能大于最大库存！' }],
])('with %o, %i is typed and confirmed', (more, typed, inField, confirmed) => {
  const line = { ...terms, ...more }
  expect([whileTyping(line, typed), onceTyped(line, inField.count)]).toEqual([inField, confirmed])
})
