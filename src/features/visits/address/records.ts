/** Where the picker opens: on a point, else on what `search` finds in `city`, else where the phone is. Empty is absent. */
export interface AddressParams {
  lon?: number | string | null
  lat?: number | string | null
  city?: string | null
  search?: string | null
}

/** A chosen place: the picker's `add_info`. */
export interface AddressInfo {
  name: string
  address: string
  province: string
  city: string
  county: string
  lat: number
  lon: number
}
