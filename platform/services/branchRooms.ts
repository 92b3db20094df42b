/*
 * Lets a salesman open a further room under a main store's medical licence. The screen first
 * searches for main stores, then reads one in detail and checks the new name, and at last posts
 * the room. Posting does not add a customer: it stores papers under a new id and files a request
 * that carries the future customer.
 */
import { textsOf } from '../fields'
import { fail, need, ok, paged, type Fields, type Routes } from '../service'
import { accountOf } from '../stores/accounts'
import { areaById } from '../stores/areas'
import { addressOf, customersOf, needCustomer, typeNameOf, type Customer } from '../stores/customers'
import { newStoreId, papersOf, registeredPapers, takenStores } from '../stores/registrations'
import { fileRequest } from '../stores/requests'

/**
 * An empty registered address counts as missing too, because of the || operator.
 */
const registeredAddressOf = (store: Customer) => papersOf(store).address || addressOf(store)
const isTaken = (name: unknown) => takenStores().some(store => store.name === name)

/** Further rooms under the medical licence of a main store. */
export const routes: Routes = {
  'GET /query/person/customer-mult-part/infos': ({ query, user }) => {
    const { queryParams } = need(query, 'queryParams')
    // A main store needs a licence number and must not itself be a room of another store. The
    // search text may occur in its name or in that number.
    const found = customersOf(user!).filter(customer => {
      const no = papersOf(customer).medicalEstablishmentNo
      return no && !customer.mainStoreId && [customer.name, no].some(text => text.includes(queryParams))
    })
    return paged(found.map(({ id, name }) => ({ customerId: id, customerName: name })), query)
  },
  'GET /query/person/customer-mult-part/main-customer-detail': ({ query }) => {
    const customer = needCustomer(query.customerId)
    const { medicalEstablishmentNo: no, isHasChineseMedicineDrink } = papersOf(customer)
    const { id: customerId, name: customerName, contact, phone, firstOrderStatus, licences } = customer
    // The pictures come from the licence whose number equals the registered one; without a match
    // the list is empty.
    const licencePicList = licences.find(licence => licence.no === no)?.pictures ?? []
    return ok({
      customerId, customerName, address: registeredAddressOf(customer), contact, phone, no, firstOrderStatus, licencePicList, isHasChineseMedicineDrink,
      customerTypeName: typeNameOf(customer),
    })
  },
  'GET /query/person/customer-mult-part/name-exists': ({ query }) => ok(isTaken(query.customerName)),

  'POST /usecase/person/customer-mult-part/reginroom': ({ body, user }) => {
    const { Info, yljgxkzNo, LegalPerson, NoLegalPerson } = body as Record<string, Fields>
    const { customerName, AreaId, MainRoomId, phone, contact } = need(Info, 'customerName', 'AreaId', 'ReceivingAreaId', 'MainRoomId', 'phone', 'contact')
    for (const pictures of [yljgxkzNo, LegalPerson, NoLegalPerson]) need(pictures, 'ImgList')
    const main = needCustomer(MainRoomId)
    const area = areaById(AreaId)
    if (!area) return fail('区域不存在')
    if (!accountOf(phone)) return fail('账号不存在')
    // A taken name gets code 10001, with the reason in data.
    if (isTaken(customerName)) return { body: { success: false, code: 10_001, msg: '提交失败', data: '机构名称被占用' } }

    // Type and licence number come from the main store, while area, street and contact are the
    // room's own.
    const customer = {
      id: newStoreId(),
      name: customerName,
      type: main.type,
      businessNature: 2 as const,
      businessLicenseNo: '',
      mainStoreId: main.id,
      area,
      street: need(Info!.receivingInfo, 'address').address,
      accountName: phone,
      phone,
      contact,
      salesmanId: user!.id,
      licences: [{ name: '医疗机构执业许可证', no: papersOf(main).medicalEstablishmentNo ?? '', pictures: textsOf(yljgxkzNo!.ImgList) }],
    }
    // The room is registered at the main store's address, although its street above is where it
    // receives goods. The spread copies the papers, so setting the address leaves the main store's
    // entry as it was.
    registeredPapers.current.set(customer.id, { ...papersOf(main), address: registeredAddressOf(main) })
    fileRequest('KHZC', user!, { customer, position: { longitude: Number(Info!.longitude), latitude: Number(Info!.latitude) } })
    return ok(true)
  },
}
