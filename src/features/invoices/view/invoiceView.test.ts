/*
 * Tests what the invoice view derives from an application and its invoices: the rows, the link,
 * the way of delivery and the state of a request for a new invoice.
 */
import { expect, test } from 'vitest'
import { InvoiceApplyStatus, type IssuedInvoice } from '../records'
import { detailRows, isPosted, linkOf, reissueOf } from './invoiceView'

/**
 * Not plain and without a link, hence posted until a row changes either.
 */
const invoice: IssuedInvoice = { invoiceNo: '1', invoiceType: 2, status: 1 }

test('a granted application shows its first two rows alone', () => {
  expect(detailRows({ createTime: '今天' }, InvoiceApplyStatus.applied)).toEqual([['订单状态', '暂无信息'], ['下单时间', '今天']])
  expect(detailRows({})).toHaveLength(10)
})

test.each<[Partial<IssuedInvoice>, boolean, string?]>([
  [{}, true],
  [{ invoiceType: 1 }, false],
  [{ invoiceURL: 'page' }, false, 'page'],
  [{ invoiceURL: 'page', invoicePdfURL: 'pdf' }, false, 'pdf'],
])('an invoice with %j comes by post: %s, at the link %s', (given, posted, link) => {
  expect([isPosted({ ...invoice, ...given }), linkOf({ ...invoice, ...given })]).toEqual([posted, link])
})

// Status 2 counts as done only once an invoice exists; null means nothing was asked for, so asking
// is allowed.
test.each([
  [null, [invoice], false, true, undefined],
  [1, [invoice], false, false, '审核中'],
  [2, [], false, false, '已确认'],
  [2, [invoice], true, false, '已确认'],
  [3, [invoice], false, true, '已拒绝'],
])('a new invoice asked for with the status %s', (reopenInvoiceStatus, invoices, isDone, mayAsk, tag) => {
  const reissue = reissueOf({ reopenInvoiceStatus }, invoices)
  expect([reissue.isDone, reissue.mayAsk, reissue.tag?.text]).toEqual([isDone, mayAsk, tag])
})
