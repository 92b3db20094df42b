/*
 * Checks the way from stored titles to the request for a new invoice: what the form begins with,
 * when it may be sent and what goes out.
 */
import { expect, test } from 'vitest'
import { InvoiceType, type BusinessInformation } from '../records'
import { maySend, reissueForm, reissueRequest } from './reissue'

const customer = { customerName: '康宁诊所', customerType: 1, businessNature: 1, address: '文三路 18号', accountName: '13900000001' }
const ids = { OrderId: 'o', CustomerId: 'c' }

// The plain title wins over the fields at the top, unless `Id` and `OrderInvoiceType` mark the
// record as a title itself: then 丙 wins over 甲. With nothing stored, the customer's own data fill
// the form.
test.each([
  ['nothing stored', {}, { type: 1, companyName: '康宁诊所', address: '文三路 18号', phone: '13900000001', taxpayerNo: '' }],
  [
    'two titles', { companyName: '店', plainInvoice: { companyName: '甲', taxpayerNo: 'A1' }, dedicatedInvoice: { companyName: '乙' } },
    { type: 1, companyName: '甲', taxpayerNo: 'A1' },
  ],
  ['a flat record', { Id: '7', OrderInvoiceType: 2, companyName: '丙', plainInvoice: { companyName: '甲' } }, { type: 2, companyName: '丙' }],
])('the form begins with %s', (_, stored, form) => expect(reissueForm(customer, stored)).toMatchObject(form))

test('a VAT title waits for its taxpayer form, not for its number', () => {
  const form = { ...reissueForm(customer, {}), type: InvoiceType.dedicated, bankOfDeposit: '工商银行', bankAccount: '1' }
  expect([maySend(form), maySend({ ...form, taxpayerFormURL: 'a' }), maySend({ ...form, type: InvoiceType.plain })]).toEqual([false, true, true])
})

test.each<[BusinessInformation, string, string?]>([
  [{}, 'A123456', 'A123456'],
  [{}, '0000000'],
  [{ businessNature: 2 }, ''],
  [{ businessNature: 2, customerType: 2 }, 'x', ''],
])('of %j the number %j is sent as %j', (facts, taxpayerNo, sent) => {
  const request = reissueRequest({ ...reissueForm(customer, {}), taxpayerNo }, { ...customer, ...facts }, ids)
  // A row without a third value expects no request at all, which is different from an empty number
  // being sent. The address loses its inner space on the way.
  expect(request && [request.IdentificationNo, request.Address]).toEqual(sent === undefined ? undefined : [sent, '文三路18号'])
})
