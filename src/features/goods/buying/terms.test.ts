/*
 * Checks the arithmetic of order terms and the decision a stepper takes with them. The same terms
 * serve throughout, a start of 10, a step of 5 and a stock of 100, and each row overrides what it
 * is about.
 */
import { expect, test } from 'vitest'
import { outcomeOf, type Change } from './press'
import { _toAddCarCheckLimit, changStepper, checkMaxNumberOrStock, termsOf, toAddCarCheckLimit, type ChangeKind, type Terms } from './terms'

const terms = (more: Partial<Terms> = {}): Terms => ({ start: 10, step: 5, max: Infinity, stock: 100, ...more })

test('goods without terms start at 1, go by 1 and have no limit but the stock', () => {
  expect(termsOf({ maxNumber: null })).toEqual({ start: 1, step: 1, max: Infinity, stock: Infinity })
  expect([0, null, 20].map(maxNumber => checkMaxNumberOrStock(termsOf({ maxNumber, stock: 30 })))).toEqual([30, 30, 20])
})

// With start 5, step 10 and maximum 22, the highest step is 5 + 10 × 1 = 15. A 13 stays although
// it is off a step, as only quantities above the maximum are brought down.
test.each<[number, Partial<Terms>, number, number]>([
  [61, { max: 48 }, 45, 48],
  [48, { max: 48 }, 48, 48],
  [13, { max: 48 }, 13, 13],
  [25, { start: 5, step: 10, max: 22 }, 15, 22],
  [10, { max: 6 }, 6, 6],
])('%i under %o is %i on a step, and %i at the maximum', (count, more, onStep, atMaximum) => {
  expect([_toAddCarCheckLimit(count, terms(more)), toAddCarCheckLimit(count, terms(more))]).toEqual([onStep, atMaximum])
})

// The last figure is a value of `Held`. A typed 46 with step 10 snaps to 50 and is then held at
// 48. A 5 below the start is raised to 10 by a plus, but takes the goods out on a minus.
test.each<[ChangeKind, number, Partial<Terms>, number, number]>([
  ['', 13, {}, 15, 1],
  ['', 12, {}, 10, 1],
  ['', 15, { step: 10 }, 20, 1],
  ['add', 48, { max: 48 }, 48, 1],
  ['add', 60, { max: 48 }, 48, 2],
  ['update', 46, { step: 10, max: 48 }, 48, 2],
  ['update', 120, {}, 100, 3],
  ['add', 5, {}, 10, 1],
  ['', 5, {}, 0, 4],
  ['update', 0, {}, 0, 4],
])('changStepper "%s" %i under %o gives %i of type %i', (kind, wanted, more, cartNum, type) => {
  expect(changStepper(kind, wanted, terms(more))).toEqual({ cartNum, type })
})

const plus: Change = { type: 'add', step: 5 }
/**
 * A step down has the empty text as its type and carries its sign in `step`.
 */
const minus: Change = { type: '', step: -5 }

test.each<[string, Change, number, number, ReturnType<typeof outcomeOf>]>([
  ['the first plus asks for one step', plus, 0, 449, 5],
  ['new goods find a full cart', plus, 0, 450, 'cartFull'],
  ['goods in a full cart go on', plus, 10, 450, 15],
  ['minus at the start takes the goods out', minus, 10, 1, 'remove'],
  ['minus above it steps down', minus, 15, 1, 10],
  ['a step across the maximum is left to the server', plus, 45, 1, 50],
  ['a typed quantity above it is refused', { type: 'update', step: 49 }, 10, 1, 'overLimit'],
  ['a typed quantity below the start is sent', { type: 'update', step: 3 }, 10, 1, 3],
])('%s', (_, change, inCart, varieties, outcome) => {
  expect(outcomeOf(change, { terms: terms({ max: 48 }), inCart, varieties })).toBe(outcome)
})
