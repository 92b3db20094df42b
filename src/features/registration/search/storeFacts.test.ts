/*
 * Checks two things a search screen tells: which characters of a name stand out, and which rows a
 * store's detail has. Both run on plain values, with no requests or screen.
 */
import { expect, it } from 'vitest'
import type { RegisteredStore } from './records'
import { factsOf, markCharacters } from './storeFacts'

it('marks characters, wherever they stand in the searched text, and joins neighbours', () => {
  // The searched text holds 康, 宁, 药 and 房 but not 大, so the plain 大 splits two strong runs.
  const marked = markCharacters('康宁大药房康桥店', '药房宁康').map(({ text, look }) => (look ? `[${text}]` : text))
  expect(marked.join('')).toBe('[康宁]大[药房康]桥店')
})

it.each<[Partial<RegisteredStore>, Record<string, string | undefined>]>([
  [{ customerType: 1 }, { 经营性质: '非营利性', 是否有中医类诊疗科目: '没有，中医类诊疗科目', 二类医疗器械: undefined }],
  [{ customerType: 16, franchiseNature: 2 }, { 连锁性质: '加盟', 二类医疗器械: '已合并，二类医疗器械证与营业执照已合并', 二类医疗器械经营范围: undefined }],
  [{ customerType: 8, customerSecondApparatusType: 2, secondApparatusScopeList: ['甲', '乙'] }, { 二类医疗器械经营范围: '甲,乙', 经营性质: undefined }],
  [{ isHasFood: true, foodBusinessLincense: [], foodBusinessLincenseNo: 'JY1' }, { 客户类型: '', 是否有食品经营范围: '以上都没有', 食品经营许可证号: 'JY1' }],
  [{ isHasFood: true, foodBusinessLincenseNo: 'JY1' }, { 食品经营许可证号: undefined }],
])('a store with %j tells %j', (store, told) => {
  // A Map gives undefined for a row that isn't there, so an expected undefined means that the row
  // is hidden.
  const facts = new Map(factsOf({ customerName: '', isCanbeAuthorized: true, ...store }))
  expect(Object.keys(told).map(name => facts.get(name))).toEqual(Object.values(told))
})
