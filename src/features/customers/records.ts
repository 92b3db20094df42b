/** What a card needs to know of a customer. */
export interface CustomerSummary {
  customerName: string
  enable: boolean
  digestionManagerName?: string | null
  address?: string | null
}
