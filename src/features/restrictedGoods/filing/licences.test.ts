import { expect, it } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import { certificateOf, checkMust, licencesOf } from './licences'

it.each<[type: number, nature: number, certificateTypes: number[]]>([
  [1, 1, [7, 3]],
  [1, 2, [3]],
  [2, 1, [3]],
  [4, 2, [3]],
  [8, 1, [7, 6]],
  [256, 1, [7, 6]],
  [64, 2, [7, 3]],
  [512, 1, []],
])('a customer of type %i and nature %i hands in %j', (customerType, businessNature, types) => {
  expect(licencesOf({ customerType, businessNature }, [], []).map(({ certificateType }) => certificateType)).toEqual(types)
})

const drugstore = { customerType: 8 }
const licence = { xtype: '1', no: 'L', imgList: ['l1', 'l2'], time: '2999-12-31 00:00:00' }
const permit = { xtype: 2, no: 'P', imgList: ['p'], time: '2030-06-30 00:00:00' }

it.each([
  [[], '请上传营业执照照片'],
  [[{ ...licence, no: null, time: null }], '请填写营业执照证件号'],
  [[{ ...licence, time: null }], '请填写营业执照有效期'],
  [[licence, { ...permit, xtype: 3 }], '请上传药品经营许可证照片'],
  [[permit, licence], undefined],
])('with %j in his file: %s', (inFile, complaint) => {
  expect(complaintOf(checkMust(licencesOf(drugstore, inFile, [])))).toBe(complaint)
})

it("the last application's certificates go before the file's, also one that his type doesn't ask for", () => {
  const before = (certificateType: number) => ({ certificateType, certificatePhotoUrl: 'b', certificateNumber: 'B', certificateExpiryDay: '2031-01-01' })
  expect(licencesOf(drugstore, [licence, permit], [before(6), before(3), before(9)]).map(certificateOf)).toEqual([
    { certificateType: 7, certificatePhotoUrl: 'l1', certificateNumber: 'L', certificateExpiryDay: '2999-12-31' },
    before(3),
    before(6),
  ])
})
