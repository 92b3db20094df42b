/*
 * Times the end of a stomach screening: its report, and the picture saved from it. enterTest opens
 * the test with a patient already filled in, enters a value and a symptom, and stops before "下一步".
 */
import { cardId } from '../../platform/stores/screenings'
import type { BenchPhone, Measure } from './tools'

const account = '13800000002'

async function enterTest({ page, top, button }: BenchPhone) {
  const patientInformation = { reCheckCardId: cardId(1), customerName: '康宁诊所', patientName: '陈建华', gender: 1, age: 38, symptomList: [{ symptomId: '101' }] }
  await page.evaluate(patientInformation => window._go('PatientRoundScheme', { jumpExternal: true, patientInformation }), patientInformation)
  await top.getByLabel('HP数值').fill('120')
  await button('胃胀、消化不良、餐后加重').tap()
}

export const measures: Measure[] = [
  {
    what: 'From "下一步" until the report of a screening shows, before its advice',
    aim: 200,
    account,
    async take(phone) {
      // The advice never gets an answer, so the report can only pass if it shows without it.
      await phone.page.route('**/medication-guide*', () => {})
      await enterTest(phone)
      await phone.slowDown()
      return phone.timeUntil('检测报告单', phone.button('下一步'))
    },
  },
  {
    what: 'From "下载到本地相册" until the picture is ready, once its code is there',
    aim: 2_000,
    account,
    async take(phone) {
      const { page, button } = phone
      // The wait for the download is set up before the tap, or a quick download could be missed.
      const save = () => Promise.all([page.waitForEvent('download'), button('下载到本地相册').tap()])
      await enterTest(phone)
      await button('下一步').tap()
      // The first save brings in the code it needs, so only the second is timed.
      await save()
      await phone.slowDown()
      // Taken on this side and not in the page, so the way to the browser and back is included.
      const start = performance.now()
      await save()
      return performance.now() - start
    },
  },
]
