export const CollectType = { collection: 1, expert: 2 } as const
export type CollectType = (typeof CollectType)[keyof typeof CollectType]

export const CollectShape = { online: 1, offline: 2 } as const

export interface Store {
  customerId: string
  customerName: string
}

/** A service as it was reported. */
export interface ServiceRecord extends Store {
  /** The doctor who sat in. */
  medicalizeName?: string
  collectTime: string
  collectShape: number | ''
  remark: string
  imgUrl: string
}

export interface ServiceFormData extends ServiceRecord {
  /** The uploader's one picture; it is sent as `imgUrl` too. */
  imgUrls: { url: string }[]
}

export interface ServiceRow {
  id: string
  customerName: string
  provinceName?: string | null
  createTime?: string | null
}
