/*
 * Times one keystroke in a digestion report that holds 100 ticked goods. The goods come from a
 * stubbed answer, and the processor is slowed only once the last amount has the focus, so the
 * set-up isn't part of the figure.
 */
import { planId } from '../../platform/stores/plans'
import type { Measure } from './tools'

const GOODS = 100

export const measures: Measure[] = [
  {
    what: 'From a digit typed in a digestion report of 100 goods until it shows',
    aim: 50,
    account: '13800000005',
    async take({ page, top, button, slowDown }) {
      const datas = Array.from({ length: GOODS }, (_, place) => ({ id: String(place), name: `商品${place}`, specifications: '10g*9袋', unit: '盒' }))
      await page.route('**/lazy-loading/infos*', route => route.fulfill({ json: { success: true, code: 0, data: { datas, hasNext: false, offset: GOODS } } }))
      await page.evaluate(planId => window._go('DigestiveReportPage', { planId, customerId: '1', time: '03月05日' }), planId(3))
      await button('选择商品').tap()
      for (let place = 0; place < GOODS; place++) {
        await top.getByRole('checkbox').nth(place).evaluate((box: HTMLElement) => (box.scrollIntoView(), box.click()))
      }
      await button('确认选择').tap()
      const amount = top.getByPlaceholder('请填写').nth(GOODS - 1)
      await amount.tap()
      await slowDown()
      // Not awaited here, as it settles only after the key below. The listener has to be there
      // before that key, or the one input event passes unheard; the timeout after the next frame
      // ends the time when the digit has been drawn.
      const shown = page.evaluate(() => new Promise<number>(resolve => {
        const end = () => resolve(performance.timeOrigin + performance.now() - window.touchedAt)
        addEventListener('input', () => requestAnimationFrame(() => setTimeout(end)), { once: true })
      }))
      await amount.press('2')
      return shown
    },
  },
]
