/*
 * Mounts the selection controls on a real useSelection, to count row redraws and to check the box
 * for all rows.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { h } from 'vue'
import { useSelection } from '@/core/screen/useSelection'
import SelectionBar from './SelectionBar.vue'
import SelectionRow from './SelectionRow.vue'

test('a tick draws its own row again, and no other', async () => {
  const rows = [1, 2, 3]
  const selection = useSelection({ rows, id: row => row })
  const drawn: number[] = []
  // The slot runs whenever its row is drawn, and push notes which row it was.
  const list = mount(() => h('div', rows.map(row => h(SelectionRow<number>, { selection, row }, () => String(drawn.push(row))))))
  await list.findAll('input')[1]!.setValue(true)
  expect(selection.rows).toEqual([2])
  expect(drawn).toEqual([1, 2, 3, 2])
})

test.each([[[], false], [[1], true]])('"全选" over the rows %j is ticked after a tap: %s', async (rows: number[], isTicked) => {
  const box = mount(SelectionBar<number>, { props: { selection: useSelection({ rows, id: row => row }), text: '' } }).get('input')
  // The tap itself ticks the box, so without rows the component has to take the tick away again.
  await box.setValue(true)
  expect(box.element.checked).toBe(isTicked)
})
