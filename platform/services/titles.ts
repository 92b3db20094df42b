/*
 * Tells which units can be invoiced for a customer, and shows and changes the titles on his
 * invoices. Most handlers find the customer through askedFor and then read his titles, which come
 * as a plain and a dedicated one, each with its own audit and changes. Changing one kind goes
 * through titleFor and changeTitle and leaves the other out of it.
 */
import { isYes } from '../fields'
import { need, ok, paged, type Call, type Fields, type Routes } from '../service'
import { areaNameOf, chainOf, customerById, needCustomer, type Customer } from '../stores/customers'
import { ordersOf } from '../stores/orders'
import { changeTitle, InvoiceType, titleFor, titleIn, titlesOf } from '../stores/titles'

const askedFor = ({ query }: Call) => needCustomer(need(query, 'customerId').customerId)

/** A branch is invoiced itself, or its head office is. */
function invoicingUnits(call: Call) {
  const customer = askedFor(call)
  // Not found for a customer without a head office, who is then the single unit offered.
  const headOffice = customerById(customer.headOfficeId)
  // The first invoiced order that ordersOf gives for this customer; its invoiceCustomerId marks
  // the unit invoiced then. Without such an order no unit is marked.
  const last = ordersOf(call.user!).find(order => order.customerId === customer.id && order.invoiceType)
  // isDefault compares the objects, so the customer asked for is preselected and not his head
  // office. isMain holds for the first of a chain, and is false for a unit whose chain is empty.
  const unitOf = (unit: Customer) => ({
    customerId: unit.id,
    customerName: unit.name,
    isMain: chainOf(unit)[0] === unit,
    isDefault: unit === customer,
    isSelect: unit.isFirstAuthStatus,
    isLastInvoice: unit.id === last?.invoiceCustomerId,
    orderInvoiceType: last && InvoiceType.plain,
    businessNature: unit.businessNature,
    receivingMan: unit.contact,
    phone: unit.phone,
    areaName: areaNameOf(unit),
    address: unit.street,
    taxpayerNo: titlesOf(unit).plain.title.taxpayerNo,
  })
  return ok((headOffice ? [customer, headOffice] : [customer]).map(unitOf))
}

export const routes: Routes = {
  'GET /query/person/customer/get-issuing-offices-saleman': invoicingUnits,
  'GET /query/person/customer/get-customer-is-multrel-type-by-customerid': call => {
    const customer = askedFor(call)
    // Empty for a customer outside any chain, which makes both answers false.
    const chain = chainOf(customer)
    return ok({ isMultPartMain: chain[0] === customer, isMultRel: chain.length > 0 })
  },
  'GET /query/person/customer/get-customer-service': ({ query }) =>
    ok(query.customerId ? { phoneNumber: '0571-88000012' } : { customerService: { phoneNumber: '0571-88000000' } }),

  'GET /query/aftersale/orderinvoice/search-coustomer-orderinvoiceinfo': call => {
    const customer = askedFor(call)
    const { plain, dedicated } = titlesOf(customer)
    return ok({ id: customer.id, customerId: customer.id, companyName: plain.title.companyName, plainInvoice: plain.title, dedicatedInvoice: dedicated.title })
  },
  'GET /query/aftersale/orderinvoice/coustomer-invoice-audit': call => {
    const { plain, dedicated } = titlesOf(askedFor(call))
    return ok({ plainInvoiceAudit: plain.audit, dedicatedInvoiceAudit: dedicated.audit })
  },
  'GET /query/aftersale/orderinvoice/search-coustomer-invoice-record': call =>
    paged(titleFor(askedFor(call), need(call.query, 'invoiceType').invoiceType).changes, call.query),
  'POST /usecase/aftersale/orderinvoice/set-coustomer-orderinvoiceinfo': ({ body, user }) => {
    const { customerId, invoiceType, isUpdate } = need(body, 'customerId', 'companyName', 'invoiceType', 'isUpdate')
    const kept = titleFor(needCustomer(customerId), invoiceType)
    // The checks above run either way, but without a yes in isUpdate the call succeeds and changes
    // nothing. invoiceType picks both the title that is kept and the way titleIn reads the body.
    if (isYes(isUpdate)) changeTitle(kept, titleIn(body as Fields, invoiceType), user!.name)
    return ok()
  },
}
