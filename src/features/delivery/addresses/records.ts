export interface AddressForm {
  receivingMan: string
  phone: string
  /** The id of a district, or of a city that has none; never its code. */
  areaId: string
  areaName: string
  address: string
  isDefault: boolean
}

/** The salesman's own address. An edit also sends back all other fields that the server has put in. */
export interface SalesmanAddress extends AddressForm {
  id: string
}
