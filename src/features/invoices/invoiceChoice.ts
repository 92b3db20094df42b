import { InvoiceType } from './records'

/** How an order is to be invoiced. Both are absent until a unit is chosen. */
export interface InvoiceChoice {
  invoiceType?: InvoiceType
  invoiceCustomerId?: string
}

const LEAST_FOR_DEDICATED = 500

export const TOO_LITTLE_PAID = `商品实付金额小于${LEAST_FOR_DEDICATED}，请申请普通发票`

/** An amount that isn't known, or is 0, stands in nobody's way. */
export const isTooLittle = (type: InvoiceType, amount: number | null | undefined) =>
  type === InvoiceType.dedicated && !!amount && amount < LEAST_FOR_DEDICATED

/** Why an order of this amount can't be submitted with the choice, if it can't. */
export function invoiceRefusal({ invoiceType }: InvoiceChoice, amount: number | null | undefined): string | undefined {
  if (invoiceType === undefined) return '请选择发票类型'
  return isTooLittle(invoiceType, amount) ? TOO_LITTLE_PAID : undefined
}
