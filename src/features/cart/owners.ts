import { cartEndpoints } from './endpoints'

/** A customer's goods, or the salesman's own materials. */
export type Owner = 'customer' | 'material'

interface OwnerFacts {
  /** Whether freight thresholds apply: the hint, and the least amount of an order. */
  hasFreight: boolean
  /** Whether its activities lead to where more of their goods can be added. */
  hasPromotionPages: boolean
  /** Whether the app must be new enough, and tells the server what it is. */
  namesVersion: boolean
  /** Whether the server may bar the owner from ordering. */
  canBeBarred: boolean
  /** Whether a deletion says `isAllDel`, and names no goods where all are meant. */
  clearsAtOnce: boolean
  /** Whether lines show the badge "…折" and the tags of medical policy. */
  hasDrugMarks: boolean
  /** Whether a confirmed line names the maker of other goods than drugs. */
  namesEveryMaker: boolean
  /** Goes with every request. */
  businessType?: 1
  settlement: typeof cartEndpoints.SETTLEMENT
}

/** There is one cart for both. This is all in which they differ. */
export const owners: Record<Owner, OwnerFacts> = {
  customer: {
    hasFreight: true,
    hasPromotionPages: true,
    namesVersion: true,
    canBeBarred: true,
    clearsAtOnce: true,
    hasDrugMarks: true,
    namesEveryMaker: false,
    settlement: cartEndpoints.SETTLEMENT,
  },
  material: {
    hasFreight: false,
    hasPromotionPages: false,
    namesVersion: false,
    canBeBarred: false,
    clearsAtOnce: false,
    hasDrugMarks: false,
    namesEveryMaker: true,
    businessType: 1,
    settlement: cartEndpoints.MATERIAL_SETTLEMENT,
  },
}
