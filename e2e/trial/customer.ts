/**
 * A customer's record, with text in all of its fields.
 */
export interface Customer {
  id: string
  name: string
  kind: string
  contact: string
  phone: string
}
