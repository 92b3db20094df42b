/*
 * Plays out races between reads and writes of cart quantities. Each test starts with the session
 * ended, since the quantities live in module state that would leak from one test into the next. An
 * `expect…` call marks the moment of asking and the function it returns delivers the answer, so
 * the order of these calls is what each test is about.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { noteWrite } from '@/core/screen/useUpToDate'
import { endSession } from '@/core/session/sessionEnd'
import { countVarieties } from './cartCount'
import { customerCart, expectQuantities, expectVarieties, intentionCart, knownQuantity, quantityIn, setQuantity, varietiesIn } from './quantities'

const cart = customerCart('clinic')
const held = (...ids: string[]) => ids.map(id => knownQuantity(cart, id))

beforeEach(endSession)

test('a list that was asked for before a write, or right after it, does not undo it; a later one counts', () => {
  // The quantities are timed by `performance.now()`, so faking that alone is enough to move their
  // clock.
  vi.useFakeTimers({ toFake: ['performance'] })
  const early = expectQuantities(cart)
  noteWrite()
  setQuantity(cart, 'a', 15)
  early([{ id: 'a', buyCount: 10 }, { id: 'b', buyCount: 3 }])
  // Asked for after the write, but before reads have caught up with it, so 10 does not replace 15.
  expectQuantities(cart)([{ id: 'a', buyCount: 10 }])
  expect(held('a', 'b')).toEqual([15, 3])
  vi.advanceTimersByTime(2_000)
  // A null quantity in a list counts as 0.
  expectQuantities(cart)([{ id: 'a', buyCount: null }])
  expect(held('a', 'b')).toEqual([0, 3])
  vi.useRealTimers()
})

test('what the whole cart does not name has left it, whatever a slower list says', () => {
  setQuantity(cart, 'a', 5)
  const slowList = expectQuantities(cart)
  const whole = expectQuantities(cart)
  setQuantity(cart, 'new', 1)
  whole([{ id: 'b', buyCount: 2 }], { isWhole: true })
  // Asked for before the whole cart: `b` keeps its newer 2, and `c`, which the whole cart did not
  // name, becomes 0 and not 7.
  slowList([{ id: 'b', buyCount: 9 }, { id: 'c', buyCount: 7 }])
  expect(held('a', 'b', 'c', 'new')).toEqual([0, 2, 0, 1])
})

test('each cart has its own, and the next user none', () => {
  setQuantity(cart, 'a', 5)
  expect([intentionCart('clinic'), customerCart('clinic2')].map(other => quantityIn(other, { id: 'a' }))).toEqual([0, 0])
  endSession()
  expect(held('a')).toEqual([undefined])
})

test('the count of varieties that was asked for last stays', () => {
  const [first, second] = [expectVarieties(cart), expectVarieties(cart)]
  second(2)
  first(1)
  expect(varietiesIn(cart)).toBe(2)
})

test('an empty cart wears no badge, also where the server counts in texts', () => {
  expectVarieties(cart)('0')
  expect(varietiesIn(cart)).toBe(0)
})

test('a count that comes without its figure is none: without one, the event would have the cart of materials load anew', async () => {
  const host = fakeHost(() => succeeded({}))
  await countVarieties(host, { kind: 'material', ownerId: '7' })
  expect(host.announced).toEqual([['buycarChangedMaterial', { count: 0 }]])
})
