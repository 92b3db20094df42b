/*
 * Mounts KvnTable on reactive rows, edits cells through their inputs, and reads back the rows, the
 * drawn texts and the result of the check.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { reactive } from 'vue'
import KvnTable from './KvnTable.vue'
import { isFilledIn } from './checks'

interface Line {
  name: string
  count: string
  total?: number
}

test('an edited cell changes its row and what is reckoned from it, and keeps the rules of its row', async () => {
  const data = reactive<Line[]>([{ name: '板蓝根', count: '2' }, { name: '甘草片', count: '1' }])
  const table = mount(KvnTable<Line>, {
    props: {
      data,
      columns: [
        { key: 'name', label: '商品' },
        { key: 'count', label: '数量', type: 'digit' },
        { key: 'total', label: '金额', getVal: row => +row.count * 5, isshow: (_, row) => row?.name !== '甘草片' },
      ],
      rules: [{ count: { required: true, message: '请输入数量' } }],
    },
  })
  const texts = () => table.findAll('tr').map(row => row.findAll('th, td').map(cell => cell.text()))
  // An input's value isn't text, so the count cells read as ''. The total is 2 * 5 = 10. The
  // second row has no total cell, while the head, whose name isn't 甘草片, keeps its own.
  expect(texts()).toEqual([['商品', '数量', '金额'], ['板蓝根', '', '10'], ['甘草片', '']])

  const [first, second] = table.findAll('input')
  await first!.setValue('3')
  expect(data[0]!.count).toBe('3')
  expect(texts()[1]).toEqual(['板蓝根', '', '15'])

  // `rules` goes by row and has an entry for the first row only, so an empty count in the second
  // passes.
  await second!.setValue('')
  expect(await isFilledIn(table.vm)).toBe(true)
  await first!.setValue('')
  expect(await isFilledIn(table.vm)).toBe(false)
  expect(table.find('.van-field__error-message').text()).toBe('请输入数量')
})

test('an empty table keeps its head', () => {
  const table = mount(KvnTable<Line>, { props: { data: [], columns: [{ key: 'name', label: '商品' }] } })
  expect(table.text()).toBe('商品暂无数据')
})
