/*
 * Checks how a day's answer becomes visits made of sign steps, and how metres become text.
 */
import { expect, it } from 'vitest'
import { distanceText, visitedOf } from './faces'

it('makes two steps of each visit, and none of one that was never signed', () => {
  const signedIn = { isSignedIn: true, signInTime: '2026-03-05 09:00:00', signInAddress: '文三路', signInAttachmentFileList: ['a', 'b'] }
  const day = visitedOf([
    { customerId: '1', customerName: '康宁', signInRecordList: [{ ...signedIn, signOutAttachmentFiles: null }, {}] },
    { customerId: '2', customerName: '仁济', signInRecordList: null },
  ])
  // Step 2 is there although he hasn't signed out, with an empty picture; `toEqual` overlooks its
  // undefined time and address.
  const steps = [
    { id: 1, signInType: 1, createTime: signedIn.signInTime, signInAddress: '文三路', signInImageUrl: 'a' },
    { id: 2, signInType: 2, signInImageUrl: '' },
  ]
  expect(day).toEqual([{ customerName: '康宁', visits: [steps, []] }, { customerName: '仁济', visits: [] }])
})

// 1000 itself still reads in metres, as only more than that turns to kilometres.
it.each([[0, '0m'], [1_000, '1000m'], [2_345, '2.3km'], [null, '']])('%s metres read "%s"', (metres, text) => expect(distanceText(metres)).toBe(text))
