import type { OfVarieties } from '../endpoints'
import type { Rights } from '../records'

/** In the wizard, with its varieties and perhaps a district to start from; or for more customers of one variety. */
export type CustomerStepParams = { isAdd?: boolean; commodityIds?: string[]; commodityId?: string; areaId?: string }

/** `queryType` names the road: 0 the wizard, 1 more customers for a variety, 2 more varieties for a customer. */
export type DistrictStepParams = Rights & { isAdd?: boolean; queryType: 0 | 1 | 2; areaId?: string }

const listOf = (id?: string) => (id ? [id] : [])

const varietiesOf = ({ isAdd, commodityIds = [], commodityId }: CustomerStepParams) => (isAdd ? commodityIds : listOf(commodityId))

/** The server tells the wizard from an addition by the key alone. */
export const varietyQueryOf = (step: CustomerStepParams): OfVarieties => (step.isAdd ? { commodityIds: varietiesOf(step) } : { commodityId: varietiesOf(step) })

export const afterCustomers = (step: CustomerStepParams, customerIds: string[]): DistrictStepParams =>
  ({ isAdd: !!step.isAdd, commodityIds: varietiesOf(step), customerIds, queryType: step.isAdd ? 0 : 1, ...(step.areaId && { areaId: step.areaId }) })

export const afterVarieties = (customerId: string | undefined, commodityIds: string[]): DistrictStepParams =>
  ({ isAdd: false, commodityIds, customerIds: listOf(customerId), queryType: 2 })
