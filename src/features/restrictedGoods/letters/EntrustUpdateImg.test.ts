/*
 * Mounts the upload tiles for pictures of a letter or an identity card and checks which invitation
 * they show and what they emit after a deletion.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import EntrustUpdateImg from './EntrustUpdateImg.vue'

const drawn = (modelValue: string | string[], props?: object) =>
  mount(EntrustUpdateImg, { props: { modelValue, ...props }, global: { provide: { [hostKey]: fakeHost() } } })

test.each([
  [[], {}, '点击上传委托书'],
  [['a.png'], { iconType: 2, max: 2 }, '点击上传身份证'],
  [['a.png', 'b.png'], { iconType: 2, max: 2 }, ''],
  [[], { readOnly: true }, ''],
  ['', { iconType: 201 }, '点击上传身份证人像面'],
  ['', { iconType: 202 }, '点击上传身份证国徽面'],
  ['', { iconType: 9 }, '点击上传'],
  ['a.png', { iconType: 201 }, ''],
])('%j with %j invites with "%s"', (pictures, props, invitation) => {
  // The whole text is compared, so an empty invitation means that the tiles show no words at all.
  expect(drawn(pictures, props).text()).toBe(invitation)
})

// A single picture given as a string leaves an empty string; of a list, the first goes and the
// rest stays a list.
test.each([['a.png', ''], [['a.png', 'b.png'], ['b.png']]])('%j keeps its form when a picture is deleted', async (pictures, left) => {
  const tiles = drawn(pictures)
  await tiles.get('[aria-label^=删除]').trigger('click')
  expect(tiles.emitted('update:modelValue')).toEqual([[left]])
})
