/*
 * Pins down what the claim wizard computes without a screen: the total and the kind of account
 * that follows from it, the first complaint of each step, and the order of the photos in the
 * request. The builders fill in only the fields that these functions read and cast the rest away.
 * Every complaint is compared as text, so putting the checks in another order makes rows fail.
 */
import { expect, test } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import type { ClaimDetail, ClaimGoods } from '../records'
import { accountKindOf, bodyOf, draftOf, goodsChecks, meansChecks, totalOf } from './draft'

/**
 * A quantity left out stays undefined, like a line on which nothing was entered; that is how the
 * line of 80 adds nothing to 199.99.
 */
const line = (actualPrice: number, quantity?: number, maxRefundedCount = 9) => ({ id: '1', actualPrice, quantity, maxRefundedCount }) as ClaimGoods
/**
 * The address is the position in the call, so the tests can tell the photos' order from it.
 */
const photos = (...types: number[]) => types.map((type, at) => ({ fileUrl: `/${at}.jpg`, damageClaimStatementType: type }))
const claim = (given: Partial<ClaimDetail>) => ({ claimStatementFiles: photos(1, 2, 3), describe: '碎了', isBankTransfer: false, ...given }) as ClaimDetail

test.each([
  [[line(50, 4)], 200, '公户'],
  [[line(199.99, 1), line(80)], 199.99, '私户'],
  [[line(199.9999, 1)], 199.9999, '私户'],
  [[line(199.99995, 1)], 200, '公户'],
  [[line(0.1, 3)], 0.3, '私户'],
])('lines %# come to their total, and to a kind of account', (lines, total, kind) => {
  expect([totalOf(lines), accountKindOf(totalOf(lines))]).toEqual([total, kind])
})

test.each([
  [undefined, [line(5, 1)], '请选择问题类型'],
  [1, [line(5, 0), line(5)], '请选择理赔商品'],
  [1, [line(5, 1, 0)], '请选择理赔商品'],
  [2, [line(5, 0), line(5, 1)], undefined],
])('the first gap among the goods, case %#', (problemType, damageCommodities, gap) => {
  expect(complaintOf(goodsChecks({ problemType, damageCommodities }))).toBe(gap)
})

// Two photos of type 1 don't make up for a missing type 2, and one of type 4 doesn't count as type
// 3.
test.each<[Partial<ClaimDetail>, string | undefined]>([
  [{ claimStatementFiles: null, describe: null }, '请上传外箱图片'],
  [{ claimStatementFiles: photos(1, 1, 3) }, '请上传快递面单图片'],
  [{ claimStatementFiles: photos(2, 1, 4) }, '请上传产品破损图片'],
  [{ describe: null, isBankTransfer: true }, '请输入问题描述'],
  [{ isBankTransfer: null }, '未能确认订单的支付方式，请重试'],
  [{ isBankTransfer: true }, '请输入开户行名称'],
  [{ isBankTransfer: true, openBankName: '文三路支行', bankNum: '1' }, '请输入户名'],
  [{ isBankTransfer: true, openBankName: '文三路支行', accountName: '王志明' }, '请输入银行卡号'],
  [{}, undefined],
])('the first gap in the evidence, case %#', (given, gap) => {
  expect(complaintOf(meansChecks(draftOf(claim(given)).checkMeans))).toBe(gap)
})

test('photos go group by group, with a second address where that is wanted', () => {
  const draft = draftOf(claim({ claimStatementFiles: photos(3, 1, 2, 1) }))
  expect(bodyOf(draft, '', true).claimStatementFiles.map(({ url }) => url)).toEqual(['/1.jpg', '/3.jpg', '/2.jpg', '/0.jpg'])
  expect(bodyOf(draft, '', false).claimStatementFiles[0]).toEqual({ fileUrl: '/1.jpg', damageClaimStatementType: 1 })
})
