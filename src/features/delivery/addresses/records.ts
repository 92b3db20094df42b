export interface AddressForm {
  receivingMan: string
  phone: string
  /** The id of a district, or of a city that has none; never its code. */
  areaId: string
  areaName: string
  address: string
  isDefault: boolean
}

/** Where the salesman himself receives things. An edit sends back whatever else the server has put in. */
export interface SalesmanAddress extends AddressForm {
  id: string
}
