export const RegionalControlApplyType = { Apply: 1, Release: 2 } as const
export type RegionalControlApplyType = (typeof RegionalControlApplyType)[keyof typeof RegionalControlApplyType]

/** 2 for a provincial manager, 1 for anybody else. */
export type SearchPostType = 1 | 2

export interface VarietyFacts {
  commodityName: string
  specification?: string | null
  /** The address of its picture. */
  url?: string | null
}

export interface CustomerFacts {
  customerName: string
  address?: string | null
}

/** With the number of customers who hold it. */
export type HeldVariety = VarietyFacts & { total?: number | null; areaFullName?: string | null }
/** With the number of varieties that he holds. */
export type Holder = CustomerFacts & { total?: number | null }

/** `checked` means locked, not ticked: such a row can't be chosen. */
interface Lockable {
  checked?: boolean | null
}

export interface SelectableVariety extends VarietyFacts, Lockable {
  commodityId: string
}

export interface SelectableCustomer extends CustomerFacts, Lockable {
  customerId: string
  contacts?: string | null
  phone?: string | null
  isEnable?: boolean | null
}

export interface RegionalArea {
  areaId: string
  areaFullName: string
}

/** Here `areaFullName` is the district's own name alone. */
export interface AreaCapsule extends RegionalArea {
  /** It starts chosen. */
  isSelected?: boolean | null
}

export interface AreaCapsuleGroup {
  province: string
  city: string
  list?: AreaCapsule[] | null
}

/** A district in which rights are held. */
export interface RegionalAreaInfo {
  areaId: string
  province?: string | null
  city?: string | null
  county?: string | null
}

export interface RegionalAreaCustomer extends CustomerFacts, Lockable {
  customerId: string
  orderNumber?: number | null
  /** What he has bought so far, in yuan. */
  total?: number | null
  orderTime?: string | null
  isMyCustomer?: boolean | null
}

export type InDistricts = { areaInfos?: RegionalAreaInfo[] | null }

/** Each of these customers with each of these varieties. */
export interface Rights {
  customerIds: string[]
  commodityIds: string[]
}

export interface RegionalControlSubmission extends Rights {
  areas: RegionalArea[] | [RegionalAreaInfo]
  remark: string
  type: RegionalControlApplyType
  searchPostType: SearchPostType
}

export interface OlderRelease extends Rights {
  remark: string
  controlId?: string
  type: typeof RegionalControlApplyType.Release
}
