/*
 * Times two steps of a visiting salesman, each from a tap to the text that it should bring. The
 * way there runs at full speed, and the slowdown begins just before the timed tap.
 */
import type { Measure } from './tools'

const AHEAD_MS = 4_000

export const measures: Measure[] = [
  {
    what: 'From the tap on 任务中心 until its first card, once the home screen has fetched ahead',
    aim: 1_000,
    async take(phone) {
      await phone.page.waitForTimeout(AHEAD_MS)
      await phone.slowDown({ link: true })
      return phone.timeUntil('复购二单奖励', phone.button(/任务中心/))
    },
  },
  {
    what: 'From 去签到 until the sign has its customer and its address',
    aim: 1_500,
    async take(phone) {
      await phone.top.getByText('拜访', { exact: true }).tap()
      await phone.button('去拜访').tap()
      await phone.card('康宁诊所').getByText('20m', { exact: true }).waitFor()
      await phone.slowDown({ link: true })
      // The text is that of neighbouring elements run together, so customer and address must both
      // be there.
      return phone.timeUntil('拜访客户康宁诊所我的位置浙江省', phone.button('去签到', phone.card('康宁诊所').first()))
    },
  },
]
