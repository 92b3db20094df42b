export interface FoundStore {
  id: string
  customerName: string
  /** Its account. */
  phone?: string | null
  contact?: string | null
  certificateNo?: string | null
  /** Set where the name is just the one searched for. */
  machingType?: unknown
  isCanbeAuthorized: boolean
}

type Text = string | null

/** A store that the platform knows, in whichever division. */
export interface RegisteredStore {
  customerName: string
  customerType?: number | null
  franchiseNature?: number | null
  customerAlias?: Text
  businessNature?: number | null
  businessLicenseNo?: Text
  medicalEstablishmentNo?: Text
  pharmaceuticalTradingNo?: Text
  customerSecondApparatusType?: number | null
  secondApparatusScopeList?: string[] | null
  secondApparatusNo?: Text
  address?: Text
  areaFullName?: Text
  receivingAddress?: Text
  isHasFood?: boolean | null
  foodBusinessLincense?: string[] | null
  foodBusinessLincenseNo?: Text
  isHasChineseMedicineDrink?: boolean | null
  isCanbeAuthorized: boolean
  /** May carry markup. */
  notCanbeAuthorizedMsg?: Text
  /** To whom it is authorised. */
  saleman?: { departmentName: string; name: string } | null
  /** It is authorised to this division already, and it is open there. */
  isAuthorization?: boolean
  isEnable?: boolean
  divisionName?: Text
}
