/*
 * Lets a salesman look up stores, test a new one for clashes, and then either take over a known
 * store or register a new one. The check and the creation share duplicateIn, so both apply the
 * same tests in the same order. Taking over drops the store from foreignStores and adds it as a
 * customer. A new store has its papers recorded first and is then added at once or filed as a KHZC
 * request. Most handlers rely on a logged-in user being present.
 */
import { isYes, textsOf } from '../fields'
import { fail, need, ok, paged, Refusal, type Fields, type Routes } from '../service'
import { needAccount } from '../stores/accounts'
import { areaById } from '../stores/areas'
import { addCustomer, customerById, customers, customersServedBy, customerTypes } from '../stores/customers'
import {
  foreignStores, knownStores, newStoreId, papersOf, registeredPapers, takenStores, type ForeignStore, type NewStore, type Papers,
} from '../stores/registrations'
import { fileRequest } from '../stores/requests'
import { departmentNameOf, salesmanById, salesmanNamed, type Salesman } from '../stores/salesmen'

/**
 * Sets a clash with another store apart from the other failures here, which give fail no code.
 */
const DUPLICATE = 80_008
/** Stores of these types are created only after a manager's approval, and so are those whose name resembles another's. */
const reviewedTypes: number[] = [customerTypes.民营医院, customerTypes.公立医院, customerTypes.连锁总部]
/**
 * Used twice: duplicateIn refuses these types, and the list of customer types marks them as not
 * open for registration, so the two stay in step.
 */
const blockedTypes: number[] = [customerTypes.批发公司]

/** By `credentialsType`: medical devices, food. */
const scopes = [['6815注射穿刺器械', '6820普通诊察器械', '6826物理治疗设备', '6864医用卫生材料'], ['预包装普通食品', '预包装保健食品', '婴幼儿配方乳粉']].map((names, kind) =>
  names.map((scopesName, place) => ({ valueId: `${kind + 1}0${place + 1}`, scopesName })),
)
/**
 * Takes one id or an array of ids. An id is the kind, a zero and the place, so the second scope of
 * the first kind is '102'. The names come out in the order of scopes, not in the order sent;
 * unknown or absent ids yield nothing.
 */
const scopeNames = (ids: unknown) => scopes.flat().filter(({ valueId }) => [ids].flat().includes(valueId)).map(({ scopesName }) => scopesName)

/** What no two stores may share, by its `codeType`. */
const unique = {
  10: ['customerName', '机构名称'],
  7: ['businessLicenseNo', '营业执照证号'],
  6: ['pharmaceuticalTradingNo', '药品经营许可证'],
  3: ['medicalEstablishmentNo', '医疗机构执业许可证'],
  2: ['foodBusinessLincenseNo', '食品经营许可证'],
  1: ['secondApparatusNo', '第二类医疗器械经营备案凭证'],
} as Record<string, [field: string, title: string]>

/**
 * The keys must be the field names used in unique, since storesWith looks a store's value up by
 * them.
 */
const valuesOf = (store: NewStore): Fields => ({ customerName: store.name, businessLicenseNo: store.businessLicenseNo, ...papersOf(store) })
/**
 * An empty value matches no store; otherwise two stores that both lack a licence would count as
 * sharing it. An unknown codeType arrives as an undefined field, becomes '' and finds nothing
 * either.
 */
const storesWith = (field = '', value: unknown) => (value ? takenStores().filter(store => valuesOf(store)[field] === value) : [])
const named = (stores: NewStore[]) => ok(stores.map(({ name }) => ({ customerName: name })))

/** What the registration shares with another store. One that lacks something is refused. */
function duplicateIn(body: Fields): string | undefined {
  // The fields are demanded before any comparison, so create-customer can later read the name,
  // area and address without testing them again.
  const { areaId, customerType } = need(body, 'customerName', 'customerType', 'areaId', 'receivingAddressName', 'longitude', 'latitude')
  if (!areaById(areaId)) throw new Refusal('区域不存在')
  if (blockedTypes.includes(Number(customerType))) throw new Refusal('该客户类型暂不允许注册')
  // Integer-like keys are iterated in ascending order however they are written, so reversing gives
  // 10, 7, 6, 3, 2, 1. A store that shares both its name and its business licence is therefore
  // reported for the name alone.
  return Object.values(unique).reverse().find(([field]) => storesWith(field, body[field]).length)?.[1]
}

/**
 * Undefined means that nothing stands in the way: no other salesman was found, or it is the user
 * himself. A refusal recorded on the store takes precedence over the salesman who serves it, both
 * for the person shown and for the message.
 */
function refusalFor(store: ForeignStore, user: Salesman) {
  const salesman = store.refusal ? salesmanNamed('黎明珠') : salesmanById(store.salesmanId)
  if (!salesman || salesman.id === user.id) return undefined
  return { notCanbeAuthorizedMsg: store.refusal ?? '该客户已授权给本事业部的其他业务员', saleman: { name: salesman.name, departmentName: departmentNameOf(salesman) } }
}

/**
 * Throws for an unknown id, so in customer-list-tag a single unknown id refuses the whole list.
 */
function needStore(id: unknown) {
  const store = knownStores().find(store => store.id === id)
  if (!store) throw new Refusal('客户不存在')
  return store
}

export const routes: Routes = {
  'GET /query/person/customer/customer/authorized/customer-info-list': ({ query, user }) => {
    const { customerName } = need(query, 'customerName')
    const rows = knownStores().filter(({ name }) => name.includes(customerName)).map(store => ({
      id: store.id,
      customerName: store.name,
      phone: store.phone,
      contact: store.contact,
      certificateNo: papersOf(store).medicalEstablishmentNo ?? papersOf(store).pharmaceuticalTradingNo,
      machingType: store.name === customerName ? 1 : 0,
      // What other divisions object comes with the tags.
      isCanbeAuthorized: !customerById(store.id) || !refusalFor(store, user!),
    }))
    return paged(rows, query)
  },
  'POST /query/person/customer/customer/authorized/customer-list-tag': ({ body, user }) =>
    ok(need(body, 'customerIds').customerIds.split(',').filter(id => refusalFor(needStore(id), user!))),
  'GET /query/person/customer/select-customer-info': ({ query, user }) => {
    // The refusal is spread into the answer below; when it is undefined it adds no fields, and
    // isCanbeAuthorized becomes true.
    const store = needStore(query.customerId)
    const refusal = refusalFor(store, user!)
    return ok({
      customerType: store.type,
      franchiseNature: store.franchiseNature,
      customerAlias: store.alias,
      businessNature: store.businessNature,
      address: store.area.fullName + store.street,
      areaFullName: store.area.fullName,
      receivingAddress: store.street,
      ...valuesOf(store),
      ...refusal,
      isCanbeAuthorized: !refusal,
      isAuthorization: !!customerById(store.id),
      isEnable: store.isEnable,
      divisionName: '第一事业部',
    })
  },
  'POST /usecase/person/customer/set-division-customerrel': ({ body, user }) => {
    const store = needStore(need(body, 'customerId').customerId)
    // Tested before refusalFor, which lets the user's own customers through because their salesman
    // is the user himself.
    if (customerById(store.id)) return fail('该客户已授权')
    if (refusalFor(store, user!) || !store.isEnable) return fail('该客户不可授权')
    // The comparison is by identity, so this relies on knownStores handing out the very objects
    // kept in foreignStores. A copy would leave the entry behind, next to the new customer.
    foreignStores.current = foreignStores.current.filter(other => other !== store)
    addCustomer({ ...store, accountName: store.phone, salesmanId: user!.id })
    return ok(true)
  },

  'GET /query/person/customer/check-shop-count': ({ user }) => {
    // A salesman without a limit always has room. A limit of 0 is kept by the ?? and leaves none;
    // with a limit of 50, the 50th customer is still allowed and the 51st is not.
    const hasRoom = customersServedBy(user!).length < (user!.customerLimit ?? Infinity)
    return hasRoom ? ok(true) : fail('您的客户数量已达上限')
  },
  'GET /query/basics/division/division-customer-types': () =>
    ok(Object.entries(customerTypes).map(([name, value]) => ({ name, value, isRegister: !blockedTypes.includes(value) }))),
  'GET /query/person/customer/get-business-scope-by-type': ({ query }) => ok(scopes[Number(need(query, 'credentialsType').credentialsType) - 1] ?? []),
  'GET /query/person/customer/create-customer-check-name-v2': ({ query }) => named(storesWith('customerName', need(query, 'customerName').customerName)),
  'GET /query/person/customer/get-groupattr-values-v2': ({ query }) => {
    const { codeType, value } = need(query, 'codeType', 'value')
    return named(storesWith(unique[codeType]?.[0], value))
  },
  'POST /query/person/customer/create-customer-check': ({ body }) => {
    const shared = duplicateIn(body as Fields)
    return shared ? fail(shared, DUPLICATE) : ok(true)
  },
  'POST /usecase/person/customer/create-customer': ({ body, user }) => {
    const sent = body as Record<string, string>
    // Checked again here, because the separate check is another request and the stores may have
    // changed since, or it may not have been called.
    const shared = duplicateIn(sent)
    if (shared) return fail(`${shared}与已注册门店重复`, DUPLICATE)
    const { accountName, contactsName } = needAccount(need(body, 'accountId', 'receivingPhone').accountId)
    const customer = {
      id: newStoreId(),
      name: sent.customerName!,
      alias: sent.customerAlias ?? '',
      type: Number(sent.customerType),
      franchiseNature: Number(sent.customerType) === customerTypes.连锁药店 ? (Number(sent.franchiseNature) as 1 | 2) : undefined,
      businessNature: Number(sent.businessNature) as 1 | 2,
      businessLicenseNo: sent.businessLicenseNo ?? '',
      area: areaById(sent.areaId)!,
      street: sent.receivingAddressName!,
      accountName,
      phone: accountName,
      contact: contactsName,
      salesmanId: user!.id,
      licences: licencesIn(sent),
    }
    // Recorded before the choice between adding and filing, so the papers are held under the new
    // id in both cases.
    registeredPapers.current.set(customer.id, papersIn(sent))

    // Must run before addCustomer, or the new store would be found similar to itself. Only the
    // first two characters count: '康宁大药房' resembles every customer whose name starts with '康宁'.
    const similarIds = customers.current.filter(({ name }) => name.startsWith(customer.name.slice(0, 2))).map(({ id }) => id)
    // The direct way answers with the new customer's id, the way through approval with 'success',
    // so a caller can tell them apart.
    if (!similarIds.length && !reviewedTypes.includes(customer.type)) return ok(addCustomer(customer).id)
    const registration = { customer, similarIds, position: { longitude: Number(sent.longitude), latitude: Number(sent.latitude) } }
    fileRequest('KHZC', user!, registration)
    return ok('success')
  },
}

/**
 * Each stem gives two field names, as businessLicense gives businessLicenseNo and
 * businessLicenseUrls. Without a number the licence is left out, even if pictures were sent. The
 * Chinese names are what licensed in requestDetails.ts searches by, so change both together.
 */
const licencesIn = (sent: Fields) =>
  Object.entries({ businessLicense: '营业执照', medicalEstablishment: '医疗机构执业许可证', pharmaceuticalTrading: '药品经营许可证' })
    .filter(([stem]) => sent[`${stem}No`])
    .map(([stem, name]) => ({ name, no: String(sent[`${stem}No`]), pictures: textsOf(sent[`${stem}Urls`]) }))

/**
 * Papers that were not sent stay undefined, which lets the certificate shown in the store list
 * fall back from the medical number to the pharmaceutical one. A type that is missing, zero or not
 * a number also becomes undefined.
 */
const papersIn = (sent: Record<string, string>): Papers => ({
  address: sent.address,
  medicalEstablishmentNo: sent.medicalEstablishmentNo,
  pharmaceuticalTradingNo: sent.pharmaceuticalTradingNo,
  customerSecondApparatusType: Number(sent.customerSecondApparatusType) || undefined,
  secondApparatusScopeList: scopeNames(sent.secondApparatusScopeList),
  secondApparatusNo: sent.secondApparatusNo,
  isHasFood: isYes(sent.isHasFood),
  foodBusinessLincense: scopeNames(sent.foodBusinessLincense),
  foodBusinessLincenseNo: sent.foodBusinessLincenseNo,
  isHasChineseMedicineDrink: isYes(sent.isHasChineseMedicineDrink),
})
