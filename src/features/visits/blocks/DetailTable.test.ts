/*
 * Checks that a tapped row of the table opens the preview of all rows' photos at its own first
 * one.
 */
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import DetailTable from './DetailTable.vue'

const preview = vi.hoisted(() => vi.fn())
vi.mock('@/kit/pictures/usePicturePreview', () => ({ usePicturePreview: () => preview }))

it('opens all photos at those of the tapped row; a row without any has no link', async () => {
  const tableData = [['a', 'b'], null, ['c']].map((imageUrls, day) => ({ planDate: '', count: 1, submitTime: `${day}日`, imageUrls }))
  const links = mount(DetailTable, { props: { tableData, finished: true } }).findAll('button')
  await links[1]!.trigger('click')

  expect(links).toHaveLength(2)
  // The second link belongs to the third row; a and b come before its photo, hence index 2. Each
  // photo carries its row's time.
  expect(preview).toHaveBeenCalledWith(['a', 'b', 'c'], 2, undefined, ['提交时间：0日', '提交时间：0日', '提交时间：2日'])
})
