/** Whether a medical institution works for profit: its papers and its invoices both depend on it. */
export enum BusinessNature {
  profit = 1,
  nonProfit,
}

export const businessNatureNames: Record<BusinessNature, string> = { 1: '营利性', 2: '非营利性' }
