/*
 * Times the drawing of a list of 20 initials with 50 salesmen each, counted from its stubbed
 * answer. The stub stands before the screen opens.
 */
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: 'From their answer until 1,000 salesmen stand by their initials',
    aim: 500,
    async take(phone) {
      const data = [...'ABCDFGHJKLMNPQRSTWXY'].map(initial => ({
        initial,
        salesmanSelectList: Array.from({ length: 50 }, (_, place) => ({
          id: initial + place, salesmanName: `业务员${initial}${place}`, phone: '13800000000', areaName: '华东大区/浙江省区/杭州一片区',
        })),
      }))
      await phone.page.route('**/salesman/select-list*', route => route.fulfill({ json: { success: true, code: 0, data } }))
      await phone.page.evaluate(() => window._go('MoveInfo', { ids: [] }))
      await phone.slowDown()
      // Y49 is the last entry of the last initial, so finding it means that the list has been
      // built to its end.
      return phone.timeUntil('业务员Y49', phone.top.getByText('新业务员'), 'answer')
    },
  },
]
