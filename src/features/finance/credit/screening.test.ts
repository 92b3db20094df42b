/*
 * Pins the rules of the screening form: which missing answer is reported first, what counts as an
 * option, when a screening id means none, and how amounts are shown.
 */
import { expect, test } from 'vitest'
import { creditAmount } from './activations'
import type { Answers } from './records'
import { firstMissing, optionsOf, questionsIn, screeningIdOf } from './screening'

const questions = questionsIn(2025)
/**
 * Each question is answered with 1 here, so a row below spoils just the answers it is about.
 */
const all: Answers = Object.fromEntries(questions.map(({ field }) => [field, 1]))

// Where two answers are missing, the question that stands earlier is named: siteNature comes
// before lastYearRevenue.
test.each<[Answers, string | undefined]>([
  [{}, '请选择客户类型'],
  [{ ...all, isMedicalInsuranceStore: false }, undefined],
  [{ ...all, isMedicalInsuranceStore: null }, '请选择是否医保门店'],
  [{ ...all, employeeCountOption: 0 }, '请选择员工人数'],
  [{ ...all, siteNature: '', lastYearRevenue: null }, '请选择场地性质'],
])('the first missing answer of %o', (answers, missing) => expect(firstMissing(questions, answers)).toBe(missing))

test('"全部" is no option, by either label, and the medical insurance has a pair of its own', () => {
  const itemSelect = [
    { value: 0, text: '全部', describe: 'All' }, { value: 9, describe: '全部' }, { value: 1, text: '自有' }, { value: 2, text: 'Rent', describe: '租赁' },
  ]
  // 0 and 9 drop out, each for one of its labels. Option 2 reads 租赁 because `describe` goes before
  // `text`.
  expect(optionsOf([{ name: 'EnumSiteNature', itemSelect }], 'EnumSiteNature')).toEqual([{ value: 1, text: '自有' }, { value: 2, text: '租赁' }])
  expect(optionsOf([{ name: 'EnumisMedicalInsuranceStore', itemSelect: null }], 'EnumisMedicalInsuranceStore').map(({ value }) => value)).toEqual([true, false])
})

test('0 is no screening, as a text neither', () => {
  expect([0, '0', '', null, '87'].map(id => screeningIdOf({ customerScreenDataId: id }))).toEqual([undefined, undefined, undefined, undefined, '87'])
})

test("the lender's amounts are rounded, and 0 stays as it is", () => {
  expect([0, null, 800, 1000.5, '50000', 1234.567].map(creditAmount)).toEqual([0, '', '800.00', '1,000.50', '50,000.00', '1,234.57'])
})
