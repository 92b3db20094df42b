/** A customer enters it to order under the salesman's guarantee: once, and within ten minutes. */
export interface GuaranteeCode {
  id: string
  guaranteeCode: string
  createTime?: string | null
  /** When it was used, by whom, and for which order. */
  insuranceTime?: string | null
  customerName?: string | null
  orderNo?: string | null
  status?: number
  isTimeExpired?: boolean
}

const INVALID = 2
export const isDead = ({ status, isTimeExpired }: GuaranteeCode) => status === INVALID || !!isTimeExpired

export interface GuaranteedOrder {
  guaranteeId: string
  customerName: string
  /** The salesman has collected the money. */
  hasPaid: boolean
  orderStatusTxt?: string
  orderCommoditys?: { commodityLogo?: string | null }[] | null
  orderNo: string
  paidAmount: number | null
  createTime: string
}

/** Amounts of money, whatever their names say. */
export interface CollectionFigures {
  waitCount?: number | null
  alreadyCount?: number | null
  totalCount?: number | null
}
