/*
 * Checks which ways to pay a bill is offered, and which one is chosen beforehand. A row changes a
 * few fields of one ordinary order; the bill and the mode go through `allowedFor`, whose answer
 * then feeds both `waysOffered` and `presetWay`, so a row covers the three together.
 */
import { expect, it } from 'vitest'
import type { Bill, CustomerPayMode } from '../records'
import { allowedFor, presetWay, waysOffered } from './ways'

/**
 * `outboundType: 2` is what lets a transfer be listed at all: the mailed bill loses `bank` by its
 * 1 alone.
 */
const order: Bill = { OrderId: '7', payType: 1, outboundType: 2, go: 1, isMaterialStoreCity: false }
const all = { isAllowThirdPay: true, isInstallment: true, isAllowBankTransfery: true }
const transferOnly = { isAllowBankTransfery: true }
const withFriends = 'wxpay sharewxpay sharealipay'

// The ways are joined by spaces in the order they are listed, so '' means an empty list. A row
// without `preset` expects undefined.
it.each<[string, Partial<Bill>, CustomerPayMode, boolean, first: string, further: string, preset?: string]>([
  ['an order', {}, all, false, 'alipay bank', withFriends],
  ['an instalment', {}, all, true, 'alipay', 'wxpay'],
  ['a top-up', { payType: 9 }, all, false, 'alipay', 'wxpay'],
  ['first-business papers', { payType: 10 }, all, false, 'alipay', withFriends],
  ['a mailed bill', { payType: 8, outboundType: 1 }, all, false, 'alipay', withFriends],
  ['materials', { isMaterialStoreCity: true }, all, false, 'alipay', withFriends],
  ['a transfer alone', {}, transferOnly, false, 'bank', '', 'bank'],
  ['a transfer alone, where none is listed', { payType: 10 }, transferOnly, false, '', '', 'bank'],
  ['a transfer alone, for a top-up', { payType: 9 }, transferOnly, false, '', ''],
  ['a transfer alone, for materials', { isMaterialStoreCity: true }, transferOnly, false, '', ''],
])('the ways to pay %s', (_, differences, mode, byInstalments, first, further, preset) => {
  const bill = { ...order, ...differences }
  const allowed = allowedFor(bill, mode)
  const ways = waysOffered(bill, allowed, byInstalments)
  expect([ways.first.join(' '), ways.further.join(' '), presetWay(bill, allowed)]).toEqual([first, further, preset])
})
