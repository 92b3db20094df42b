/*
 * Tests the rules for invoice titles as plain functions, with no component mounted. Most tables
 * start from one stored customer, whose titles formWith turns into a fresh form, changed by what
 * each row gives and types. The form then goes through locking, marking, the checks before sending
 * and the building of what is sent. The last tables cover the invoiced customer, the order's
 * invoice type and the distance between names.
 */
import { describe, expect, test } from 'vitest'
import { BusinessNature } from '@/core/values/businessNature'
import { invoiceRefusal } from '../invoiceChoice'
import { InvoiceTitleAuditStatus as Audit, InvoiceType, type InvoiceTitle, type StoredTitles } from '../records'
import { invoiceValidators } from './invoiceValidators'
import { titleDifference } from './titleDifference'
import { chosenTitle, draftOf, isComplete, isLocked, isWrong, offeredTypes, rejectReason, titleFields, type TitleForm } from './titleForm'
import { firstRefusal, invoiceApplication, invoiceCustomerOf, savedTitle, titleUses } from './titleUses'

const { plain, dedicated } = InvoiceType
const { profit, nonProfit } = BusinessNature

/**
 * Valid for a plain invoice as it stands: the number is 18 wide, within 7 to 20.
 */
const title = { companyName: '康宁诊所', taxpayerNo: '91510107MA61R8X23K', address: '人民路1号' }
const bankData = { phone: '028-85550000', bankOfDeposit: '成都银行', bankAccount: '6222000011112222' }
/**
 * The null phone and the gap in 'a,,b' are deliberate input: they become '' and 'a,b' on the way
 * through the draft.
 */
const stored: StoredTitles = { plainInvoice: { ...title, phone: null }, dedicatedInvoice: { ...title, ...bankData, taxpayerFormURL: 'a,,b' } }

/**
 * Each call builds a new draft, so typing never reaches `stored`. What is typed lands in the title
 * that `given.type` chooses, which is why it is assigned after the form is put together. An
 * explicit `nature: undefined` replaces the default.
 */
function formWith(given: Partial<TitleForm> = {}, typed: Partial<InvoiceTitle> = {}): TitleForm {
  const form = { type: plain, draft: draftOf(stored), stored, nature: profit, disabledEditInvoice: false, ...given }
  Object.assign(chosenTitle(form), typed)
  return form
}

// Characters outside "0" to "x" count 2. Fifty wide ones make 100, the limit for a name; 49 and
// two brackets make 98 + 4 = 102. Nineteen "x" and a "y" make 21, one over the limit of 20, and
// two spaces bring the 18 of a good number to 22.
test.each([
  ['validateName', '药'.repeat(50), true],
  ['validateName', `${'药'.repeat(49)}()`, false],
  ['validateTaxpayerNo', 'A12345', false],
  ['validateTaxpayerNo', 'A123456', true],
  ['validateTaxpayerNo', 'x'.repeat(20), true],
  ['validateTaxpayerNo', `${'x'.repeat(19)}y`, false],
  ['validateTaxpayerNo', '91510107 MA61R8 X23K', false],
  ['validateTel', '028-8555_0000', true],
  ['validateTel', '1'.repeat(15), false],
  ['telFormatter', '(028) 8555-0000', '0288555-0000'],
  ['telFormatter', '+86 139 1234 5678', '13912345678'],
  ['formatterBank', '6222 0000-1', '622200001'],
] as const)('%s of %s is %s', (rule, text, outcome) => expect(invoiceValidators[rule](text)).toBe(outcome))

describe('the form', () => {
  // Each type has another status, so the chosen type alone decides which audit counts.
  const audits = { plainInvoiceAudit: { auditStatus: Audit.rejected, reason: '税号有误' }, dedicatedInvoiceAudit: { auditStatus: Audit.pending } }

  // In the last row the title is rejected too, but its reason is withheld because the user can't
  // change another store's title.
  test.each<[string, Partial<TitleForm>, boolean, string?]>([
    ['without audits', {}, false],
    ['a rejected title', { audits }, false, '税号有误'],
    ['a title under review', { audits, type: dedicated }, true],
    ["another store's title", { audits, disabledEditInvoice: true }, true],
  ])('%s: lock and reason', (_, given, locked, reason) => {
    expect([isLocked(formWith(given)), rejectReason(formWith(given))]).toEqual([locked, reason])
  })

  test('only a customer known to be for profit is offered the VAT invoice', () => {
    expect([profit, nonProfit, undefined].map(nature => offeredTypes(formWith({ nature })))).toEqual([[plain, dedicated], [plain], [plain]])
  })

  // The boolean is for isComplete, the list for isWrong, and the two are independent. With the
  // nature unknown, an empty number is marked, as only a non-profit is exempt, yet not required,
  // as only a profit customer must have one. A missing tax form blocks the button without marking
  // a field.
  test.each<[string, Partial<TitleForm>, Partial<InvoiceTitle>, boolean, string[]]>([
    ['a plain title needs no bank', {}, {}, true, []],
    ['no name', {}, { companyName: '' }, false, ['companyName']],
    ['for profit without a number', {}, { taxpayerNo: '' }, false, ['taxpayerNo']],
    ['non-profit with any number', { nature: nonProfit }, { taxpayerNo: '1' }, true, []],
    ['nature unknown', { nature: undefined }, { taxpayerNo: '' }, true, ['taxpayerNo']],
    ['a wrong phone stops nobody', {}, { phone: '转101' }, true, ['phone']],
    ['a whole VAT title', { type: dedicated }, {}, true, []],
    ['a VAT title without address', { type: dedicated }, { address: '' }, false, ['address']],
    ['a VAT title without its form', { type: dedicated, draft: { ...draftOf(stored), conUploader: [] } }, {}, false, []],
  ])('%s: button and marks', (_, given, typed, complete, marked) => {
    const form = formWith(given, typed)
    expect([isComplete(form), titleFields.filter(field => isWrong(form, field)).map(({ field }) => field)]).toEqual([complete, marked])
  })
})

const TOO_LITTLE = '商品实付金额小于500，请申请普通发票'
/**
 * 102 wide, so too long for a name (100) as well as for a bank (70).
 */
const long = '长'.repeat(51)

// Rows with two faults pin the order of the checks: at 300 yuan with a long name, saving complains
// of the amount first and applying of the name. The limit of 500 itself passes, and so does an
// amount of 0. An empty number with an unknown nature stops only the application.
test.each<[Partial<TitleForm>, Partial<InvoiceTitle>, string?, string?]>([
  [{ type: dedicated, amount: 500 }, {}],
  [{ type: dedicated, amount: 0 }, {}],
  [{ type: plain, amount: 499.99 }, {}],
  [{ type: dedicated, amount: 499.99 }, {}, TOO_LITTLE, TOO_LITTLE],
  [{ type: dedicated, amount: 300 }, { companyName: long }, TOO_LITTLE, '请填写正确的发票抬头'],
  [{}, { taxpayerNo: '123456', bankOfDeposit: long }, '请填写正确纳税人识别号', '请填写正确的开户银行'],
  [{}, { taxpayerNo: '1'.repeat(21) }, '请填写正确纳税人识别号', '请填写规范的纳税人识别号'],
  [{ nature: undefined }, { taxpayerNo: '' }, undefined, '请填写纳税人识别号'],
  [{ nature: nonProfit }, { taxpayerNo: '1' }],
])('%j with %j: saving says %s, applying %s', (given, typed, saving, applying) => {
  const form = formWith(given, typed)
  expect([firstRefusal(titleUses.save, form), firstRefusal(titleUses.apply, form)]).toEqual([saving, applying])
})

test('an application sends every field, a saved title only the filled ones', () => {
  // No update, because the stored titles pass through draftOf before they are compared, so the
  // tidied 'a,b' is not taken for a change.
  const sent = { ...title, taxpayerFormURL: 'a,b', customerId: 'c', invoiceType: 1, isUpdate: false }
  const empty = { phone: '', bankOfDeposit: '', bankAccount: '', collectTaxFor: '' }
  expect(savedTitle(formWith(), 'c')).toEqual(sent)
  expect(invoiceApplication(formWith(), 'o', 'c')).toEqual({ ...sent, ...empty, orderId: 'o', makeInvoiceType: 2 })
})

test('a change to the other title is an update when saving, not when applying; without stored titles all is one', () => {
  const form = formWith()
  form.draft.conUploader.pop()
  // The copy is shallow: every variant shares the draft from which the picture was removed.
  const applied = (given: Partial<TitleForm>) => invoiceApplication({ ...form, ...given }, 'o', 'c').isUpdate
  expect([savedTitle(form, 'c').isUpdate, applied({}), applied({ type: dedicated }), applied({ stored: undefined })]).toEqual([true, false, true, true])
})

// The first id that isn't empty wins, and null falls through to the next.
test.each([
  [{ invoiceCustomerId: 'head' }, 'head'],
  [{ orderInvoiceCustomerId: 'head' }, 'head'],
  [{ invoiceCustomerId: null }, 'own'],
])('an order with %j is invoiced to %s', (ids, customer) => expect(invoiceCustomerOf({ id: '1', customerId: 'own', ...ids })).toBe(customer))

// No choice at all is refused, while the deliberate choice of no invoice is accepted.
test.each([
  [undefined, 800, '请选择发票类型'],
  [InvoiceType.none, 800, undefined],
  [dedicated, 499.99, TOO_LITTLE],
])('an order with the type %s and %s yuan: %s', (invoiceType, amount, refusal) => expect(invoiceRefusal({ invoiceType }, amount)).toBe(refusal))

// The name has ten characters. Two that differ give 200, not above 20 × 10, so the limit itself is
// still small; three give 300, which is large at 20 but small at 30.
test.each([
  ['成都市康宁中西医诊所', 20, undefined],
  ['成都市安宁中西医门所', 20, 'small'],
  ['成都市安和中西医门所', 20, 'large'],
  ['成都市安和中西医门所', 30, 'small'],
  ['', 30, 'large'],
])('the title %s with a limit of %i per cent differs: %s', (typed, limit, difference) => {
  expect(titleDifference('成都市康宁中西医诊所', typed, limit)).toBe(difference)
})
