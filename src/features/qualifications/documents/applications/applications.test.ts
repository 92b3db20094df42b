/*
 * Checks the rules behind the list and the detail of applications: the actions a status offers,
 * the lines about payment and refund, and how the filter's choices become a query. The filter
 * tests call the choosing functions one after another on the same object, since what a choice does
 * depends on the ones before it.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { FirstCampApplyType, type ApplicationDetail, type ApplicationStatus } from '../records'
import { chooseStatus, chooseType, faultOf, noFilter, queryOf, type ApplicationFilter } from './filter'
import { actionsOf, paymentLines, refundLines } from './status'

const { paper, electronic } = FirstCampApplyType

// The last row has a status that would let paper be paid for, yet an electronic application offers
// only its download.
it.each<[FirstCampApplyType, ApplicationStatus, string[]]>([
  [paper, '待支付', ['取消申请', '去支付']],
  [paper, '待处理', ['取消申请']],
  [paper, '处理中', ['首营物流']],
  [paper, '已关闭', []],
  [electronic, '待支付', ['资料下载']],
])('an application of type %i that is %s offers %j', (applyType, showStatusStr, actions) => {
  expect(actionsOf({ applyType, showStatusStr })).toEqual(actions)
})

// Payment and refund are judged apart. With pay status 3, handle status 1 shows a payment and no
// refund; handle status 3, a closed application, adds a refund without lines, still on its way. A
// paid amount of 0 rules out both.
it.each<[Partial<ApplicationDetail>, boolean, string[] | undefined]>([
  [{ payStatus: 1, handleStatus: 3 }, false, undefined],
  [{ payStatus: 3, handleStatus: 1 }, true, undefined],
  [{ payStatus: 3, handleStatus: 3 }, true, []],
  [{ payStatus: 3, handleStatus: 3, paidAmount: 0 }, false, undefined],
  [{ payStatus: 5, refundInfo: { refundStatus: 5, refundAmount: 27, refundAccountTypeStr: '微信' } }, true, ['¥27.00', '微信', '--', '--']],
])('%j shows a payment: %s, and the refund %j', (given, isPaid, refund) => {
  // `given` is spread last, so a row can override the paid amount of 27.
  const detail = { applyType: paper, paidAmount: 27, payInfo: { amount: 27 }, ...given } as ApplicationDetail
  expect([!!paymentLines(detail), refundLines(detail)?.map(([, value]) => value)]).toEqual([isPaid, refund])
})

describe('the filter', () => {
  // Gives the real clock back, or the fixed day below would reach later tests.
  afterEach(() => void vi.useRealTimers())

  it('holds on to paper while a status is chosen, and drops the status for electronic', () => {
    // A copy, because the choosing functions write into the filter they are given.
    const filter = { ...noFilter }
    chooseStatus(filter, '待处理')
    // Clearing the type has no effect here: the chosen status keeps it at paper, which is the 0 in
    // the query.
    chooseType(filter, undefined)
    expect(queryOf(filter)).toEqual({ startTime: '', endTime: '', applyType: 0, handleStatus: 0 })
    chooseStatus(filter, '待支付')
    expect(queryOf(filter)).toEqual({ startTime: '', endTime: '', applyType: 0, payStatus: 1 })
    chooseType(filter, electronic)
    expect(queryOf(filter)).toEqual({ startTime: '', endTime: '', applyType: 1 })
  })

  it('asks for this month up to today', () => {
    // Months count from 0, so this is 5 March. The range chosen below runs to the 31st, but the
    // query must stop at the 5th.
    vi.useFakeTimers({ now: new Date(2026, 2, 5, 12) })
    expect(queryOf({ timeTag: '本月', startTime: '2026-03-01', endTime: '2026-03-31' }))
      .toMatchObject({ startTime: '2026-03-01 00:00:00', endTime: '2026-03-05 23:59:59' })
  })

  it.each<[Partial<ApplicationFilter>, string | undefined]>([
    [{ startTime: '2026-03-05' }, '请选择开始时间和结束时间'],
    [{ startTime: '2026-03-05', endTime: '2026-03-04' }, '开始日期不能大于结束日期'],
    [{ startTime: '2026-03-05', endTime: '2026-03-05' }, undefined],
  ])('answers the days %j with %s', (days, fault) => {
    expect(faultOf({ ...noFilter, timeTag: '自定义时间', ...days })).toBe(fault)
  })
})
