/*
 * Checks that ticks are kept by id while a list swaps its rows, that a row no longer fit is
 * dropped, and how a limit treats further taps. The list is shallowReactive where its rows are
 * replaced, since the computed values must notice that; the limit cases use a plain object.
 */
import { expect, it } from 'vitest'
import { shallowReactive } from 'vue'
import { useSelection } from './useSelection'

interface Row {
  id: number
  state: 'open' | 'done'
}

const open = (id: number): Row => ({ id, state: 'open' })

it('follows its rows through reloads', () => {
  const list = shallowReactive({ rows: [open(1), open(2), open(3)], id: (row: Row) => row.id })
  const chosen = useSelection(list, row => row.state === 'open')
  chosen.toggle(list.rows[0]!)
  chosen.toggle(list.rows[2]!)

  // Another search shows others.
  list.rows = [open(4)]
  expect(chosen.rows.map(row => row.id)).toEqual([1, 3])
  expect(chosen.all).toBe(false)
  chosen.toggleAll()
  chosen.toggleAll()
  expect(chosen.rows.map(row => row.id)).toEqual([1, 3])

  // Somebody else has dealt with one meanwhile.
  list.rows = [{ id: 1, state: 'done' }, open(2), open(3)]
  expect(chosen.rows.map(row => row.id)).toEqual([3])
  expect(chosen.has(list.rows[0]!)).toBe(false)

  chosen.toggleAll()
  // 3 stays first because toggleAll appends the choosable rows 2 and 3 to it, and a Map keeps a
  // repeated key in its first place.
  expect(chosen.rows.map(row => row.id)).toEqual([3, 2])
  expect(chosen.all).toBe(true)
  chosen.toggleAll()
  expect(chosen.rows).toEqual([])
})

it.each([[1, [3], true], [2, [1, 2], false]])('with a limit of %i, three taps choose %j', (limit, ids, mayChooseMore) => {
  const list = { rows: [open(1), open(2), open(3)], id: (row: Row) => row.id }
  const chosen = useSelection(list, undefined, limit)
  list.rows.forEach(chosen.toggle)
  expect([chosen.rows.map(row => row.id), chosen.mayChoose(open(4))]).toEqual([ids, mayChooseMore])
})
