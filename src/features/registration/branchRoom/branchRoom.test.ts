/*
 * Pins two rules: the order in which a branch room's checks complain, and which papers type each
 * audit state leads to.
 */
import { expect, it } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import { branchRoomChecks, emptyBranchRoom, papersTypeOf, type BranchRoomInfo } from './branchRoom'

it('asks for what is missing in its order, and counts no empty place as a picture', () => {
  const room = emptyBranchRoom()
  // The changes pile up, because Object.assign writes into the one room, so each step mends what
  // the step before complained of. An identity card with one side filled still fails; the last
  // change leaves no complaint.
  const mends: Partial<BranchRoomInfo>[] = [
    { customerName: ' ' }, { customerName: '二室' }, { area: { id: '1', province: '', city: '', county: '' } }, { address: '18号', licence: ['', ''] },
    { licence: ['', '', 'c'], idCard: ['', 'b'] }, { idCard: ['a', 'b'] }, { attorney: ['', 'b'] },
  ]
  expect(mends.map(mend => complaintOf(branchRoomChecks(Object.assign(room, mend))))).toEqual([
    '请填写机构名称', '请选择收货地址信息', '请填写收货地址详细信息', '请上传医疗机构执业许可证', '请上传身份证正反面', '请上传委托书', undefined,
  ])
})

// Only papers submitted without a first pass give 20; a missing state falls back to 21.
it.each([
  [{ isFirstAuthStatus: true, isSubmitAudit: true }, 21],
  [{ isFirstAuthStatus: false, isSubmitAudit: true }, 20],
  [{ isFirstAuthStatus: false, isSubmitAudit: false }, 21],
  [undefined, 21],
])('papers that stand at %j open as type %i', (state, type) => {
  expect(papersTypeOf(state)).toBe(type)
})
