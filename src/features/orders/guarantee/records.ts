export interface GuaranteedGoods {
  commodityName: string
  specifications: string
  manufacturer: string
  buyCount: number
  payablePrice?: number
  actualPrice?: number
  guaranteePrice?: number
}

/** The customer has paid less than is payable, and promises the rest to the salesman who guarantees it. */
export type Agreement = Partial<{
  year: number
  month: number
  day: number
  divisionName: string
  orderNo: string
  payableAmount: number
  actualAmount: number
  amountGuaranteed: number
  salesmanName: string
  customerName: string
  guaranteeOrderCommoditys: GuaranteedGoods[] | null
}>
