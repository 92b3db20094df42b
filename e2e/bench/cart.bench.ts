/*
 * Times a full cart: a changed tick, two speeds of scrolling and a jump to its middle. The
 * measures start from fullCart, which returns once the cart is filled, opened and at rest, and
 * slow the processor only after that.
 */
import { customerId } from '../../platform/stores/customers'
import { fillCart, KINDS } from '../fullCart'
import type { BenchPhone, Measure } from './tools'

/** Slow enough for each line to be drawn. */
const READING_PX_PER_S = 1_500

export const measures: Measure[] = [
  {
    what: `From a tick in a cart of ${KINDS} kinds to its new total`,
    aim: 100,
    async take(phone) {
      await fullCart(phone)
      await phone.slowDown()
      // The lines start ticked with 20 pieces each, so this tap clears the first one and the total
      // falls by 20.
      return phone.timeUntil(`结算(${(KINDS - 1) * 20})`, phone.top.getByRole('article').getByRole('checkbox').first())
    },
  },
  {
    what: `Longest frame while scrolling a cart of ${KINDS} kinds`,
    aim: 50,
    async take(phone) {
      await fullCart(phone)
      await phone.slowDown()
      return phone.longestFrameWhileScrolling()
    },
  },
  {
    what: `Longest frame while reading down a cart of ${KINDS} kinds`,
    aim: 100,
    async take(phone) {
      await fullCart(phone)
      await phone.slowDown()
      return phone.longestFrameWhileScrolling(READING_PX_PER_S)
    },
  },
  {
    what: `From a jump into the middle of a cart of ${KINDS} kinds until the screen is full of lines`,
    aim: 400,
    async take(phone) {
      await fullCart(phone)
      await phone.slowDown()
      return phone.top.locator('[data-sketch]').nth(KINDS / 2).evaluate(timeUntilDrawnAround)
    },
  },
]

function timeUntilDrawnAround(sketch: Element) {
  // The clock starts before the jump, so the layout that scrollIntoView causes is counted.
  const start = performance.now()
  sketch.scrollIntoView()
  // Probes five heights down the middle of the screen. A point counts as undrawn only if the
  // topmost element there is itself a placeholder; a point with no element counts as drawn.
  const isSketched = () => [100, 250, 400, 550, 680].some(y => document.elementFromPoint(195, y)?.matches('[data-sketch]'))
  return new Promise<number>(resolve => {
    requestAnimationFrame(function look() {
      if (isSketched()) requestAnimationFrame(look)
      else setTimeout(() => resolve(performance.now() - start))
    })
  })
}

async function fullCart({ page, top }: BenchPhone) {
  await fillCart(page)
  await page.evaluate(customerId => window._go('Cart', { customerId }), customerId(9))
  await top.getByText(`结算(${KINDS * 20})`).waitFor()
  // Waits for the end of the opening transition, whose frames would otherwise fall into the
  // measurement.
  await page.locator('.layers:not(.moving)').waitFor()
  // The lines that follow unasked belong to its opening.
  await top.getByRole('article').nth(19).waitFor()
}
