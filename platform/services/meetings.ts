/*
 * Serves academic meetings: listing, planning, attendance and the orders that followed. A
 * meeting's state decides what may be done with it: it can be edited or removed before it starts,
 * its customers changed while it runs, and its orders read once it has ended. `inState` guards
 * those steps, and `needMeeting` or `meetingsOf` looks the meeting up for the calling user.
 * Meetings live in the shared `meetings.current`, and an attendance has its own id, separate from
 * the customer's.
 */
import { holdsWord, isYes, needTexts, textsOf } from '../fields'
import { total } from '../orders/lines'
import { need, ok, paged, Refusal, type Call, type Fields, type Routes } from '../service'
import { addressOf, customers, needCustomer, type Customer } from '../stores/customers'
import { isWithin, provinceOf } from '../stores/departments'
import { attendanceOf, attends, meetings, meetingsOf, MeetingState, needMeeting, nextMeetingId, stateOf, type Meeting } from '../stores/meetings'
import { amountPaid, orders, refunds } from '../stores/orders'
import { fullDepartmentOf, needSalesman, salesmanById, salesmen, type Salesman } from '../stores/salesmen'
import { needTherapy } from '../stores/therapies'
import { now } from '../times'

const fieldsOf = ({ body }: Call) => (body ?? {}) as Fields

/**
 * Holds the fields that the list and the detail route have in common. The speaker goes out as the
 * digestion manager, and `termsOf` reads the same person back from `digestionManagerId`.
 */
const factsOf = ({ id, name, address, startTime, endTime, createTime, speakerId }: Meeting) =>
  ({ id, academicConferenceName: name, address, startTime, endTime, createTime, digestionManagerName: needSalesman(speakerId).name })

/**
 * A customer whose digestion manager can't be found still gets a row, with null for the name.
 */
const customerRow = (customer: Customer) => ({
  customerId: customer.id, customerName: customer.name, enable: customer.isEnable, address: addressOf(customer),
  digestionManagerName: salesmanById(customer.digestionManagerId)?.name ?? null,
})

/** `enable` is a flag in JSON and a text in a form; empty or absent, it lets all through. */
const narrowed = <T extends ReturnType<typeof customerRow>>(rows: T[], { customerName, enable }: Fields) =>
  rows.filter(row => holdsWord(customerName, row.customerName) && ((enable ?? '') === '' || row.enable === isYes(enable)))

/**
 * Filters by name before paging, so the page is cut from the matching managers alone. The query
 * key is spelt `salemanName`, without the second s, and has to stay so for callers.
 */
const managerRows = (managers: Salesman[], query: Fields) =>
  paged(managers.filter(({ name }) => holdsWord(query.salemanName, name)).map(manager => ({
    id: manager.id, salesmanName: manager.name, phone: manager.phone, fullName: fullDepartmentOf(manager),
  })), query)

/**
 * Returns the meeting it was given, so a caller can wrap a lookup in it and go on with the result.
 * In any other state it throws the caller's own refusal text.
 */
function inState(meeting: Meeting, state: number, refusal: string) {
  if (stateOf(meeting) !== state) throw new Refusal(refusal)
  return meeting
}

/**
 * Turns a submitted form into the stored fields shared by creating and editing. It changes nothing
 * itself, so a refusal from here comes before the store is touched.
 */
function termsOf(body: Fields, creatorId: string) {
  const given = need(body, 'academicConferenceName', 'address', 'startTime', 'endTime', 'digestionManagerId')
  const { academicConferenceName: name, address, startTime, endTime } = given
  // Equal times pass, since a refusal needs the start to be the later one.
  if (startTime > endTime) throw new Refusal('结束时间不能早于开始时间')
  // One therapy is kept, the first of `therapyConfigIds`. The creator leads `salesmanIds`, and the
  // Set drops repeats: creator A with A and B submitted gives A, B.
  return {
    name, address, startTime, endTime, city: String(body.city ?? ''), longitude: Number(body.longitude), latitude: Number(body.latitude),
    speakerId: needSalesman(given.digestionManagerId).id,
    therapyId: needTherapy(needTexts(body, 'therapyConfigIds')[0]).id,
    salesmanIds: [...new Set([creatorId, ...needTexts(body, 'salesmanIds').map(id => needSalesman(id).id)])],
  }
}

/**
 * A customer sent twice counts once, in the place of its first appearance.
 */
const customerIdsOf = (body: unknown) => [...new Set(needTexts(body, 'customerIds').map(id => needCustomer(id).id))]

/** Academic meetings. */
export const routes: Routes = {
  'POST /query/expandbusiness/academic-conference/academic-conferences': call => {
    const body = fieldsOf(call)
    const state = Number(need(body, 'state').state)
    // State is worked out by `stateOf` at the time of the request and not read from a field, so a
    // meeting can move between the lists without being edited.
    const found = meetingsOf(call.user!).filter(meeting => stateOf(meeting) === state && holdsWord(body.academicConferenceName, meeting.name))
    return paged(found.map(meeting => ({ ...factsOf(meeting), customerNumb: meeting.attendances.length, salemanIds: meeting.salesmanIds })), body)
  },
  'GET /query/expandbusiness/academic-conference/academic-conference-detail': ({ query, user }) => {
    const meeting = needMeeting(query.id, user!)
    const { city, longitude, latitude, speakerId, therapyId, salesmanIds, creatorId, attendances } = meeting
    // The single stored therapy is wrapped in lists here, mirroring `termsOf`, which takes the
    // first one back out.
    return ok({
      ...factsOf(meeting), state: stateOf(meeting), city, longitude, latitude, salesmanIds, creatorId,
      digestionManagerId: speakerId, digestionManagerPhone: needSalesman(speakerId).phone,
      therapyConfigIds: [therapyId], therapyConfigs: [needTherapy(therapyId)], customerIds: attendances.map(({ customerId }) => customerId),
    })
  },
  'GET /query/expandbusiness/academic-conference/get-academicconference-salesmans': ({ query, user }) =>
    managerRows(needMeeting(query.academicConferenceId, user!).salesmanIds.map(needSalesman), query),
  'POST /query/expandbusiness/academic-conference/academic-conference-customers': call => {
    const body = fieldsOf(call)
    const { attendances } = needMeeting(body.id, call.user!)
    // `id` is the attendance's id, the one the removal route expects in `ids`; the customer's own
    // id travels as `customerId`.
    return paged(narrowed(attendances.map(({ id, customerId }) => ({ id, ...customerRow(needCustomer(customerId)) })), body), body)
  },
  'POST /query/expandbusiness/academic-conference/academic-conference-orders': call => {
    const body = fieldsOf(call)
    const meeting = inState(needMeeting(body.id, call.user!), MeetingState.ended, '会议尚未结束')
    // An order counts when it has a payment, was placed at or after the meeting's start and
    // belongs to an attending customer. No end date applies, so later orders keep joining the
    // list.
    const followed = orders.current.filter(order => order.payments.length && order.createTime >= meeting.startTime && attends(meeting, order.customerId))
    // The payment filter above guarantees a last payment, which is why `at(-1)!` can't be
    // undefined. Refunds are summed only in the status 已退款, so those in other states don't show.
    return paged(followed.map(order => ({
      id: order.id, customerName: needCustomer(order.customerId).name, orderNo: order.orderNo, paymentTime: order.payments.at(-1)!.time,
      paidAmount: amountPaid(order),
      refundAmount: total(refunds.current.filter(({ orderId, status }) => orderId === order.id && status === '已退款').map(({ amount }) => amount)),
    })), body)
  },

  'POST /query/expandbusiness/academic-conference/saleman-province-deparmentid': ({ user }) => ok(provinceOf(user!.departmentId).id),
  'GET /query/expandbusiness/academic-conference/select-saleman-not-academicconference': ({ query, user }) => {
    const { startTime, endTime } = need(query, 'startTime', 'endTime')
    // Two spans overlap when neither begins after the other ends. Touching counts too: a meeting
    // from 09:00 to 11:00 makes its salesmen unavailable for 11:00 to 12:00, as 09:00 <= 12:00 and
    // 11:00 >= 11:00.
    const taken = meetings.current.filter(meeting => meeting.startTime <= endTime && meeting.endTime >= startTime).flatMap(({ salesmanIds }) => salesmanIds)
    const province = provinceOf(user!.departmentId)
    const promoters = salesmen.current.filter(({ postName, isEnable, closedAt }) => postName === '推广经理' && isEnable && !closedAt)
    return managerRows(promoters.filter(({ id, departmentId }) => isWithin(departmentId, province.id) && !taken.includes(id)), query)
  },
  'POST /query/expandbusiness/academic-conference/select-customers': call => {
    const body = fieldsOf(call)
    // Without a meeting id, as when planning a new one, there are no attendances to leave out.
    const meeting = body.academicConferenceId ? needMeeting(body.academicConferenceId, call.user!) : undefined
    const managers = textsOf(body.salemanIds)
    const offered = customers.current.filter(({ id, salesmanId }) => managers.includes(salesmanId) && !(meeting && attends(meeting, id)))
    return paged(narrowed(offered.map(customerRow), body), body)
  },

  'POST /usecase/expandbusiness/academic-conference/create-or-edit-academic-conference': call => {
    const body = fieldsOf(call)
    const stored = body.id ? inState(needMeeting(body.id, call.user!), MeetingState.notStarted, '会议已开始，不能编辑') : undefined
    // An edit keeps the first creator, whoever sends it. Otherwise `termsOf` would put the editor
    // at the head of the salesmen.
    const creatorId = stored?.creatorId ?? call.user!.id
    const terms = termsOf(body, creatorId)
    // Customers who were already listed keep their attendance object, and with it the id that
    // clients may hold. Newcomers get a fresh one, and those missing from the submitted list drop
    // out.
    const attendances = customerIdsOf(body).map(id => stored?.attendances.find(({ customerId }) => customerId === id) ?? attendanceOf(id))
    // The stored object is changed in place, so its id, creation time and creator survive. All
    // lookups and checks are done by now, so a refused edit leaves no half-written meeting.
    if (stored) Object.assign(stored, terms, { attendances })
    else meetings.current.unshift({ id: nextMeetingId(), createTime: now(), creatorId, ...terms, attendances })
    return ok(true)
  },
  'GET /usecase/expandbusiness/academic-conference/remove-academic-conference': ({ query, user }) => {
    const meeting = inState(needMeeting(query.id, user!), MeetingState.notStarted, '会议已开始，不能删除')
    meetings.current = meetings.current.filter(other => other !== meeting)
    return ok(true)
  },
  'POST /usecase/expandbusiness/academic-conference/add-academic-conference-customer': ({ body, user }) => {
    const meeting = inState(needMeeting(need(body, 'id').id, user!), MeetingState.running, '会议不在进行中')
    // Customers already attending are filtered out first, so sending the same list twice adds no
    // second attendance.
    meeting.attendances.unshift(...customerIdsOf(body).filter(id => !attends(meeting, id)).map(attendanceOf))
    return ok(true)
  },
  'POST /usecase/expandbusiness/academic-conference/remove-academic-conference-customer': ({ body, user }) => {
    const ids = needTexts(body, 'ids')
    // The request names attendances and no meeting, so the meeting is found as the first of the
    // user's that holds one of them. Ids belonging to other meetings have no effect.
    const meeting = meetingsOf(user!).find(({ attendances }) => attendances.some(({ id }) => ids.includes(id)))
    if (!meeting) throw new Refusal('参会客户不存在')
    // The state check runs before the assignment, so a meeting that isn't running keeps its list.
    meeting.attendances = inState(meeting, MeetingState.running, '会议不在进行中').attendances.filter(({ id }) => !ids.includes(id))
    return ok(true)
  },
}
