/*
 * Checks that members from several pages are grouped into units and put in order. The pages are
 * written in shorthand, and the units are compared as joined member ids.
 */
import { expect, test } from 'vitest'
import { membersOf, unitsOf } from './units'

/** A page as its units' ids with their members' ids. */
type Page = [jointControlId: string | null, members: string][]

/**
 * Each letter is one member: `['1', 'ab']` becomes unit 1 with the members a and b.
 */
const pageOf = (units: Page) => ({
  groupCustomer: units.map(([jointControlId, ids]) => ({ jointControlId, member: [...ids].map(id => ({ customerId: id, customerName: id })) })),
})

// As texts, '9' is greater than '10', so its unit comes first. Members with a null or empty unit
// id aren't grouped with each other.
test.each<[string, Page[], string[]]>([
  ['a unit that goes on on the next page is one', [[['1', 'ab']], [['1', 'c'], [null, 'd']]], ['abc', 'd']],
  ['the greatest id first, compared as texts', [[['10', 'ab'], ['9', 'cd']]], ['cd', 'ab']],
  ['free members come last and as they came, whether their id is empty or null', [[[null, 'ba']], [['', 'c'], ['1', 'de']]], ['de', 'b', 'a', 'c']],
])('%s', (_, pages, expected) => {
  const units = unitsOf(pages.map(pageOf).flatMap(membersOf))
  expect(units.map(({ members }) => members.map(({ customerId }) => customerId).join(''))).toEqual(expected)
})

test('a page without members has none', () => {
  expect([null, { groupCustomer: null }, { groupCustomer: [{ member: null }] }].flatMap(membersOf)).toEqual([])
})
