/*
 * Checks the query that a filter and a search text lead to, as it looks once empty parameters are
 * pruned and the rest is encoded. Comparing the whole text also shows that nothing unexpected is
 * sent.
 */
import { expect, it } from 'vitest'
import { encodeQuery, pruneEmptyParams } from '@/core/requests/bodies'
import { noFilter, type CustomerFilter } from '../filter/filter'
import { queryOf } from './query'

/**
 * Decoded again so that the expected Chinese words stay readable.
 */
const sent = (...given: Parameters<typeof queryOf>) => decodeURIComponent(encodeQuery(pruneEmptyParams(queryOf(...given))))

// An untouched filter must send nothing, while a false flag must survive the pruning.
it.each<[Partial<CustomerFilter>, string]>([
  [{}, ''],
  [{ IsValid: '禁用', isBindDigestion: '已绑定', isBindMedicalAssistant: '未绑定' }, 'IsValid=false&isBindDigestion=true&isBindMedicalAssistant=false'],
  [{ states: ['已认证', '未提交', '认证中', '认证失败'] }, 'firstOrderStatus=2&firstOrderStatus=4&firstOrderStatus=1&firstOrderStatus=3'],
  [{ tags: ['资质预警', '正常', '正式客户', '临时客户'] }, 'customerLableType=3&customerLableType=1&customerQueType=2&customerQueType=1'],
  [{ tags: ['资质过期'], customerTypes: [1, 256] }, 'customerType=1&customerType=256&customerLableType=2'],
  [{ InactivationDays: '90天+', noOrderDaysBegin: '90', salesManName: '李' }, 'noOrderDaysBegin=90&salesmanName=李'],
])('the filter %j asks for "%s"', (choices, query) => {
  expect(sent({ ...noFilter, ...choices }, 'customerName', '', '')).toBe(query)
})

it('searches in the chosen field alone', () => {
  // The name in the filter is not sent, and the search text loses its outer spaces.
  expect(sent({ ...noFilter, customerName: '康宁' }, 'contact', ' 王 ', '63')).toBe('contact=王&areaId=63')
})
