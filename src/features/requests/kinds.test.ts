/*
 * Fixes what each approval kind sends to the server and which screen a list row opens. The
 * expected method, path and body are written out by hand, so a slip in the table of kinds shows as
 * a difference here. Most checks go through one helper that builds a pass or a rejection for
 * request 7.
 */
import { expect, it } from 'vitest'
import { decisionOf, detailOf, needsDepartment, passOf, requestIdOf, type ApprovalKind, type Subject } from './kinds'

/**
 * Without an opinion it sends the kind's own pass; any text, even an empty one, makes it a
 * rejection.
 */
function sent(kind: ApprovalKind, opinion?: string, subject?: Subject) {
  const [{ method, path }, body] = decisionOf(kind, '7', opinion === undefined ? passOf(kind) : { isPass: false, remark: opinion }, subject)
  // The trip through JSON leaves what a request body can carry: a key whose value is undefined
  // disappears.
  return [`${method} ${String(path).replace('/usecase/person/', '').replace('processaudit/', '')}`, JSON.parse(JSON.stringify(body))]
}

const bare = { auditRecordId: '7', isPass: true }
const usual = { ...bare, remark: '' }

// `bare` marks the kinds whose pass has no `remark` key at all, `usual` those that send it empty.
it.each<[ApprovalKind, string, object]>([
  ['KHZC', 'post registration-customers-audit', { ...usual, moveToSalesManId: '', moveRemark: '' }],
  ['CGSQ', 'put purchaser-audit', { id: '7', remark: '', isPassed: true }],
  ['KTZH', 'post open-account-audit', usual],
  ['GBZH', 'post close-account-audit', bare],
  ['YHZLGBZH', 'post close-account-audit', bare],
  ['MDZY', 'post customer-transfer-audit', usual],
  ['PZKX', 'post control-commodity-audit', bare],
  ['XHJB', 'post bind-digestion-audit', usual],
  ['LSBD', 'post customer/chain', usual],
  ['SYBD', 'post commercial-binding-audit', usual],
  ['YHZLZZ', 'post medicalassistant/medical-assistant/become/audit', bare],
  ['YHZLBD', 'post medical-assistant-bind-audit', usual],
  ['YHZLJB', 'post medical-assistant-unbind-audit', usual],
  ['LFDTSP', 'post therapy-penetration/submit-audit', { ...bare, therapyPenetrationId: '9' }],
  ['TCKH', 'post overall-planning-customer-audit', usual],
  ['JXSYH', 'post dealers-offer-audit', usual],
])('passes and rejects %s by %s', (kind, path, pass) => {
  // Every kind is given this id, but only the therapy plan may send it back.
  const subject = { therapyPenetrationId: '9' }
  expect(sent(kind, undefined, subject)).toEqual([path, pass])
  // A rejection carries its remark even for the kinds that pass without one.
  expect(sent(kind, '资料不全', subject)).toEqual([path, { ...pass, [kind === 'CGSQ' ? 'isPassed' : 'isPass']: false, remark: '资料不全' }])
})

it('sends the salesman whom a registration names', () => {
  expect(sent('KHZC', undefined, { SaleManId: '3', changeMessage: '区域调整' })[1]).toMatchObject({ moveToSalesManId: '3', moveRemark: '区域调整' })
})

const named = { name: '咽炎片', specifications: '30片' }
const sales = { commodityId: 'a', lastMonthCustomerNum: 1, lastMonthSalesNum: 2, storeNum: 3, salesNum: 4 }
const store = (id: string, lastMonthBuyNum: number) => ({ id, name: '诊所', lastMonthBuyNum })
/**
 * All three lists are filled in every case, so the type alone decides which of them is sent.
 */
const lists: Subject = {
  applyList: [{ ...named, ...sales, storeList: [store('x', 1)] }],
  relieveList: [{ ...named, commodityId: 'a', storeList: [store('x', 5), store('y', 0)] }, { ...named, commodityId: 'b', storeList: [store('x', 2)] }],
  commodityInfo: { commodityList: [{ ...named, commodityId: 'c', storeList: [] }] },
}

// Type 1 sends the applied goods with their figures but without name or stores. Type 2 flattens
// goods and stores into pairs: two stores under a and one under b give three rows. Type 3 keeps
// only the id and the stores of its goods, and type 4 sends both lists empty.
it.each([
  [1, [sales], []],
  [2, [], [['a', 'x', 5], ['a', 'y', 0], ['b', 'x', 2]].map(([commodityId, customerId, lastMonthBuyNum]) => ({ commodityId, customerId, lastMonthBuyNum }))],
  [3, [{ commodityId: 'c', storeList: [] }], []],
  [4, [], []],
])('sends back the sales figures of a regional request of type %i', (auditType, goodsSalesCopyInDtos, relieveGoodsSalesCopyInDtos) => {
  expect(sent('DJKX', undefined, { ...lists, auditType })[1]).toEqual({ ...usual, goodsSalesCopyInDtos, relieveGoodsSalesCopyInDtos })
})

it('asks for a department at the first level of an account opening alone', () => {
  expect([needsDepartment('KTZH', 1), needsDepartment('YHZLKTZH', 1)]).toEqual([true, true])
  // The level is compared strictly, so the text "1" doesn't count as the first level.
  expect([needsDepartment('KTZH', 2), needsDepartment('KTZH', '1'), needsDepartment('YHZLZZ', 1)]).toEqual([false, false, false])
})

it('opens a request by the right id, and hands over no more of its row than the screen reads', () => {
  // Both ids are present and differ, so a wrong choice shows. `name` must never reach the params,
  // and the status is a text to prove that it is made a number.
  const row = { id: 'own', auditRecordId: 'audit', name: '李晓梅', orderId: 'order', auditStatus: '3', auditRemark: '太高' }
  const paramsOf = (...[kind, given = row]: [ApprovalKind, object?]) => detailOf(kind, given, {}).params
  expect(paramsOf('LSBD')).toEqual({ id: 'audit' })
  expect(paramsOf('CGSQ')).toEqual({ id: 'own' })
  expect(paramsOf('PZKX', { id: 'own' })).toEqual({ id: 'own' })
  expect(paramsOf('YHZLKTZH')).toEqual({ id: 'audit', currentBatch: 'YHZLKTZH' })
  expect(paramsOf('JXSYH')).toEqual({ id: 'audit', orderId: 'order', auditStatus: 3, auditRemark: '太高' })
})

it('knows a request by a text, as its screen announces it, also where the list has a number', () => {
  // A screen compares the announced id with its own by strict equality, so a number 17 would never
  // match the text "17" and the screen would miss the decision.
  expect(requestIdOf('LSBD', { auditRecordId: 17 })).toBe('17')
})
