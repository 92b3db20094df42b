/*
 * Times the opening of a customer's detail while the reads named in OTHER_READS get no answer, so
 * the detail has to show without them.
 */
import type { Measure } from './tools'

const OTHER_READS = /qualification-info|business-menu|is-place-order|commercial-binding-info|auth-status|orderinvoiceinfo|mult-rel|bind-audit-info/

export const measures: Measure[] = [
  {
    what: "From a tap on a customer to his detail's name, slow link, the other reads hanging",
    aim: 1_000,
    async take(phone) {
      await phone.slowDown({ link: true })
      await phone.button('我的客户').tap()
      const card = phone.top.getByText('康宁诊所', { exact: true })
      await card.waitFor()
      // A handler that neither fulfils nor continues leaves the request pending.
      await phone.page.route(OTHER_READS, () => {})
      // The list has his name too; this line comes with the detail's.
      return phone.timeUntil('创建日期', card)
    },
  },
]
