/*
 * Plays strings of taps through `afterTap`, then checks what is ticked, how many taps were refused
 * and what a release would carry. Both districts hold the same three rows, so an id alone can't
 * tell whose tick it is.
 */
import { expect, test } from 'vitest'
import { afterTap, idsInListOrder, isTicked, NOTHING, without, withRows, type Choice, type Held } from './choice'

const rows = ['a', 'b', 'x'].map((id): Held => ({ id, isLocked: id === 'x', customer: { customerId: id, customerName: id } }))
const shelves = { 1: { district: { areaId: '1' }, rows }, 2: { district: { areaId: '2' }, rows } }

/** "1a" is row a in district 1. */
function after(taps: string) {
  let choice: Choice = NOTHING
  let refusals = 0
  // Destructuring takes a string apart by characters, so a district and an id must each be one
  // character long.
  for (const [district, id] of taps.split(' ')) {
    const next = afterTap(choice, shelves[Number(district) as 1 | 2], rows.find(row => row.id === id)!)
    if (next === 'refused') refusals++
    else choice = next
  }
  // Reads the ticks in list order: '1b 1a' comes out as '1a 1b', although `choice.ids` has b
  // first.
  const ticked = Object.entries(shelves).flatMap(([district, shelf]) => rows.filter(row => isTicked(choice, shelf, row)).map(({ id }) => district + id))
  return { choice, refusals, ticked: ticked.join(' ') }
}

// The number counts refusals. A locked row adds none, even in another district, because `afterTap`
// looks at the lock first.
test.each([
  ['a tick belongs to the row in its district', '1a', '1a', 0],
  ['more of that district join it', '1b 1a', '1a 1b', 0],
  ['another district is refused', '1a 2b', '1a', 1],
  ['also with the same customer', '1a 2a', '1a', 1],
  ['until the last tick is taken back', '1a 1b 1a 2a 1b 2a', '2a', 1],
  ['a locked row does not react, wherever it stands', '1x 2a 1x 2x', '2a', 0],
])('%s', (_, taps, ticked, refusals) => expect(after(taps)).toMatchObject({ ticked, refusals }))

test('a release has the ids in the order of the list, and all rows of the district', () => {
  const { choice } = after('1b 1a')
  expect(idsInListOrder(choice)).toEqual(['a', 'b'])
  expect(withRows(choice.district!, 'customerList', choice)).toMatchObject({
    areaId: '1', customerList: [{ customerId: 'a', isSelect: true }, { customerId: 'b', isSelect: true }, { customerId: 'x', isSelect: false }],
  })
})

// In the second case the new tick is in another district, so the release of the same id in
// district 1 leaves it alone.
test.each([
  ['1a', '1a 1b', ['b']],
  ['1a', '2a', ['a']],
  ['1a 1b', '1b', []],
])('of a release of "%s", "%s" leaves %j to be sent', (sent, now, left) => expect(without(after(now).choice, after(sent).choice).ids).toEqual(left))
