/*
 * Builds the rows for lists of customers and narrows those lists by the usual filters. The longer
 * row extends the short one with salesmen, qualification and order history. All of it is worked
 * out on each call, so an order placed or closed shows in the next row without any update here.
 */
import dayjs from 'dayjs'
import { holdsWord, isAmong } from '../fields'
import type { Fields } from '../service'
import { liesIn } from '../stores/areas'
import { addressOf, qualificationTypeOf, salesmanOfCustomer, type Customer } from '../stores/customers'
import { departmentNameOf, salesmanById } from '../stores/salesmen'
import { lastOrderTimeOf } from './purchases'

/**
 * Counts calendar days, not spans of 24 hours: an order at 23:00 yesterday gives 1 at 01:00 today.
 */
export function idleDaysOf(customer: Customer) {
  const lastTime = lastOrderTimeOf(customer)
  // Cutting to ten characters needs times that begin with the date as YYYY-MM-DD. A customer
  // without any order gets 0, just like one who ordered today; in summaryOf the null
  // latelyOrderDate tells them apart.
  return lastTime ? dayjs().startOf('day').diff(lastTime.slice(0, 10), 'day') : 0
}

/** What every list of customers has. */
export const shortRow = (customer: Customer) =>
  ({ customerId: customer.id, customerName: customer.name, address: addressOf(customer), isEnable: customer.isEnable })

/** A row of the salesman's own list. */
export const summaryOf = (customer: Customer) => ({
  ...shortRow(customer),
  accountName: customer.accountName,
  contact: customer.contact,
  customerType: customer.type,
  firstOrderStatus: customer.firstOrderStatus,
  isFirstAuthStatus: customer.isFirstAuthStatus,
  qualificationType: qualificationTypeOf(customer),
  latelyOrderDate: lastOrderTimeOf(customer)?.slice(0, 10) ?? null,
  noOrderDays: idleDaysOf(customer),
  isBindDigestion: !!customer.digestionManagerId,
  digestionName: salesmanById(customer.digestionManagerId)?.name ?? null,
  medicalAssistantName: salesmanById(customer.medicalAssistantId)?.name ?? null,
  departmentName: departmentNameOf(salesmanOfCustomer(customer)),
  salesManName: salesmanOfCustomer(customer).name,
})

/** The filters that most lists share. */
export const narrowed = (customers: Customer[], { customerName, areaId, isEnable }: Fields) =>
  customers.filter(
    ({ name, area, ...customer }) => holdsWord(customerName, name) && (!areaId || liesIn(area.id, areaId)) && isAmong(isEnable, customer.isEnable),
  )
