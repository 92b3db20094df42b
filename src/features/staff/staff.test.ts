/*
 * Tries the rules of the staff screens on tables of cases: the actions offered on a salesman, the
 * refusals to close his account, the numbers a regularisation takes, and the queries made from
 * filters. The last test follows server answers into the lists of colleagues. Nothing is mounted
 * here: the functions are called directly, and where a request is needed a fake host gives one
 * fixed answer.
 */
import { expect, it } from 'vitest'
import { succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { EmployeePost, type PostName } from '@/core/session/roles'
import { noFilter as noCustomerFilter, type CustomerFilter } from '@/features/customers/filter/filter'
import { brokenRule } from '@/kit/form/checks'
import { closingRefusal, HAS_CUSTOMERS, salesmanActions } from './detail/actions'
import { formRules } from './detail/regularisation'
import { bodyOf } from './older/customers'
import type { RegularisationInfo, SalesmanDetails, SalesmanRow } from './records'
import { noFilter, queryOf, type SalesmanFilter } from './salesmen/filter'
import { forRegistration, forTransfer } from './transfer/colleagues'

const bound = { customerName: '康宁诊所' }

// The columns are the post, what differs from a working and enabled salesman, who looks, the
// assistant's regularisation info, and the labels expected. The labels are joined with spaces, so
// their order counts too, and an empty text means that nothing is offered. `undefined` as info
// differs from `{}`: without info an assistant has only the closing left, with an empty one he can
// be bound.
it.each<[PostName, Partial<SalesmanRow>, PostName, RegularisationInfo | undefined, string]>([
  ['推广经理', {}, '片区经理', {}, '客户转移 关闭账号申请'],
  ['推广经理', { isLeader: true }, '省区经理', {}, '客户转移'],
  ['推广经理', { employeeStatus: '已关闭' }, '省区经理', {}, '客户转移 关闭账号申请'],
  ['推广经理', { employeeStatus: '已关闭', isEnable: false }, '省区经理', {}, ''],
  ['消化经理', {}, '省区经理', {}, '新增绑定 解除绑定 关闭账号申请'],
  ['消化经理', {}, '大区经理', {}, '关闭账号申请'],
  ['消化经理', { employeeStatus: '关闭中' }, '省区经理', {}, '关闭账号申请'],
  ['医护助理', {}, '省区经理', {}, '新增绑定 关闭账号申请 医护转正申请'],
  ['医护助理', {}, '省区经理', { ...bound, isBecomeSuccess: true }, '解除绑定 关闭账号申请'],
  ['医护助理', { isEnable: false }, '省区经理', bound, '关闭账号申请 医护转正申请'],
  ['医护助理', {}, '省区经理', undefined, '关闭账号申请'],
  ['医护助理', {}, '片区经理', bound, '关闭账号申请'],
])('a %s %j, seen by a %s, with %j: %s', (post, state, viewer, assistant, labels) => {
  // `state` is spread last so that a row can override the working and enabled defaults.
  const salesman = { postId: EmployeePost[post], employeeStatus: '使用中' as const, isEnable: true, ...state }
  expect(salesmanActions(salesman, viewer, assistant).map(({ label }) => label).join(' ')).toBe(labels)
})

// Customers are looked at before the status: with 2 shops and "关闭中" the refusal is still about
// customers. A missing count refuses as well, so only an explicit 0 lets the status decide.
it.each<[SalesmanDetails, string | undefined]>([
  [{ currentShopCount: 2, employeeStatus: '关闭中' }, HAS_CUSTOMERS],
  [{ employeeStatus: '使用中' }, HAS_CUSTOMERS],
  [{ currentShopCount: 0, employeeStatus: '已关闭' }, '该人员已账号关闭，不能再次提交'],
  [{ currentShopCount: 0, employeeStatus: '关闭中' }, '该人员已处于账号关闭审核中，不能重复提交'],
  [{ currentShopCount: 0, employeeStatus: '使用中' }, undefined],
])('closing the account of %j: %s', (salesman, refusal) => {
  expect(closingRefusal(salesman)).toBe(refusal)
})

it.each([
  ['visitCount', ['0', '007', '9'.repeat(20)], ['', '9'.repeat(21), '-1', '1.5', ' 1']],
  ['score', ['0', '0.5', '12.25', '100'], ['', '012', '1.234', '-1', '1.']],
] as const)('a regularisation takes as its %s %j, but not %j', (field, good, bad) => {
  // Filtering good and bad texts together and expecting exactly the good ones tests both sides at
  // once. For `visitCount` 20 digits pass and 21 do not.
  expect([...good, ...bad].filter(text => !brokenRule(text, formRules[field]))).toEqual(good)
})

// Marks of c and a come out as "a,c", since the order is that of the options. Marking every option
// gives an empty text, the same as marking none.
it.each<[Partial<SalesmanFilter>, object]>([
  [{ postIds: ['c', 'a'], employeeStatuss: ['3', '1'], accountStatus: ['0'] }, { postIds: 'a,c', employeeStatuss: '1,3', accountStatus: '0' }],
  [{ postIds: ['a', 'b', 'c'], employeeStatuss: ['1', '2', '3'], accountStatus: ['0', '1'] }, { postIds: '', employeeStatuss: '', accountStatus: '' }],
])('the marks %j ask for %j', (marks, query) => {
  expect(queryOf({ ...noFilter, ...marks }, [...'abc'].map(value => ({ value, text: value })))).toEqual(query)
})

// Both customer kinds together cancel out to an empty text, while one alone becomes a boolean.
// `toMatchObject` leaves the body's other fields unchecked.
it.each<[Partial<CustomerFilter>, object]>([
  [{ tags: ['正式客户', '临时客户'] }, { IsTempCustomer: '', QualificationsStates: [], IsEnable: '' }],
  [{ tags: ['资质预警', '正常', '正式客户'], IsEnable: '禁用' }, { IsTempCustomer: false, QualificationsStates: ['1', '3'], IsEnable: false }],
  [{ tags: ['临时客户'], states: ['已认证', '认证失败'] }, { IsTempCustomer: true, AuthenticationState: '2,3' }],
])('the older list asks for %j as %j', (filter, body) => {
  expect(bodyOf({ ...noCustomerFilter, ...filter })).toMatchObject(body)
})

it('the 店小二 accounts are cards in a transfer, and the first group in a registration', async () => {
  const transfer = forTransfer(fakeHost(() => succeeded([{ initial: 'DXE', salesmanSelectList: [{ id: '1' }] }, { initial: 'L', salesmanSelectList: [] }])))
  expect((await transfer('')).data).toEqual({ cards: [{ id: '1' }], groups: [{ initial: 'L', rows: [] }] })

  const registration = (bartenders: object[]) =>
    forRegistration(fakeHost(() => succeeded({ bartenders, customer: [{ pinYinFirst: 'L', salesManDetails: [] }] })), '84')('')
  // `toMatchObject` compares the length of arrays, so the next expectation also proves that no "#"
  // group is left when there are no bartenders.
  expect((await registration([{ salesManId: '1' }])).data).toMatchObject({ groups: [{ initial: '#', rows: [{ id: '1' }] }, { initial: 'L' }] })
  expect((await registration([])).data).toMatchObject({ groups: [{ initial: 'L' }] })
})
