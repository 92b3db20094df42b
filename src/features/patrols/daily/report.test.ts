/*
 * Checks which fault of a daily report is named first, and which fields the server's counts fill.
 */
import { expect, it } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import { dailyChecks, emptyReport, missingCounts } from './report'

const whole = { patientCount: '3', positiveCount: '0', bindReCheckCardCount: '0', consumableCount: '9', imageUrl: ['a.png'], remark: '' }

// The changes are laid over a faultless report. With two faults, the one that stands earlier in
// `dailyChecks` is named.
it.each([
  [{}, undefined],
  [emptyReport(), '请输入患者总数'],
  [{ positiveCount: '', imageUrl: [] }, '请输入阳性数量'],
  [{ bindReCheckCardCount: '', consumableCount: '' }, '请输入绑定复检卡数量'],
  [{ consumableCount: '' }, '请输入耗材使用数量'],
  [{ imageUrl: [] }, '请上传耗材使用照片'],
])('the first fault of %j is %s', (changes, fault) => {
  expect(complaintOf(dailyChecks({ ...whole, ...changes }))).toBe(fault)
})

it("fills what is empty with the day's counts, a 0 too, and leaves a typed 0", () => {
  const given = { patientCount: 2, positiveCount: 0, bindReCheckCardCount: null, consumableCount: 2 }
  // The typed "0" keeps `consumableCount` out of the result; the null count becomes an empty
  // string.
  expect(missingCounts({ ...emptyReport(), consumableCount: '0' }, given)).toEqual({ patientCount: '2', positiveCount: '0', bindReCheckCardCount: '' })
})
