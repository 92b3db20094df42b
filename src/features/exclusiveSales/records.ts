/** A control group (专销组) that a store may join. */
export interface JoinableControlGroup {
  id: string
  name: string
  customerCount: number
  address?: string | null
}

/** The groups of one initial. This service writes the address with a capital. */
export interface GroupSection {
  firstLetter: string
  list: (Omit<JoinableControlGroup, 'address'> & { Address?: string | null })[] | null
}

/** All that travels of a group from screen to screen: no read gives one by its id. */
export interface GroupRef {
  id: string
  name: string
  createTime?: string
}

export interface ControlGroupRecord {
  id: string
  name: string
  customerCount: number
  imminentReleaseCount?: number | null
  Address?: string | null
  createTime?: string | null
  /** The department of the promotion manager who owns the group. */
  departmentFullName?: string | null
  salesmanName?: string | null
}

/** The lists of groups know it by its id, those of customers by its code. */
export interface District {
  areaName: string
  areaId?: string
  areaCode?: string
  towns?: readonly string[]
}

export interface PinyinCustomer {
  id: string
  customerName: string
  contact?: string | null
  phone?: string | null
  address?: string | null
  /** He is in a group already. */
  isJoinOther?: boolean | null
  isEnable?: boolean | null
  /** He holds the variety that was asked about. */
  isPicked?: boolean | null
}

export interface CustomerPinyinAnswer {
  customerList?: { pinYinTitle: string; customerInfoPinYinOutList?: PinyinCustomer[] | null }[] | null
  areaList?: District[] | null
}

export interface GroupMemberRecord {
  customerId: string
  customerName: string
  contact?: string | null
  phone?: string | null
  location?: string | null
  orderCount?: number | null
  orderAmount?: number | null
  lastOrderTime?: string | null
  controlCount?: number | null
  imminentReleaseCount?: number | null
  /** 1 while his removal waits for approval. */
  deleteStatus?: number | string | null
  /** He can't be taken into a joint unit. */
  isJoinOther?: boolean | null
}

/** Stores of one owner, which count as one holder (合并专销). Without an id: the members who are in no such unit. */
export interface JointControlUnit {
  jointControlId?: string | null
  commCount?: number | null
  member?: GroupMemberRecord[] | null
}

/** Paged by members: a unit may go on on the next page. */
export interface MemberPage {
  customerCount?: number | null
  groupCustomer?: JointControlUnit[] | null
}

type Nullable<T> = { [K in keyof T]?: T[K] | null }

/** Each list names a variety's fields in its own way, the oldest with capitals. `varietyOf` reads them all. */
export type GroupVarietyRow = Nullable<
  Record<'commodityId' | 'productId' | 'ProductId' | 'commodityName' | 'productName' | 'ProductName' | 'icon' | 'logo' | 'Logo', string> &
  Record<'specifications' | 'specification' | 'Specification' | 'expiryDate' | 'validity' | 'Validity', string> &
  Record<'price' | 'originalPrice' | 'PriceLimit', number> &
  Record<'isPutaway' | 'isValid' | 'isSoldOut' | 'isOutBusinessScope' | 'isCustomer' | 'IsCustomer' | 'isArea' | 'IsArea' | 'isAuditing', boolean> & {
    /** For a shared variety. `day` counts to the loss of the right, which comes `bufferPeriod` days after its release. */
    controlCustomers: Nullable<{ customerId: string; customerName: string; day: number; bufferPeriod: number }>[]
    /** For a member's variety. `day` counts to the release, and once that has passed (`type`), to the loss. */
    controlCustomerList: Nullable<{ controlCustomerName: string; day: number; type: boolean; expirationCountdown: number }>[]
    ControlCustomerList: Nullable<{ ControlCustomerId: string; ControlCustomerName: string; Day: number; Type: boolean }>[]
  }
>

/** How a variety stands in a group. The first three number the lists of the detail's sheet. */
export const VarietyControlState = { Open: 1, Shared: 2, Exclusive: 3, Conflict: 4 } as const

export interface ConflictVariety {
  controlGroupId: string
  controlGroupName?: string | null
  commodityId: string
  commodityName: string
  specifications?: string | null
  /** Those who claim it, with what each has bought of it within a year. */
  controlCustomers?: { customerId: string; customerName: string; procureQuantity?: number | null }[] | null
}

export type ConflictFilter = Record<'customerName' | 'commodityName' | 'controlGroupName', string>
export type ReassignInfo = Record<'customerId' | 'controlGroupId' | 'commodityId', string>

export interface ReleaseCustomerRow {
  customerId: string
  controlGroupId: string
  customerName: string
  address?: string | null
  lastOrderTime?: string | null
  count?: number | null
}

export type ReleaseVarietyRow = { commodityId: string } & Nullable<
  Record<'commodityName' | 'specifications' | 'customerName' | 'controlGroupName' | 'unit', string> &
  Record<'totalQuantity' | 'quantityYear' | 'totalCount' | 'remainDay', number> & {
    /** Against its name: the variety is being restocked. */
    isSufficient: boolean
  }
>
