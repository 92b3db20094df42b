import { byInitial } from '../initials'
import { areaNameOf, type Customer } from '../stores/customers'

const rowOf = (one: Customer) => ({ customerId: one.id, customerName: one.name, contact: one.contact, phone: one.phone, areaName: areaNameOf(one) })

/** Customers as a picker gets them: under their initials. */
export const initialGroups = (customers: Customer[]) =>
  byInitial(customers).map(([pinYinTitle, rows]) => ({ pinYinTitle, myCustomerInfoPinYinOutList: rows.map(rowOf) }))
