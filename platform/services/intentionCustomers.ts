/*
 * Lets a salesman register a customer's account, add a store for it and follow the store's audit,
 * in the older gateway's reply form. The records live in intentions, and the posted form is kept
 * whole in sent, from which the rows, the receiving address and the licence attributes are derived
 * on request. A new record starts as pending. Only a failed one can be changed, which makes it
 * pending again. CreateCustomer needs an account that exists, so a new contact goes through
 * RegisterCustomer first.
 */
import { records } from '../records'
import { legacyFail, legacyOk, need, type Routes } from '../service'
import { accountById, accountOf, refusalOf, registerAccount, storesOf } from '../stores/accounts'
import { areaByOlderId, areaNamed, olderAreaId } from '../stores/areas'
import { addressOf } from '../stores/customers'
import { salesmanNamed } from '../stores/salesmen'
import { daysAgo, now } from '../times'

/**
 * IsHasContacts still answers with success when a phone has no account, and this id is how the
 * caller can tell.
 */
const NOBODY = '00000000-0000-0000-0000-000000000000'
const Audit = { pending: 1, failed: 3 }

/** A store that was added through the older gateway, with the fields that were sent for it. */
interface Intention {
  Id: string
  /**
   * The list shows a salesman only the records that carry his own id. rowOf takes the field out
   * again before a row is sent.
   */
  salesmanId: string
  AuditStatus: number
  CreateTime: string
  ReasonForRefusal?: string
  AuditDate?: string
  /**
   * Values stay strings as they were posted. CustomerType, for one, is turned into a number only
   * in rowOf.
   */
  sent: Record<string, string | undefined>
}

/**
 * Pads the number to twelve digits, so 3 gives an id that ends in 000000000003.
 */
const idOf = (number: number) => `b0000000-0000-4000-8000-${String(number).padStart(12, '0')}`

/** The fields of each licence: its picture, and the stem of its number and date. */
const licences = {
  BusinessLincense: ['BusinessLicense', 'BusinessLicense'],
  MedicinalLincense: ['PharmaceuticalTrading', 'PharmaceuticalTrading'],
  OrganLincense: ['MedicalEstablishmentPermit', 'MedicalEstablishment'],
} as const

/**
 * The audit fields are spread last and so override the pending status that each seed starts with.
 */
function seed(number: number, CustomerName: string, CustomerType: string, audit: Partial<Intention> = {}): Intention {
  const area = areaNamed('西湖区')
  const street = `学院路${number * 21}号`
  // The business licence comes first for every store. Type 1 adds the licence for medicines, any
  // other type the one for medical establishments. The order matters, as the index below picks the
  // picture and goes into the number.
  const held = [licences.BusinessLincense, CustomerType === '1' ? licences.MedicinalLincense : licences.OrganLincense]
  // Builds pairs of field name and value for Object.fromEntries. For store 1 the business licence
  // gets the number 浙330100001 and the second paper 浙330101001.
  const papers = held.flatMap(([picture, stem], at) => [
    [picture, at ? '/papers/permit.svg' : '/papers/licence.svg'], [`${stem}No`, `浙33010${at}00${number}`], [`${stem}Date`, '2031-06-30'],
  ])
  // The phone has its full eleven digits only while number is a single digit.
  const [AreaId, phone] = [olderAreaId(area), `1390000000${number}`]
  const receiving = { ReceivingAreaId: AreaId, ReceivingAreaName: area.fullName, ReceivingAddressName: street, ReceivingPhone: phone }
  const sent = { CustomerName, CustomerType, AreaId, Address: area.fullName + street, ...receiving, ...Object.fromEntries(papers) }
  return { Id: idOf(number), salesmanId: salesmanNamed('李晓梅').id, AuditStatus: Audit.pending, CreateTime: daysAgo(number * 2), sent, ...audit }
}

const intentions = records(() => [
  seed(1, '学院路便民药店', '1'),
  seed(2, '文一社区诊所', '2', { AuditStatus: Audit.failed, ReasonForRefusal: '许可证照片不清晰，请重新上传', AuditDate: daysAgo(3) }),
])
/**
 * Takes unknown because ids arrive straight from a query or a body. An id that is not found gives
 * undefined, which the callers handle themselves.
 */
const intentionById = (id: unknown) => intentions.current.find(({ Id }) => Id === id)

/**
 * Turns the posted names into those of the list. The contact's name is not stored with the record
 * but looked up by phone each time, so it is undefined when no account has that phone.
 */
const rowOf = ({ sent, salesmanId: _, ...audit }: Intention) => ({
  ...audit,
  Name: sent.CustomerName,
  Logo: sent.Logo,
  CustomerType: Number(sent.CustomerType),
  AddressDetail: sent.Address,
  AddressAreaId: sent.AreaId,
  Contactor: accountOf(sent.ReceivingPhone)?.contactsName,
  ContactPhone: sent.ReceivingPhone,
})

/**
 * The place of a value decides its type: picture 3, number 4, date 1. Missing values are dropped
 * only after their place was counted, so a licence with just a number still gets type 4.
 * StorePhoto passes a single value, which makes it a picture.
 */
const attributes = (GroupCode: string, ...values: (string | undefined)[]) =>
  ({ GroupCode, CustomerAttrDtos: values.flatMap((AttrValue, at) => (AttrValue ? { AttrType: [3, 4, 1][at], AttrValue } : [])) })

/**
 * Does two checks at once: need demands the fields of the form, then both area ids are looked up.
 * The result is an area or something falsy, fit only for a condition.
 */
function hasKnownAreas(body: unknown) {
  const { AreaId, ReceivingAreaId } = need(
    body, 'CustomerName', 'CustomerType', 'Address', 'AreaId', 'ReceivingAreaId', 'ReceivingAddressName', 'ReceivingPhone',
  )
  return areaByOlderId(AreaId) && areaByOlderId(ReceivingAreaId)
}

const PATH = '/api_customers/EmployeeCustomer'

export const routes: Routes = {
  [`GET ${PATH}/IsHasContacts`]: ({ query }) => legacyOk(accountOf(need(query, 'phone').phone)?.id ?? NOBODY),
  [`GET ${PATH}/SendRegisterPhoneMessage`]: ({ query }) => (accountOf(need(query, 'phone').phone) ? legacyFail('该手机号已注册') : legacyOk()),
  [`POST ${PATH}/RegisterCustomer`]: ({ body }) => {
    const { UserName, Phone, VerificationCode } = need(body, 'UserName', 'Phone', 'VerificationCode')
    // refusalOf gives the text of the refusal or nothing, and the account is made only in the
    // second case.
    const refusal = refusalOf(Phone, VerificationCode)
    return refusal ? legacyFail(refusal) : legacyOk(registerAccount(Phone, UserName).id)
  },
  [`GET ${PATH}/EmployeeGetByContact`]: ({ query }) => {
    const account = accountById(query.contactId)
    return account ? legacyOk(storesOf(account).map(store => ({ Logo: '', CustomerName: store.name, Address: addressOf(store) }))) : legacyFail('账号不存在')
  },

  [`GET ${PATH}/GetIntentionCustomers`]: ({ query, user }) => {
    // The defaults leave the period open, since days are compared as text: an empty string sorts
    // before every day, and 9 sorts after any year that begins with 1 or 2.
    const { id, auditStatus, beginTime = '', endTime = '9', customerName = '' } = query as Record<string, string | undefined>
    const found = intentions.current.filter(({ Id, salesmanId, AuditStatus, CreateTime, sent }) => {
      // Cut to the day, so that a record made during the last day of the period still counts. With
      // the time left on, its text would sort after endTime.
      const day = CreateTime.slice(0, 10)
      // An id or status that is missing or empty does not narrow the list, and an empty name is
      // contained in every name.
      const isAskedFor = (!id || id === Id) && (!auditStatus || Number(auditStatus) === AuditStatus) && sent.CustomerName!.includes(customerName)
      return salesmanId === user!.id && isAskedFor && day >= beginTime && day <= endTime
    })
    const { pageNo, pageSize } = need(query, 'pageNo', 'pageSize')
    // Pages count from 1: page 2 of size 10 takes the places 10 to 19. The second argument is the
    // number of matches before the cut.
    return legacyOk(found.slice((Number(pageNo) - 1) * Number(pageSize), Number(pageNo) * Number(pageSize)).map(rowOf), found.length)
  },
  // The body is a list of ids, of which only the first is read. An unknown id gives an empty list
  // and no failure.
  [`POST ${PATH}/GetCustomerReceivingAddress`]: ({ body }) => {
    const sent = intentionById((body as string[])[0])?.sent
    return legacyOk(sent ? [{
      AddressName: sent.ReceivingAreaName, Address: sent.ReceivingAddressName, AreaId: sent.ReceivingAreaId, Phone: sent.ReceivingPhone,
    }] : [])
  },
  [`GET ${PATH}/GetIntentionCustomerAttr`]: ({ query }) => {
    // For an unknown id every group is still sent, with no attributes in it.
    const sent = intentionById(query.id)?.sent ?? {}
    // The number and the date are found by adding No and Date to the stem, which is why the stem
    // is kept apart from the picture's name: MedicalEstablishmentPermit goes with
    // MedicalEstablishmentNo.
    const groups = Object.entries(licences).map(([code, [picture, stem]]) => attributes(code, sent[picture], sent[`${stem}No`], sent[`${stem}Date`]))
    return legacyOk([...groups, attributes('StorePhoto', sent.HeadShot)])
  },

  [`GET ${PATH}/IsHasIntentionCustomer`]: ({ query }) => {
    const { name } = need(query, 'name', 'addressAreaId', 'addressDetail')
    // Compares the exact name with the records of all salesmen. The area and the address must be
    // sent but play no part in the comparison.
    return intentions.current.some(({ sent }) => sent.CustomerName === name) ? legacyFail('该客户已存在') : legacyOk(true)
  },
  [`POST ${PATH}/CreateCustomer`]: ({ body, user }) => {
    const sent = body as Intention['sent']
    if (!accountById(sent.ContactsId)) return legacyFail('账号不存在')
    if (!hasKnownAreas(body)) return legacyFail('区域不存在')
    // New records go to the front, so the list shows the latest first. The id comes from the
    // length, which stays unique only as long as nothing is removed from the list: after the two
    // seeds the next one is 3.
    intentions.current.unshift({ Id: idOf(intentions.current.length + 1), salesmanId: user!.id, AuditStatus: Audit.pending, CreateTime: now(), sent })
    return legacyOk()
  },
  [`POST ${PATH}/UpdateintentionCustomer`]: ({ body }) => {
    const intention = intentionById(need(body, 'Id').Id)
    // An unknown id ends here too, since its status is undefined and so differs from failed. After
    // this line the record is known to exist.
    if (intention?.AuditStatus !== Audit.failed) return legacyFail('只有审核失败的客户可以修改')
    if (!hasKnownAreas(body)) return legacyFail('区域不存在')
    // The new form replaces the earlier one as a whole, so a field left out of the body is gone.
    // Id, salesmanId and CreateTime stay as they were.
    Object.assign(intention, { AuditStatus: Audit.pending, sent: body })
    return legacyOk()
  },
}
