/*
 * Checks which drafts the filter sheet refuses, and that a draft survives being turned into a
 * filter and back. Each draft starts from noFilter, so a case names just the fields that matter to
 * it.
 */
import { expect, it } from 'vitest'
import { draftOf, filterOf, noFilter, refusalOf, type Draft } from './filter'

const draft = (choices: Partial<Draft>) => ({ ...draftOf(noFilter), ...choices })
const ownDays = (noOrderDaysBegin: string, noOrderDaysEnd: string) => ({ InactivationDays: '自定义', noOrderDaysBegin, noOrderDaysEnd })

// Where a draft breaks two rules, the expected text fixes their order: registration dates, then
// days, then the time range. The pair 9 and 10 must pass, which it would not if days were compared
// as text.
it.each<[Partial<Draft>, string | undefined]>([
  [{ regDateStart: '2026-03-02', regDateEnd: '2026-03-01', ...ownDays('', '') }, '开始日期不能大于结束日期'],
  [{ regDateStart: '2026-03-01', regDateEnd: '2026-03-01' }, undefined],
  [{ regDateStart: '2026-03-01' }, undefined],
  [{ ...ownDays('20', ''), startTime: '2026-03-02', endTime: '2026-03-01' }, '请输入区间天数'],
  [ownDays('2天', '30'), '请输入区间天数'],
  [ownDays('30', '20'), '开始天数不能大于结束天数'],
  [ownDays('20', '20'), undefined],
  [ownDays('9', '10'), undefined],
  [{ InactivationDays: '90天+', noOrderDaysBegin: '90' }, undefined],
  [{ startTime: '2026-03-02', endTime: '2026-03-01' }, '开始时间不能大于结束时间'],
])('the sheet answers %j with %s', (choices, refusal) => {
  expect(refusalOf(draft(choices))).toBe(refusal)
})

it('either of two narrows only where one alone is marked, and is marked again on the next opening', () => {
  // Both marks of IsValid become an empty field, so the draft made from the filter has neither of
  // them marked.
  const filter = filterOf(draft({ IsValid: ['启用', '禁用'], isBindDigestion: ['未绑定'], orderType: [32] }))
  expect(filter).toEqual({ ...noFilter, isBindDigestion: '未绑定', orderType: 32 })
  expect(draftOf(filter)).toEqual(draft({ isBindDigestion: ['未绑定'], orderType: [32] }))
})
