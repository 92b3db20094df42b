/*
 * Follows a further room from the main store's detail to the request filed for it, calling the
 * route handlers directly without a server. The calls carry just the fields that the handlers
 * read, hence the casts.
 */
import { beforeEach, expect, it } from 'vitest'
import { resetRecords } from '../records'
import type { Call } from '../service'
import { addCustomer, customerTypes } from '../stores/customers'
import { registeredPapers } from '../stores/registrations'
import { requestsOf } from '../stores/requests'
import { salesmanNamed } from '../stores/salesmen'
import { routes } from './branchRooms'

// The stores are shared by the whole module, so without the reset an earlier request could be the
// first one found below.
beforeEach(resetRecords)

it("shows the main store's address as it is registered, and files the room with its position", async () => {
  const user = salesmanNamed('李晓梅')
  const main = addCustomer({ name: '湖畔诊所', type: customerTypes.诊所, salesmanId: user.id })
  // Registered papers take precedence over the customer's own address, and this entry is what the
  // detail must show.
  registeredPapers.current.set(main.id, { address: '湖滨路1号', medicalEstablishmentNo: '浙A1' })
  const detail = await routes['GET /query/person/customer-mult-part/main-customer-detail']!({ query: { customerId: main.id } } as unknown as Call)
  expect(detail.body).toMatchObject({ data: { address: '湖滨路1号' } })

  const papers = { ImgList: ['/papers/permit.svg'] }
  const place = { AreaId: main.area.id, ReceivingAreaId: main.area.id, receivingInfo: { address: '湖滨路2号' }, longitude: 120.13, latitude: 30.27 }
  const Info = { ...place, customerName: '湖畔诊所分室', MainRoomId: main.id, phone: main.phone, contact: main.contact }
  await routes['POST /usecase/person/customer-mult-part/reginroom']!({
    body: { Info, yljgxkzNo: papers, LegalPerson: papers, NoLegalPerson: papers }, user,
  } as unknown as Call)
  // The newly filed request is expected first in the list.
  expect(requestsOf('KHZC')[0]!.case).toMatchObject({ customer: { name: '湖畔诊所分室' }, position: { longitude: 120.13, latitude: 30.27 } })
})
