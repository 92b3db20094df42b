/*
 * Checks the timeline rows by flattening each into one line of text, so that an expectation reads
 * like the screen. Empty parts are left out of that line, which is why a row without a name or a
 * time is simply shorter. The current server's steps, the refund's two made-up steps and the older
 * gateway's steps all pass through the same reader.
 */
import { expect, it } from 'vitest'
import { EmployeePost } from '@/core/session/roles'
import { textOf } from '@/core/values/segments'
import { employeeStepRows, twoStepRows } from '../older/olderSteps'
import type { Refund } from '../records'
import { chainStepRow, purchaseStepRow, refundStepRows, stepRow, type StepRow } from './steps'

/** A row as it reads; a grey avatar stands in brackets. */
const read = ({ avatar, isWaiting, mark, title, person, opinion, time }: StepRow) =>
  [isWaiting ? `(${avatar})` : avatar, mark, title, textOf(person), opinion && textOf(opinion), time].filter(Boolean).join(' / ')

const step = { postName: '省区经理', auditName: '陈立新', level: 1, remark: '不行', auditTime: '9:00' }

// Status 1 waits, 2 has passed and 3 has failed. A waiting step hides its time even though one is
// given. The applicant's own step, level 0, gets no result behind his name, yet a failed one keeps
// its mark and opinion. A purchase step that waits is not grey, and its remark stands behind the
// name instead of in an opinion.
it.each([
  [stepRow({ ...step, auditStatus: 1 }), '(立新) / 省区经理 审批 / 陈立新'],
  [stepRow({ ...step, auditStatus: 2 }), '立新 / passed / 省区经理 审批 / 陈立新 (审批通过) / 9:00'],
  [stepRow({ ...step, auditStatus: 3 }), '立新 / failed / 省区经理 审批 / 陈立新 (审批失败) / 审批意见：不行 / 9:00'],
  [stepRow({ ...step, auditStatus: 0, level: 0, auditName: '丁' }), '丁 / passed / 省区经理 发起申请 / 丁 / 9:00'],
  [stepRow({ ...step, auditStatus: 3, level: 0, auditName: undefined }), 'failed / 省区经理 发起申请 / 审批意见：不行 / 9:00'],
  [chainStepRow({ name: '陈立新', auditPostName: '省区经理', level: 2, auditStatus: 3, auditRemark: '不行' }), '立新 / failed / 省区经理 审批 / 陈立新 (审批失败) / 审批意见：不行'],
  [purchaseStepRow({ processName: '初审', operatorName: '陈立新', status: 1 }), '立新 / 初审 / 陈立新'],
  [purchaseStepRow({ processName: '初审', operatorName: '陈立新', status: 3, remark: '不行', processTime: '9:00' }), '立新 / failed / 初审 / 陈立新(不行) / 9:00'],
])('draws step %#', (row, text) => expect(read(row)).toBe(text))

it('makes two steps of a refund', () => {
  // The cast lets the record hold only the fields that the two rows read.
  const refund = { salesmanName: '李晓梅', postName: '推广经理', createTime: '8:00', auditStatus: 1 } as Refund
  // With no approver named yet, the empty avatar still shows as "()" because it waits, and the
  // post falls back to 财务岗.
  expect(refundStepRows(refund).map(read)).toEqual(['晓梅 / passed / 推广经理 发起申请 / 李晓梅 / 8:00', '() / 财务岗 审批'])
  const rejected = { ...refund, auditStatus: 3, auditName: '赵卫东', auditBy: EmployeePost.大区经理, auditRemark: '余额不足', auditTime: '9:00' }
  expect(read(refundStepRows(rejected)[1]!)).toBe('卫东 / failed / 大区经理 审批 / 赵卫东 (审批失败) / 审批意见：余额不足 / 9:00')
})

it.each<[[time: string | null, state: number | null][], string[]]>([
  [
    [['8:00', 1], ['9:00', 0], [null, null]],
    ['吴敏 / passed / 运营部人事部 / 吴敏（审核通过） / 8:00', '吴敏 / failed / 运营部人事部 / 吴敏（审批失败） / (不行) / 9:00', '(吴敏) / 运营部人事部 / 吴敏（等待流转）'],
  ],
  [[[null, 1], ['9:00', 1]], ['吴敏 / passed / 运营部人事部 / 吴敏（审核通过）', '(吴敏) / passed / 运营部人事部 / 吴敏（审核通过） / 9:00']],
  [[[null, 0], ['9:00', 1]], ['(吴敏) / 运营部人事部 / 吴敏（等待流转）', '吴敏 / passed / 运营部人事部 / 吴敏（审核通过） / 9:00']],
])('draws the steps of the older gateway: %j', (steps, rows) => {
  // The department stands twice in the level name to show that only its first occurrence is
  // replaced. The opinion is given to every step, though only a failed one shows it. State 0
  // counts as a failure once there is a time; without one the step still waits.
  const given = steps.map(([CreateTime, DealState]) => ({ LevelName: '人事部人事部', UserName: '吴敏', CreateTime, DealState, DealOpinion: '不行' }))
  expect(employeeStepRows(given).map(read)).toEqual(rows)
})

it('names the user himself where the older gateway sends no steps', () => {
  expect(twoStepRows('李晓梅', '8:00', { hasFailed: false }).map(read)).toEqual(['晓梅 / passed / 发起申请 / 李晓梅 / 8:00', '我 / 审批人 / 我(审批中)'])
  expect(read(twoStepRows('李晓梅', '8:00', { time: '9:00', hasFailed: true, opinion: '不行' })[1]!)).toBe('我 / failed / 审批人 / 我(不行) / 9:00')
})
