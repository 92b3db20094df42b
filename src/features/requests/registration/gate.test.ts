/*
 * Holds the three gate functions to one table, so that rejecting, looking first and the question
 * before passing agree about the same registration.
 */
import { expect, it } from 'vitest'
import { hasSimilar, mustLookFirst, passQuestion } from './gate'

// An absent count is taken as 0, and an absent "seen" as not seen, as the third row shows.
it.each([
  [undefined, undefined, { rejectable: false, looksFirst: false, asks: undefined }],
  [0, false, { rejectable: false, looksFirst: false, asks: undefined }],
  [2, undefined, { rejectable: true, looksFirst: true, asks: '存在2个相似客户\n审核通过后将纳入后台监控中' }],
  [1, true, { rejectable: true, looksFirst: false, asks: '存在1个相似客户\n审核通过后将纳入后台监控中' }],
])('with %s similar customers, seen: %s', (similarCustomerCount, isViewSimilarCustomers, expected) => {
  const registration = { similarCustomerCount, isViewSimilarCustomers }
  expect({ rejectable: hasSimilar(registration), looksFirst: mustLookFirst(registration), asks: passQuestion(registration)?.message }).toEqual(expected)
})
