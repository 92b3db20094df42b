/*
 * Checks the report's texts, bars and dates for tests that are partial or oddly filled.
 */
import { expect, it } from 'vitest'
import { reportOf } from './report'

const now = new Date(2026, 2, 5)

// The axis ends at twice the higher bar: 2 × 120 = 240 in the second case. A lone "." counts as 0,
// which leaves 2 × 50 = 100. Without an analyser the second one's reference holds, hence 2 × 100 =
// 200.
it.each([
  [{ checkoutEquipment: 2, ph: 80 }, { referenceText: '100.0', axisEnd: 200, bars: [{ value: 100 }, { value: 80 }], facts: { 检测设备: '养和' } }],
  [{ checkoutEquipment: 1, ph: '120' }, { referenceText: '50.0', axisEnd: 240, bars: [{ value: 50 }, { value: 120 }], facts: { 检测设备: '海德威' } }],
  [{ checkoutEquipment: 1, ph: 50 }, { axisEnd: 100 }],
  [{ checkoutEquipment: 1, ph: '.' }, { axisEnd: 100 }],
  [{ ph: null, phone: null }, { axisEnd: 200, ph: '', facts: { 联系电话: '', 日期: '2026-03-05' } }],
  [{ ph: 0, inspectResult: 1, gender: 1 }, { ph: '0', verdict: '阳性Hp（+）', facts: { 性别: '男' } }],
  [{ ph: 900, inspectResult: 2, gender: 2 }, { verdict: '阴性Hp（-）', facts: { 性别: '女' } }],
  [{ startTime: '2026-01-02 09:00:00', createTime: '2026-01-01 18:00:00' }, { facts: { 日期: '2026-01-02' } }],
  [{ startTime: '', createTime: '2026-01-01 18:00:00' }, { facts: { 日期: '2026-01-01' } }],
  [{ startTime: '', createTime: '' }, { facts: { 日期: '2026-03-05' } }],
])('reports %j', (detail, report) => {
  expect(reportOf(detail, now)).toMatchObject(report)
})
