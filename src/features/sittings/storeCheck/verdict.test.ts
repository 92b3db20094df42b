/*
 * Runs entered verdicts through the check first and builds the body only if there is no complaint,
 * so a string in the table is an expected message and an object an expected body.
 */
import { expect, test } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import { blankVerdict, verdictBody, verdictCheck, type Verdict } from './verdict'

const ids = { storeVerificationId: 'check', therapyPenetrationId: 'plan' }
/**
 * Filled in for both outcomes at once, so the rows can show that a pass drops the remark, and a
 * fail the count and the photos.
 */
const whole = { realityPrescriptionCount: '8', photos: [{ url: '/a.png' }], remark: ' 张数不符', isSceneExchangeExperience: false }

test.each<[Partial<Verdict>, string | object]>([
  [{}, '请填写实际处方数'],
  [{ realityPrescriptionCount: '0' }, '请填写实际处方数'],
  [{ isPass: false, remark: '  ', realityPrescriptionCount: '8' }, '请填写不通过原因'],
  [{ realityPrescriptionCount: '8' }, { isPass: true, isSceneExchangeExperience: true, realityPrescriptionCount: '8', urls: [], remark: '' }],
  [whole, { isPass: true, isSceneExchangeExperience: false, realityPrescriptionCount: '8', urls: ['/a.png'], remark: '' }],
  [{ ...whole, isPass: false }, { isPass: false, isSceneExchangeExperience: false, realityPrescriptionCount: '', urls: [], remark: ' 张数不符' }],
])('%j gives %j, and stays as it was', (entered, expected) => {
  const verdict = { ...blankVerdict(), ...entered }
  expect(complaintOf([verdictCheck(verdict)]) ?? verdictBody(ids, verdict)).toEqual(typeof expected === 'string' ? expected : { ...ids, ...expected })
  // Building the body must not change the form, or entries for the other outcome would be lost.
  expect(verdict).toEqual({ ...blankVerdict(), ...entered })
})
