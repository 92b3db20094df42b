type Texts<Field extends string> = Partial<Record<Field, string | null>>

/** A captcha that was solved lets several queries through. */
export interface CaptchaPass {
  captchaId: string
  captchaCode: string
}

export type TracedSale = Texts<'orderTime' | 'orderCode' | 'customerName' | 'customerType' | 'salesmanName'>

/** What is known of one box: the drug, who made it, and where it went. */
export type TraceResult = Texts<
  | 'productLogoUrl' | 'productName' | 'productType' | 'packingSpecs' | 'preparationType' | 'approvalNumber' | 'approvalNumberDate' | 'approvalNumberDateString'
  | 'manufacturer' | 'holderName' | 'manufactureDateName' | 'manufactureValidityDateName' | 'batchNo' | 'companyName'
> & {
  code: string
  /** Its shelf life, in months. */
  validityDate?: number | string | null
  orders?: TracedSale[] | null
}
