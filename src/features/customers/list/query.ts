/*
 * Translates the list's filter, search text and area into the request for customers. Fields that
 * narrow nothing stay in the result as empty values, which are pruned later.
 */
import type { CustomerQuery } from '../endpoints'
import { flagOf, stateCodes, type CustomerFilter } from '../filter/filter'
import type { SearchField } from '../records'

/**
 * The tags are split over this table and the next, and a tag that one lacks is dropped there: 资质预警
 * with 正式客户 gives ['3'] here and [2] below.
 */
const qualificationCodes: Record<string, string> = { 资质预警: '3', 资质过期: '2', 正常: '1' }
const kindCodes: Record<string, number> = { 正式客户: 2, 临时客户: 1 }

/** What the server is asked for. The name in the filter counts through the search text alone. */
export const queryOf = (filter: CustomerFilter, field: SearchField, text: string, areaId: string): CustomerQuery => ({
  noOrderDaysEnd: filter.noOrderDaysEnd,
  noOrderDaysBegin: filter.noOrderDaysBegin,
  customerType: filter.customerTypes,
  IsValid: flagOf(filter.IsValid),
  [field]: text.trim(),
  isBindDigestion: flagOf(filter.isBindDigestion),
  isBindMedicalAssistant: flagOf(filter.isBindMedicalAssistant),
  salesmanName: filter.salesManName,
  firstOrderStatus: stateCodes(filter),
  customerLableType: filter.tags.flatMap(tag => qualificationCodes[tag] ?? []),
  areaId,
  customerQueType: filter.tags.flatMap(tag => kindCodes[tag] ?? []),
})
