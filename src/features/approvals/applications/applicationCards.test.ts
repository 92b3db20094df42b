/*
 * Checks the wording of application cards in both apps, where a card leads, and which numbers a
 * kind of application is asked for with. Title, tag and lines are joined into one text per card,
 * so their order is tested along with the words.
 */
import { expect, it } from 'vitest'
import { applicationCardOf, applicationDetailOf } from './applicationCards'
import { numbersOf } from './applyKinds'

const row = {
  id: '7', currentPostName: '省区经理', salesManName: '李', salesManPostName: '片区经理', customerNames: '甲店', departmentFullName: '浙江', orderNo: 'DD1',
  orderId: '8', createTime: '9:00', remark: '不行',
}

// MDZY puts the current post before the state, while YWYTK leaves it out though the row has one.
// State 4 reads as failed but shows no reason. ZJHD is not in the table, so its title is empty and
// the text starts with a space.
it.each([
  ['MDZY', 1, '门店转移申请 省区经理审核中 推广经理：李 申请时间：9:00'],
  ['YWYTK', 1, '业务员申请退款申请 审核中 片区经理：李 申请时间：9:00'],
  ['MDZBJRZXZ', 3, '注册门店 审核失败 客户名称：甲店 推广经理：李 申请时间：9:00 驳回原因：不行'],
  ['JXSYH', 3, '经销商优惠申请 审核失败 业务员：李 | 浙江 门店名称：甲店 申请订单：DD1 提交时间：9:00 失败原因：不行'],
  ['LSBD', 2, '连锁门店绑定申请 审核通过 绑定门店：李 申请时间：9:00'],
  ['XHJB', 4, '消化经理解绑申请 审核失败 申请时间：9:00'],
  ['ZJHD', 2, ' 审核通过 申请时间：9:00'],
])('words the card of %s in state %i', (auditCode, auditStatus, text) => {
  const { title = '', tag, lines } = applicationCardOf({ ...row, auditCode, auditStatus }, 'framework')
  expect([title, tag, ...lines.map(({ label, value }) => label + String(value))].join(' ')).toBe(text)
})

it('tells the time of the last change in the main app', () => {
  expect(applicationCardOf({ ...row, auditCode: 'XHJB', auditStatus: 2, updateTime: '9:30' }, 'main').lines).toMatchObject([{ value: '9:30' }])
})

// The row also carries an `auditRecordId` of 9, to show that the id 7 is the one used.
it('opens a known kind by its own id for reading, and an unknown one not at all', () => {
  const detail = (auditCode: string) => applicationDetailOf({ ...row, ...{ auditRecordId: '9' }, auditCode, auditStatus: 1 })
  expect(detail('PJCDJKX')).toEqual({ screen: 'ExclusiveControlDetails', params: { id: '7', approvaled: true, isApplication: true } })
  expect(detail('KTZH')).toBeUndefined()
})

it('asks for the numbers of a kind', () => {
  expect(['KHZCSQ', 'GBZH', 'MDZY', 'JCDJKX', 'NEW', undefined].map(code => numbersOf(code))).toEqual([[4, 22], [2, 17], [3], [13], [], []])
})
