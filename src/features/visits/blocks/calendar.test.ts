/*
 * Checks the calendar's date arithmetic directly, and then the mounted calendar: which day it
 * selects, how it marks signs, and what it says of a faulty period.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { cellsOf, firstDayOf, monthsOf } from './calendar'
import PunchCalendar from './PunchCalendar.vue'

const winter = { first: '2023-11-10', last: '2024-02-05' }

// Months are counted by the calendar and not by length: 31 January to 1 February is two days but
// two months.
it.each([
  [winter, ['2023-11', '2023-12', '2024-01', '2024-02']],
  [{ first: '2023-01-31', last: '2023-02-01' }, ['2023-01', '2023-02']],
  [{ first: '2023-09-01', last: '2023-09-01' }, ['2023-09']],
])('%j has the months %j', (period, months) => expect(monthsOf(period)).toEqual(months))

// On 6 February, a day after the period, the first sign in the list wins, though the second is
// earlier. Without signs it is the period's first day.
it.each([
  ['2024-02-05', ['2024-01-08'], '2024-02-05'],
  ['2024-02-06', ['2024-01-08', '2023-12-01'], '2024-01-08'],
  ['2023-11-09', [], '2023-11-10'],
])('on %s, with signs on %j, it opens on %s', (today, signed, day) => expect(firstDayOf(winter, signed, today)).toBe(day))

it('begins a month on the Monday before, and frees only the days of the period', () => {
  // 1 September 2023 is a Friday, so four days of August fill the first row, and Monday the 4th
  // begins row 1.
  const cells = cellsOf('2023-09', { first: '2023-09-02', last: '2023-09-04' })
  expect(cells.slice(0, 7).map(({ day }) => day)).toEqual([28, 29, 30, 31, 1, 2, 3])
  expect(cells.filter(({ disabled }) => !disabled).map(({ date, line }) => [date, line])).toEqual([['2023-09-02', 0], ['2023-09-03', 0], ['2023-09-04', 1]])
  expect(cells).toHaveLength(42)
})

it('finds signed days however they are written, and follows new ones without leaving its day', async () => {
  const punchInfo = { day: '2024-01-08 09:30:00' }
  const calendar = mount(PunchCalendar, { props: { begin: '2023/11/10', end: '2024/2/5', punchList: [punchInfo] } })
  await calendar.setProps({ punchList: ['2024/1/9', punchInfo] })

  // One event in all: the new sign on the 9th must not select again. The date is written like
  // `begin`, with slashes and without zeros.
  expect(calendar.emitted('select')).toEqual([[{ selectedDate: '2024/1/8', punchInfo }]])
  expect(calendar.findAll('.day .punched')).toHaveLength(2)
  expect(calendar.get('[aria-pressed=true]').text()).toBe('8')
})

it.each([
  ['', '2024-01-01', '开始日期和结束日期不能为空'],
  ['2024-01-02', '2024-01-01', '开始日期不能大于结束日期'],
])('from "%s" to "%s" it has no days', (begin, end, fault) => {
  const calendar = mount(PunchCalendar, { props: { begin, end } })
  expect([calendar.text(), calendar.emitted('select')]).toEqual([fault, undefined])
})
