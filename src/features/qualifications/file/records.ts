import type { BusinessNature } from '@/core/values/businessNature'

export enum CertificateKind {
  business = 1,
  drug,
  secondApparatus,
  institution,
  gsp,
  apparatus,
  food,
  annualReport,
  powerOfAttorney,
  qualityQuestionnaire,
  billing,
  seals,
}

/** The end of a validity that has none. */
export const LONG_TERM = '2999-12-31'

export interface CertificateEntry {
  name: string
  xtype: CertificateKind
  no: string
  /** The end of its validity: a day, which the server hands back with a time. */
  time: string
  imgList: string[]
}

export interface Purchaser {
  name: string
  personName: string
  idCode: string
  no: string
  time: string
  /** 1 and 2 are the sides of his identity card, 3 a delegate's power of attorney. One without a url is missing. */
  imgList: { type: number; url: string }[]
  isLegalPerson?: boolean | null
}

export type Flag =
  | 'isTwoInOne' | 'isLegalPerson' | 'hasGSP' | 'hasApparatus' | 'hasSecondApparatus' | 'hasBusinessLincense' | 'isHasFood'
  | 'hasMedicinalLincense' | 'isHasChineseMedicineDrink' | 'ishasOrganLincense' | 'isHasEnterpriseAnnualReport'
  | 'isHasPowerOfAttorney' | 'isHasQualitySystemQuestionnaire' | 'isHasBillingInformation' | 'isHasSealImpressionFiling'

/** Null where the choice has not been made. */
export type StateCenter = Record<Flag, boolean | null>

export interface BasicInformation {
  customerName?: string | null
  customerType?: number | null
  businessNature?: BusinessNature | null
  /** For a chain drugstore: 1 is self-run, 2 franchised. */
  franchiseNature?: number | null
  address?: string | null
  contactsName?: string | null
  /** The contact's phone. */
  accountName?: string | null
  area?: { id: string } | null
  areaId?: string | null
  receivingAreaName?: string | null
  receivingAddressName?: string | null
  erpReceiveAddress?: string | null
  /** Such a customer isn't asked of which kind his drug licence is. */
  isNewCustomerBySubmitAudit?: boolean | null
}

/** A licence that runs out ("Warning") or has run out. */
export interface StaleLicence {
  licenseName: string
  type: string
  staleDay?: number | null
}

type Sparse<T> = { [Key in keyof T]?: T[Key] | null }

/** The certificates as the server holds them. */
export interface StoredCertificates {
  zzInfos?: Sparse<CertificateEntry>[] | null
  personZzInfo?: Sparse<Purchaser> | null
  stateCenter?: Partial<Record<Flag | 'customerSecondApparatusType', unknown>> | null
  staleDateds?: StaleLicence[] | null
  firstOrderStatus?: number | null
  firstOrderStatusReason?: string | null
  /** The file has been passed before. */
  firstOrderAuthStatus?: boolean | null
}

/** A customer's first-business file while it is being completed. */
export interface CustomerFile {
  info: BasicInformation
  stateCenter: StateCenter
  personZzInfo: Purchaser
  zzInfos: Record<CertificateKind, CertificateEntry>
}
