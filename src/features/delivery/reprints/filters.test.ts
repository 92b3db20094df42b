/*
 * Checks how the filter's chips become a query, and how a change of types acts on the ticked
 * statuses. The clock is passed in, so the results don't depend on the day of the run.
 */
import { expect, test } from 'vitest'
import { blankFilter, isTooLong, mayBeUnpaid, periodOf, queryOf, withTypes, type Period, type ReprintFilter } from './filters'

/**
 * Months count from 0, so this is 31 May. Three months earlier would be 31 February, which dayjs
 * moves back to the 28th.
 */
const now = new Date(2026, 4, 31, 15)
const filterWith = (given: Partial<ReprintFilter>) => ({ ...blankFilter(now), ...given })

test.each([['today', '2026-05-31'], ['month', '2026-05-01'], ['quarter', '2026-02-28']] as const)('on 31 May, %s begins on %s', (choice, first) => {
  expect(queryOf(filterWith({ period: periodOf(choice, now) }), now)).toMatchObject({ startTime: `${first} 00:00:00`, endTime: '2026-05-31 23:59:59' })
})

test('on a screen that was opened yesterday, a chip has the days of today, and picked days stay', () => {
  const [month, june] = [periodOf('month', now), new Date(2026, 5, 1, 8)]
  // The period was made on 31 May but is asked for on 1 June: a chip is worked out again, while
  // `custom` keeps its stored days.
  const asked = (period: Period) => queryOf(filterWith({ period }), june)
  expect(asked(month)).toMatchObject({ startTime: '2026-06-01 00:00:00', endTime: '2026-06-01 23:59:59' })
  expect(asked({ ...month, choice: 'custom' })).toMatchObject({ startTime: '2026-05-01 00:00:00', endTime: '2026-05-31 23:59:59' })
})

test('half a year is 183 days with both ends', () => {
  // 1 January to 2 July is 182 days apart, 183 with both ends, and still allowed; 3 July makes
  // 184.
  expect([2, 3].map(day => isTooLong(new Date(2026, 0, 1), new Date(2026, 6, day)))).toEqual([false, true])
})

test.each<[Partial<ReprintFilter>, number?, number?]>([
  [{}],
  [{ types: [2, 1] }, 3],
  [{ types: [1], statuses: [2, 4] }, 1, 6],
])('the chips %j are the type %s and the status %s', (chips, type, status) => expect(queryOf(filterWith(chips), now)).toMatchObject({ type, status }))

// Unpaid (1) is dropped only at the moment the bill (1) gets ticked, even beside the other type.
// In the third row the bill was ticked before, so both statuses stay.
test.each<[number[], number[], number[], boolean]>([
  [[], [1], [2], false],
  [[2], [2, 1], [2], true],
  [[1], [1, 2], [1, 2], true],
  [[2], [], [1, 2], true],
])('from the types %j to %j, the statuses %j stay; unpaid can be ticked: %s', (before, after, statuses, mayTick) => {
  const filter = withTypes(filterWith({ types: before, statuses: [1, 2] }), after)
  expect([filter.statuses, mayBeUnpaid(filter)]).toEqual([statuses, mayTick])
})
