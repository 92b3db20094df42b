import { APPROVER, openPicker } from '../approving'
import type { Measure } from './tools'

/** So long the user looks at a screen before he taps. The next one's code is on its way meanwhile. */
const GLANCE_MS = 500

export const measures: Measure[] = [
  {
    what: 'From the first tap on a kind of approval to its first card, on the slow link',
    aim: 1_000,
    account: APPROVER,
    async take(phone) {
      await phone.slowDown({ link: true })
      await openPicker(phone)
      await phone.page.waitForTimeout(GLANCE_MS)
      return phone.timeUntil('新客户注册申请', phone.top.getByText('客户注册审批'))
    },
  },
  {
    what: 'From a tap on a card to its request, opened for the first time, on the slow link',
    aim: 1_000,
    account: APPROVER,
    async take(phone) {
      await openPicker(phone)
      await phone.slowDown({ link: true })
      await phone.top.getByText('客户注册审批').tap()
      const card = phone.card('云栖诊所').getByRole('heading')
      await card.waitFor()
      await phone.page.waitForTimeout(GLANCE_MS)
      return phone.timeUntil('审批流程', card)
    },
  },
]
