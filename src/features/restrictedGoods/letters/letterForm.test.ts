/*
 * Checks which complaint about the form of an entrust letter comes first, for a new letter and for
 * one that was rejected.
 */
import { expect, it } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import { letterChecks, valuesOf } from './letterForm'
import type { LetterValues } from './records'

/**
 * Complete, so a row fails only by its differences. The lower-case x that ends the card number is
 * accepted, as the last row shows.
 */
const stored = {
  startDate: '2025-01-01 00:00:00', endDate: '2025-12-31 23:59:59', idCardExpiry: '2040-01-01 00:00:00',
  customerProxyStatementImageUrls: ['a'], idCardImageUrls: ['b'], idCard: '33010620000229001x',
}

it.each<[Partial<LetterValues>, string | undefined]>([
  [valuesOf(), '请选择开始日期'],
  [{ endDate: '', idCardImageUrls: [] }, '请选择结束日期'],
  [{ customerProxyStatementImageUrls: [], idCardImageUrls: [] }, '请上传委托书'],
  [{ idCardImageUrls: [], idCard: '' }, '请上传身份证'],
  [{ idCard: '' }, '请填写身份证号'],
  [{ idCard: '330106202302290011', idCardExpiry: '' }, '身份证格式错误'],
  [{ idCard: 'A123456789' }, '身份证格式错误'],
  [{ idCardExpiry: '' }, '请选择到期时间'],
  [{ endDate: '2020-01-01' }, undefined],
])('a new letter with %j: %s', (differences, complaint) => {
  expect(complaintOf(letterChecks({ ...valuesOf(stored), ...differences }))).toBe(complaint)
})

it('a rejected letter goes again only with a change', () => {
  // The stored dates carry a time of day and the form's don't, yet this counts as unchanged,
  // because letterChecks brings both into the same shape.
  expect(complaintOf(letterChecks(valuesOf(stored), stored))).toBe('请重新填写数据')
  expect(complaintOf(letterChecks({ ...valuesOf(stored), idCardImageUrls: ['c'] }, stored))).toBeUndefined()
})
