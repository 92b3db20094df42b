/*
 * Checks the two translations from a screen's filter to what the services receive: the query for a
 * page and the body for a batch. Each case states only what differs from a common base.
 */
import { expect, it } from 'vitest'
import { pruneEmptyParams } from '@/core/requests/bodies'
import type { ApprovalKind } from '@/features/requests/kinds'
import { noFilter, type ApprovalFilter } from '../records'
import { batchBodyOf, pageQueryOf } from './lists'

// The filter's 7 gives way to 16 where the kind forces a number, and stays where it does not.
it.each<[ApprovalKind, Partial<ApprovalFilter>, number, object]>([
  ['XHJB', {}, 2, {}],
  ['YHZLKTZH', { ProcessAuditType: 7 }, 1, { ProcessAuditType: 16 }],
  ['PZKX', { ProcessAuditType: 7 }, 1, { ProcessAuditType: 7 }],
  ['LFDTSP', {}, 1, {}],
  ['LFDTSP', {}, 2, { previousLastAuditRecordId: 'last' }],
  ['KHZC', { saleManName: '李', beginTime: 'a', endTime: 'b' }, 1, { keyWords: '李', salesManName: '李', applyUserName: '李', startDate: 'a', endDate: 'b' }],
])('asks for %s under %j, page %i', (code, filter, pageIndex, more) => {
  // A last row is passed in each case, so the cases show that the kind and page decide whether its
  // id is sent.
  const query = pageQueryOf(code, { ...noFilter, ...filter, queryType: 1 }, { pageIndex, pageSize: 5 }, { auditRecordId: 'last' })
  expect(pruneEmptyParams(query)).toEqual({ queryType: 1, code, pageIndex, pageSize: 5, ...more })
})

it('sends the filter of a batch at the top where three kinds share a path, and else as its query', () => {
  const bodyOf = (kind: ApprovalKind) => batchBodyOf(kind, [{ id: 'own', auditRecordId: '1' }], true, { ...noFilter, saleManName: '李' })
  const common = { auditRecordIds: ['1'], remark: '', isPass: true, moveRemark: '', moveToSalesManId: '', isAll: true }
  const filter = { salesManName: '李', startDate: '', endDate: '' }
  expect(bodyOf('YHZLJB')).toEqual({ ...common, ...filter, processAuditType: 'YHZLJB', enumProcessAuditType: 20 })
  // This kind also has a forced number, but its path is not the shared one, so the number stays
  // out.
  expect(bodyOf('YHZLGBZH')).toEqual({ ...common, query: { ...filter, processAuditType: 'YHZLGBZH' } })
  expect(bodyOf('CGSQ')).toEqual({ ...common, query: { ...filter, processAuditType: 'CGSQ' } })
})
