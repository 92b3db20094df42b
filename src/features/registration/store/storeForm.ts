import { areaName, type Area, type AreaNames } from '@/core/values/areas'
import { BusinessNature } from '@/core/values/businessNature'
import { CustomerType } from '@/features/customers/records'

/** For each kind that trades drugs, the letter by which its licence numbers are known. */
export const drugKinds: Record<number, { letter: string; name: string }> = {
  [CustomerType.单体药店]: { letter: 'D', name: '药品单体药店' },
  [CustomerType.连锁药店]: { letter: 'C', name: '药品连锁药店' },
  [CustomerType.连锁总部]: { letter: 'B', name: '药品连锁总部' },
  [CustomerType.批发公司]: { letter: 'A', name: '药品批发' },
}
const clinicKinds: number[] = [CustomerType.诊所, CustomerType['卫生室/卫生站'], CustomerType.卫生院, CustomerType.民营医院, CustomerType.公立医院]

export const isDrugKind = (type: number) => type in drugKinds
export const isClinicKind = (type: number) => clinicKinds.includes(type)

export const DeviceCertificate = { none: 1, held: 2, merged: 3 } as const

/** A clinic chooses its own. */
const natureOfType: Record<number, number> = {
  [CustomerType['卫生室/卫生站']]: BusinessNature.nonProfit,
  [CustomerType.卫生院]: BusinessNature.nonProfit,
  [CustomerType.民营医院]: BusinessNature.profit,
  [CustomerType.公立医院]: BusinessNature.profit,
}

/** Something that a licence lets a store trade in. */
export interface Scope {
  valueId: string | number
  scopesName: string
}

/** What is entered for a new store, of whichever kind. What is absent has not been answered; no scopes are "以上都没有". */
export interface StoreFormInfo {
  customerType: number
  customerName: string
  customerAlias: string
  /** As registered. */
  address: string
  businessNature?: number
  businessLicenseNo: string
  businessLicenseUrls: string[]
  medicalEstablishmentNo: string
  medicalEstablishmentUrls: string[]
  pharmaceuticalTradingNo: string
  pharmaceuticalTradingUrls: string[]
  receivingArea?: Area
  /** Below the district. */
  receivingAddress: string
  isHasChineseMedicineDrink?: boolean
  isHasFood?: boolean
  foodScopes?: Scope[]
  foodBusinessLincenseNo: string
  customerSecondApparatusType?: number
  deviceScopes?: Scope[]
  secondApparatusNo: string
}

export const emptyStore = (customerType: number, receivingArea?: Area): StoreFormInfo => ({
  customerType,
  businessNature: natureOfType[customerType],
  receivingArea,
  customerName: '',
  customerAlias: '',
  address: '',
  businessLicenseNo: '',
  businessLicenseUrls: [],
  medicalEstablishmentNo: '',
  medicalEstablishmentUrls: [],
  pharmaceuticalTradingNo: '',
  pharmaceuticalTradingUrls: [],
  receivingAddress: '',
  foodBusinessLincenseNo: '',
  secondApparatusNo: '',
})

/** The area has a field of its own: the detail keeps only what lies below it. */
export const withoutArea = (detail: string, area?: AreaNames) =>
  [area?.city, area?.county, area?.province].reduce<string>((rest, name) => (name ? rest.split(name).join('') : rest), detail)

/** What a store adds to its form on the page around it. */
export interface StoreSetting {
  /** For a chain drugstore: 1 is self-run, 2 franchised. */
  franchiseNature: number | null
  position?: { address: string; longitude: number; latitude: number }
}

const idsOf = (scopes: Scope[] = []) => scopes.map(({ valueId }) => valueId)
const unlessEmpty = (urls: string[]) => (urls.length ? [...urls] : undefined)

/** The record of a store to be created, as the platform takes it. */
export function registrationOf(info: StoreFormInfo, { franchiseNature, position }: StoreSetting) {
  const isDrug = isDrugKind(info.customerType)
  const ofDrugKinds = <T>(value: T) => (isDrug ? value : undefined)
  return {
    customerName: info.customerName,
    customerAlias: ofDrugKinds(info.customerAlias),
    customerType: info.customerType,
    franchiseNature,
    areaId: info.receivingArea?.id ?? '',
    address: info.address,
    receivingAreaId: info.receivingArea?.id ?? '',
    receivingAreaName: info.receivingArea ? areaName(info.receivingArea) : '',
    receivingAddressName: info.receivingAddress,
    businessLicenseNo: info.businessLicenseNo,
    businessNature: info.businessNature ?? BusinessNature.profit,
    pharmaceuticalTradingNo: info.pharmaceuticalTradingNo,
    medicalEstablishmentNo: isDrug ? undefined : info.medicalEstablishmentNo,
    customerSecondApparatusType: ofDrugKinds(info.customerSecondApparatusType ?? ''),
    secondApparatusScopeList: ofDrugKinds(idsOf(info.deviceScopes)),
    secondApparatusNo: ofDrugKinds(info.secondApparatusNo),
    isHasChineseMedicineDrink: info.isHasChineseMedicineDrink,
    GPSAddress: position?.address ?? '',
    longitude: position?.longitude ?? 0,
    latitude: position?.latitude ?? 0,
    isHasFood: info.isHasFood,
    foodBusinessLincense: info.isHasFood ? idsOf(info.foodScopes) : '',
    foodBusinessLincenseNo: info.isHasFood ? info.foodBusinessLincenseNo : '',
    businessLicenseUrls: unlessEmpty(info.businessLicenseUrls),
    medicalEstablishmentUrls: unlessEmpty(info.medicalEstablishmentUrls),
    pharmaceuticalTradingUrls: unlessEmpty(info.pharmaceuticalTradingUrls),
  }
}
export type StoreRegistration = ReturnType<typeof registrationOf>
