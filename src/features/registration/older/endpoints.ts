/*
 * Describes the calls to the older gateway and adapts two of its services to interfaces that the
 * newer code shares. olderAreas serves as an area source, and olderAccounts finds, verifies and
 * registers a contact by phone number. Both send their requests through the host and reshape the
 * answers, so their callers never see the gateway's field names.
 */
import { read, write } from '@/core/requests/endpoints'
import { confirmed, mapResult, succeeded } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { areaRow, type AreaSource } from '@/kit/area/areaTable'
import type { AccountService } from '../account/useAccount'
import type { IntentionBody } from './form/intentionForm'
import type { AccountStore, AttributeGroup, IntentionCustomer, ReceivingInfo } from './records'

const CUSTOMERS = '/api_customers/EmployeeCustomer'
/** What the gateway answers for a number without an account. */
const NOBODY = '00000000-0000-0000-0000-000000000000'

type OlderArea = { Id: string } & Partial<Record<'Province' | 'City' | 'County', string | null> & Record<'ProvinceCode' | 'CityCode' | 'CountyCode', unknown>>
type Filter = Partial<Record<'id' | 'auditStatus' | 'beginTime' | 'endTime' | 'customerName', string>>

/**
 * CREATE and UPDATE send the same body from bodyOf and differ in the id beside it: the contact's
 * for a new store, the store's own for a correction. RECEIVING takes its id as a list of one, and
 * goes by post although it only reads.
 */
export const olderEndpoints = {
  AREAS: read<{ level: number; KeyWord?: string; pageindex?: 1; pagesize?: number }, OlderArea[] | null>('/api_basedata/Areas/List'),

  CONTACT_ID: read<{ phone: string }, string | null>(`${CUSTOMERS}/IsHasContacts`),
  SEND_CODE: read<{ phone: string }>(`${CUSTOMERS}/SendRegisterPhoneMessage`),
  REGISTER: write<{ UserName: string; Phone: string; VerificationCode: string }, string | null>(`${CUSTOMERS}/RegisterCustomer`),
  STORES_OF_CONTACT: read<{ contactId: string }, AccountStore[] | null>(`${CUSTOMERS}/EmployeeGetByContact`),

  INTENTIONS: read<{ pageNo: number; pageSize: number } & Filter, IntentionCustomer[] | null>(`${CUSTOMERS}/GetIntentionCustomers`),
  RECEIVING: read<[id: string], ReceivingInfo[] | null>(`${CUSTOMERS}/GetCustomerReceivingAddress`, { by: 'post' }),
  ATTRIBUTES: read<{ id: string }, AttributeGroup[] | null>(`${CUSTOMERS}/GetIntentionCustomerAttr`),
  /** Despite its name, true where the store may be added. */
  MAY_ADD: read<{ name: string; addressAreaId: string; addressDetail: string }, boolean>(`${CUSTOMERS}/IsHasIntentionCustomer`),
  CREATE: write<{ ContactsId: string } & IntentionBody>(`${CUSTOMERS}/CreateCustomer`),
  UPDATE: write<{ Id: string } & IntentionBody>(`${CUSTOMERS}/UpdateintentionCustomer`),
}

/**
 * A search by keyword sends no paging, while a whole level is asked for as a single page of up to
 * 8000 rows. The code is picked by level: level 1 takes ProvinceCode, level 3 CountyCode.
 */
export const olderAreas: AreaSource = async (host, level, KeyWord) =>
  mapResult(await host.ask(olderEndpoints.AREAS, KeyWord ? { level, KeyWord } : { level, pageindex: 1, pagesize: 8_000 }), rows =>
    (rows ?? []).map(row => areaRow(level, row.Id, [row.ProvinceCode, row.CityCode, row.CountyCode][level - 1], row.Province, row.City, row.County)),
  )

export const olderAccounts = (host: Host): AccountService => ({
  async find(phone) {
    const answer = confirmed(await host.ask(olderEndpoints.CONTACT_ID, { phone }))
    // A number without an account is a success that holds null, which keeps it apart from a failed
    // request. The gateway gives only an id, so the phone stands in as account name and the
    // contact's name stays empty.
    return answer.success ? succeeded(answer.data === NOBODY ? null : { id: answer.data, accountName: phone, contactsName: '' }) : answer
  },
  sendCode: phone => host.ask(olderEndpoints.SEND_CODE, { phone }),
  async register({ name, phone, code }) {
    const answer = confirmed(await host.holdStill(host.ask(olderEndpoints.REGISTER, { UserName: name, Phone: phone, VerificationCode: code })))
    // The answer holds only the new id; name and phone are the ones just sent.
    return mapResult(answer, id => ({ id, accountName: phone, contactsName: name }))
  },
})
