/*
 * Keeps one mailing setting per customer and lists, shows, sets and deletes these settings. The
 * list, detail and delete handlers start from mailingsOf, which narrows the shared mailings to the
 * customers of the signed-in salesman. rowOf then joins a setting with its customer and works out
 * the destination. A setting without an address of its own stands for the customer's own address,
 * which is read afresh for each answer.
 */
import { holdsWord, isYes } from '../fields'
import { fail, need, ok, paged, type Routes } from '../service'
import { areaById } from '../stores/areas'
import { areaNameOf, customersOf, needCustomer } from '../stores/customers'
import { mailingId, mailings, type StandingMailing } from '../stores/documents'
import type { Salesman } from '../stores/salesmen'

/**
 * Indexed by dataType, so the order matters: 2 gives 首营资料, 0 an empty text, and a number past the
 * end leaves dataTypeStr undefined.
 */
const dataTypeNames = ['', '全部资料', '首营资料', '订单销售合同']

function mailingsOf(user: Salesman) {
  // A mailing names no salesman, so whose it is follows from its customer. The objects that come
  // back are the stored ones, which the delete handler relies on.
  const his = new Set(customersOf(user).map(({ id }) => id))
  return mailings.current.filter(({ customerId }) => his.has(customerId))
}

function rowOf({ id, customerId, dataType, address }: StandingMailing) {
  const customer = needCustomer(customerId)
  const own = { receiver: customer.contact, receiverPhone: customer.phone, addressAreaName: areaNameOf(customer), addressDetailed: customer.street }
  // A saved address replaces the customer's own as a whole, and its area id is joined by the full
  // name. Nothing is copied from the customer when a mailing is set, so without a saved address a
  // later change to his record shows here.
  const destination = address ? { ...address, addressAreaName: areaById(address.addressAreaId)?.fullName } : own
  return { id, customerId, customerName: customer.name, dataType, dataTypeStr: dataTypeNames[dataType], ...destination }
}

/** The customers who are mailed the papers of each order. */
export const routes: Routes = {
  'GET /query/person/customer/query-can-apply-paper-temp-first-auth-customer': ({ query, user }) => {
    const found = customersOf(user!).filter(({ name, isEnable }) => isEnable && holdsWord(query.customerName, name))
    const rows = found.map(customer => ({
      customerId: customer.id,
      customerName: customer.name,
      areaName: areaNameOf(customer),
      receivingAreaName: areaNameOf(customer),
      receivingAddress: customer.street,
      receivingMan: customer.contact,
      receivingPhone: customer.phone,
    }))
    return paged(rows, query)
  },

  'GET /query/aftersale/paper-first-auth-manage/infos': ({ query, user }) => paged(mailingsOf(user!).map(rowOf), query),
  'GET /query/aftersale/paper-first-auth-manage/detail': ({ query, user }) => {
    // Searching among his own mailings gives another salesman's id the same answer as an unknown
    // one.
    const mailing = mailingsOf(user!).find(({ id }) => id === need(query, 'id').id)
    if (!mailing) return fail('邮寄设置不存在')
    const customer = needCustomer(mailing.customerId)
    // Sent even when the mailing has its own address, under other names than those of rowOf, so
    // that both can be told apart.
    const own = { defaultAreaName: areaNameOf(customer), defaultAddress: customer.street, defaultReceivingMan: customer.contact, defaultPhone: customer.phone }
    return ok({ ...rowOf(mailing), ...own, receivingAddressType: mailing.address ? 1 : 0 })
  },

  /** A customer has one: a second takes its place. */
  'POST /usecase/aftersale/paper-first-auth-manage/set': ({ body }) => {
    const given = need(body, 'customerId', 'receivingAddressType', 'dataType')
    const { id: customerId } = needCustomer(given.customerId)
    // Any type but the text '1' leaves the address undefined, which rowOf reads as the customer's
    // own.
    const address = given.receivingAddressType === '1' ? need(body, 'receiver', 'receiverPhone', 'addressAreaId', 'addressDetailed') : undefined
    if (address && !areaById(address.addressAreaId)) return fail('地区不存在')
    const others = mailings.current.filter(mailing => mailing.customerId !== customerId)
    mailings.current = [{ id: mailingId(customerId), customerId, dataType: Number(given.dataType), address }, ...others]
    return ok()
  },
  'POST /usecase/aftersale/paper-first-auth-manage/del-customer': ({ body, user }) => {
    const isAll = isYes(need(body, 'isAll').isAll)
    const { ids = [] } = body as { ids?: string[] }
    // isAll outweighs the ids. Ids that are not among his own mailings drop out silently, and the
    // call fails only if nothing is left.
    const gone = mailingsOf(user!).filter(({ id }) => isAll || ids.includes(id))
    if (!gone.length) return fail('请选择要删除的客户')
    // Compares the objects themselves, which works because mailingsOf filters without copying.
    mailings.current = mailings.current.filter(mailing => !gone.includes(mailing))
    return ok()
  },
}
