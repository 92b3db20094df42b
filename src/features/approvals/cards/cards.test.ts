/*
 * These tests fix what the approval cards promise: the request and question behind the pass
 * button, the kinds that get the button, the reply code that marks a stale list, and the exact
 * wording of a card. One sample row feeds the request cases, and the tables give one case per
 * line. Wording is compared as a single joined string, so a changed label, order or separator
 * shows up.
 */
import { expect, it } from 'vitest'
import { textOf } from '@/core/values/segments'
import type { ApprovalKind } from '@/features/requests/kinds'
import type { ApprovalRecord } from '../records'
import { cardOf, isOutOfDate, mayPassAtOnce, passFromCard } from './cards'

/**
 * The row's own id and its audit id differ, so each expected body shows which of the two was sent.
 */
const row: ApprovalRecord = { id: 'own', auditRecordId: 'audit', auditStatus: 1, therapyPenetrationId: 'plan', currentLevel: 2 }
const usual = { auditRecordId: 'audit', isPass: true, remark: '' }

// A missing third column means that the kind passes without a question.
it.each<[ApprovalKind, object, string?]>([
  ['KHZC', { ...usual, moveToSalesManId: '', moveRemark: '' }],
  ['CGSQ', { id: 'own', isPassed: true, remark: '' }],
  ['PZKX', { ...usual, auditRecordId: 'own' }],
  ['GBZH', usual],
  ['YHZLZZ', usual],
  ['KTZH', usual],
  ['LFDTSP', { ...usual, therapyPenetrationId: 'plan' }],
  ['JXSYH', { auditRecordId: 'audit', isPass: true }],
  ['XHBD', usual, '您确定要审批通过吗？'],
  ['XHJB', usual, '您确定要审批通过吗？'],
])('passes %s from its card', (kind, body, question) => {
  const way = passFromCard(kind, row)
  // The comparison with 'department' narrows the union; if that string came back, the left side
  // would be false and the case would fail. The strict match also refuses extra keys whose value
  // is undefined.
  expect(way !== 'department' && [way.request[1], way.question?.message]).toStrictEqual([body, question])
})

it('leaves the first pass of an account opening to the choice of a department', () => {
  expect((['KTZH', 'YHZLKTZH', 'MDZY'] as const).map(kind => passFromCard(kind, { ...row, currentLevel: 1 }) === 'department')).toEqual([true, true, false])
})

// The status counts as pending as a number or as text, while a registration without a count of
// similar customers gets no button.
it.each<[ApprovalKind, ApprovalRecord, boolean]>([
  ['MDZY', { auditStatus: 1 }, true],
  ['YHZLBD', { auditStatus: '1' }, true],
  ['MDZY', { auditStatus: 2 }, false],
  ['DJKX', { auditStatus: 1 }, false],
  ['KHZC', { auditStatus: 1, similarCustomerCount: 0 }, true],
  ['KHZC', { auditStatus: 1, similarCustomerCount: 2 }, false],
  ['KHZC', { auditStatus: 1 }, false],
])('offers the button on %s %j: %s', (kind, given, offered) => expect(mayPassAtOnce(kind, given)).toBe(offered))

it('takes code 10002 for news of the list in variety exclusive sales alone', () => {
  expect([isOutOfDate('PZKX', 10_002), isOutOfDate('PZKX', 10_001), isOutOfDate('MDZY', 10_002)]).toEqual([true, false, false])
})

const applicant = { applyUserName: '王', applyDepartmentName: '一片区', applyPostName: '经理' }

// A code that has no title of its own leaves an empty one, hence the leading space in the ZJHD
// case.
it.each<[ApprovalKind, ApprovalRecord, string]>([
  [
    'PZKX', { code: 'CXZD', salesmanName: '李', fullName: '一片区', commodityName: '咽炎片', specifications: '30片' },
    '品种专销/商品重新指定申请 推广经理:李 | 一片区 申请品种:咽炎片(30片) 生产厂家: 申请时间:',
  ],
  ['PZKX', { code: 'TCCY', salesmanName: '李', groupName: '甲组', ctmName: '乙店' }, '品种专销/踢出群成员申请 推广经理:李 所在群名:甲组 踢出成员:乙店 申请时间:'],
  ['PZKX', { code: 'ZJHD', salesmanName: '李' }, ' 推广经理:李 申请时间:'],
  ['LSBD', { ...applicant, createByRole: 1 }, '连锁门店绑定审批 申 请 人:王 （客户） 申请门店: 绑定门店: 申请时间:'],
  ['CGSQ', { customerName: '乙店' }, '采购授权申请 门店信息:乙店() 授权平台: 提交时间:'],
  ['SYBD', applicant, '商业绑定审批 申 请 人:王 | 一片区（经理 ） 商业公司: 绑定门店: 申请时间:'],
  ['TCKH', { createByName: '李', createByDepartmentName: '一片区', createByPostName: '经理', auditRemark: '不行' }, '统筹客户审批 申请人:李 | 一片区(经理) 申请客户: 申请时间: 失败原因:不行'],
  ['YHZLKTZH', { name: '夏' }, '医护助理开通账号审批 医护助理:夏 联系电话: 提交时间:'],
])('words the card of %s %j', (kind, given, text) => {
  const { title = '', lines } = cardOf(kind, given)
  expect([title, ...lines.map(({ label, value = '' }) => label + (typeof value === 'number' ? value : textOf(value)))].join(' ')).toBe(text)
})
