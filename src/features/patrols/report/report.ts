import { _getFomatDate, dayOf } from '@/core/values/dates'
import { filled } from '@/core/values/filled'
import { analysers, genderWordOf, isPositive, type Patient, type Test } from '../records'

export const REPORT_TITLE = '尿素[14C]呼气试验检测报告'

export type Report = ReturnType<typeof reportOf>

/** All that the report of a test says. The result is the one that was chosen, whatever was measured. */
export function reportOf(detail: Patient & Test, now: Date) {
  const { text: analyser, reference } = analysers.find(({ value }) => value === detail.checkoutEquipment) ?? analysers[1]
  const measured = Number(detail.ph) || 0
  const date = dayOf(detail.startTime || detail.createTime) || _getFomatDate(now)
  return {
    clinic: detail.customerName ?? '',
    facts: { 姓名: filled`${detail.patientName}`, 年龄: filled`${detail.age}`, 性别: genderWordOf(detail), 日期: date, 联系电话: filled`${detail.phone}`, 检测设备: analyser },
    ph: filled`${detail.ph}`,
    referenceText: reference.toFixed(1),
    verdict: isPositive(detail) ? '阳性Hp（+）' : '阴性Hp（-）',
    bars: [{ name: '参考值', value: reference }, { name: '检测结果', value: measured }],
    /** The higher bar reaches half of it. */
    axisEnd: 2 * Math.max(reference, measured),
  }
}
