/*
 * Checks `useWholeSelection` against a small reactive list, where `rows` are loaded and `count` is
 * the server's total.
 */
import { expect, it } from 'vitest'
import { reactive } from 'vue'
import { useWholeSelection } from './useWholeSelection'

const listOf = (rows: number[], count: number) => reactive({ rows, count, id: (row: number) => row })

it('takes rows that load later into "all", and leaves them out once one is unticked', () => {
  const list = listOf([1, 2], 5)
  const chosen = useWholeSelection(list)
  chosen.toggleAll()
  list.rows = [1, 2, 3]
  expect([chosen.count, chosen.rows]).toEqual([5, [1, 2, 3]])
  chosen.toggle(2)
  list.rows = [1, 2, 3, 4]
  expect([chosen.all, chosen.count, chosen.rows]).toEqual([false, 2, [1, 3]])
})

// With a count of 3 one row isn't loaded, so ticking both loaded ones must not turn into "all".
it.each([[2, true], [3, false]])('two rows of %i ticked one by one are all: %s', (count, all) => {
  const chosen = useWholeSelection(listOf([1, 2], count))
  chosen.toggle(1)
  chosen.toggle(2)
  expect(chosen.all).toBe(all)
})
