/*
 * Turns a stored entrust letter into form values and lists what must hold before they are handed
 * in. letterChecks calls valuesOf again to compare the form with the rejected letter.
 */
import type { Check } from '@/core/feedback/checks'
import { dayOf } from '@/core/values/dates'
import { isMainlandIdCard } from '@/core/values/idCards'
import { isEqual } from '@/core/values/isEqual'
import type { CustomerProxyStatement, LetterValues } from './records'

/** What the form begins with: a rejected letter's values, or none. */
export const valuesOf = (letter: Partial<CustomerProxyStatement> = {}): LetterValues => ({
  startDate: dayOf(letter.startDate),
  endDate: dayOf(letter.endDate),
  customerProxyStatementImageUrls: letter.customerProxyStatementImageUrls ?? [],
  idCardImageUrls: letter.idCardImageUrls ?? [],
  idCard: letter.idCard ?? '',
  idCardExpiry: dayOf(letter.idCardExpiry),
})

/**
 * The order decides which complaint comes first: an empty card number is asked for before its
 * format is judged. Without `rejected` the first check passes at once.
 */
export const letterChecks = (values: LetterValues, rejected?: Partial<CustomerProxyStatement>): Check[] => [
  [!rejected || !isEqual(values, valuesOf(rejected)), '请重新填写数据'],
  [values.startDate, '请选择开始日期'],
  [values.endDate, '请选择结束日期'],
  [values.customerProxyStatementImageUrls.length, '请上传委托书'],
  [values.idCardImageUrls.length, '请上传身份证'],
  [values.idCard, '请填写身份证号'],
  [isMainlandIdCard(values.idCard), '身份证格式错误'],
  [values.idCardExpiry, '请选择到期时间'],
]
