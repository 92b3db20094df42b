/*
 * Checks both roads through the wizard: what is sent, and what report and advice are made of. On a
 * patrol the typed patient goes into both; on a recheck the body names only the card, and the
 * patient is read from its record.
 */
import { expect, it } from 'vitest'
import type { PatrolPlan } from '../plans/records'
import { bodyOf, reportedOf, type Road } from './submission'

const patient = { patientName: '张三', gender: 1, age: '40', phone: '13700000001', symptomIdList: ['101'] }
const test = { checkoutEquipment: 2, ph: '300', inspectResult: 2, diagnosticResult: '胃胀' }
const plan = { customerName: '康宁诊所', startTime: '2026-03-05 09:00:00' }
const holder = { customerName: '惠民诊所', patientName: '李四', gender: 2, age: 51, phone: '13700000002' }

// The `card` number of the second case must not turn up in what is reported, as `reportedOf` picks
// its fields by name.
it.each<[Road, object, object]>([
  [{ planId: '58', customerInfo: plan as PatrolPlan }, { planId: '58', ...patient }, { ...plan, ...patient }],
  [
    { jumpExternal: true, patientInformation: { ...holder, reCheckCardId: '69', card: '330106', symptomList: [{ symptomId: '103' }, { symptomId: '102' }] } },
    { reCheckCardId: '69' },
    { ...holder, symptomIdList: ['103', '102'] },
  ],
  [{ jumpExternal: true, patientInformation: { ...holder, reCheckCardId: '7', symptomList: null } }, { reCheckCardId: '7' }, { ...holder, symptomIdList: [] }],
])('road %#: what is sent and what is reported beside the test', (road, body, reported) => {
  expect(bodyOf(road, patient, test)).toEqual({ ...body, ...test })
  expect(reportedOf(road, patient, test)).toEqual({ ...reported, ...test })
})

// "-0" becomes "0" because `String(-0)` drops the sign.
it.each([['46.', '46'], ['.5', '0.5'], ['046', '46'], ['-0', '0']])('"%s" is sent and reported as %s', (typed, number) => {
  // Age and HP value get the same typed text, as both have to come out plain in both results.
  const entered = [{ planId: '58', customerInfo: plan as PatrolPlan }, { ...patient, age: typed }, { ...test, ph: typed }] as const
  for (const made of [bodyOf(...entered), reportedOf(...entered)]) expect(made).toMatchObject({ age: number, ph: number })
})
