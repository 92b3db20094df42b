/*
 * Serves a salesman's visit tasks: their lists and details, the customers of a task by distance,
 * and signing in and out at a customer. Signing in pushes a record onto the shared `visits` store,
 * and signing out completes that same record. A visit stays open until it has a sign-out, so the
 * sign-in must come first and both must fall on one day.
 */
import { holdsWord, isAmong } from '../fields'
import { fail, need, ok, paged, type Routes } from '../service'
import { DAY_HAS_CHANGED, needSign } from '../signs'
import { addressOf, needCustomer } from '../stores/customers'
import { metresBetween } from '../stores/map'
import type { Salesman } from '../stores/salesmen'
import { pointOfStore, signPositionOf } from '../stores/signPositions'
import { customersOfTask, needOwnTask, ownTasksOf, taskOf, taskRowOf, TaskType, type OwnTask } from '../stores/tasks'
import { countedFor, visits, visitsFor, type Visit } from '../stores/visits'
import { inDays } from '../times'

function visitTaskOf(own: OwnTask) {
  // The two minimums are taken out of the row so that they go out only under the names the answer
  // gives them, `maxExecutionCount` and `maxCustomerCount`.
  const { minCount, minCountOfCustomer, ...row } = taskRowOf(own)
  return { ...row, isLimitSignTime: !!row.signStartDateTime, maxExecutionCount: minCount, maxCustomerCount: minCountOfCustomer }
}

/** His last visit there, while he has not signed out of it. */
function openVisitOf(user: Salesman, id: string) {
  // Sign-ins are pushed at the end, so the last match is the newest. A visit left open on an
  // earlier day is no longer found once a newer one follows it.
  const last = visits.current.filter(({ salesmanId, customerId }) => salesmanId === user.id && customerId === id).at(-1)
  return last?.signOut ? undefined : last
}

/**
 * No visit gives false, because undefined equals no day.
 */
const isOfToday = (visit?: Visit) => visit?.day === inDays(0)

const recordOf = ({ signIn, signOut }: Visit) => ({
  isSignedIn: true,
  signInTime: signIn.time,
  signInAddress: signIn.address,
  signInAttachmentFileList: [signIn.photo],
  isSignedOut: !!signOut,
  signOutTime: signOut?.time ?? null,
  signOutAddress: signOut?.address ?? null,
  signOutAttachmentFiles: signOut ? [signOut.photo] : null,
})

export const routes: Routes = {
  'GET /query/performance/visittask/list': ({ query, user }) => {
    need(query, 'state')
    const tasks = ownTasksOf(user!, TaskType.visit).map(visitTaskOf)
    return paged(tasks.filter(task => task.isEnabled && isAmong(query.taskCompleteStatus, task.taskCompleteStatus)), query)
  },
  'GET /query/performance/visittask/detail': ({ query, user }) => {
    const own = needOwnTask(query.id, user!)
    // The set gives each day once: three counted visits on two days make two dates.
    return ok({ ...visitTaskOf(own), signDateList: [...new Set(countedFor(own).map(({ day }) => day))].sort().map(day => ({ day: `${day} 00:00:00` })) })
  },
  'GET /query/performance/visittask/sign/detail': ({ query, user }) => {
    const { taskId, date } = need(query, 'taskId', 'date')
    // `date` must equal the stored day as text. These are the task's visits from `visitsFor`,
    // while the detail route above takes its dates from `countedFor`.
    const ofDay = visitsFor(needOwnTask(taskId, user!)).filter(({ day }) => day === date)
    return ok([...new Set(ofDay.map(({ customerId }) => customerId))].map(customerId => ({
      customerId,
      customerName: needCustomer(customerId).name,
      signInRecordList: ofDay.filter(visit => visit.customerId === customerId).map(recordOf),
    })))
  },
  'GET /query/performance/visittask/customer/list': ({ query, user }) => {
    const { id, longitude, latitude } = need(query, 'id', 'longitude', 'latitude')
    const own = needOwnTask(id, user!)
    const counted = countedFor(own)
    // Distance is measured to the customer's sign position, or to the store's own point where
    // there is none. `todayIsSigned` holds only while today's visit is open, so it turns false
    // again after signing out.
    const rows = customersOfTask(own).filter(({ name }) => holdsWord(query.customerName, name)).map(customer => ({
      id: customer.id,
      customerName: customer.name,
      address: addressOf(customer),
      length: Math.round(metresBetween({ lng: Number(longitude), lat: Number(latitude) }, signPositionOf(customer.id) ?? pointOfStore(customer))),
      todayIsSigned: isOfToday(openVisitOf(user!, customer.id)),
      signedCount: counted.filter(({ customerId }) => customerId === customer.id).length,
    }))
    // Sorted before paging, so that the nearest customers come first across all pages and not just
    // within one.
    return paged(rows.sort((one, other) => one.length - other.length), query)
  },

  'GET /query/performance/visittask/sign/config': ({ query, user }) => {
    const { customerId, taskId } = need(query, 'customerId', 'taskId')
    const { signStartDateTime = null, signEndDateTime = null, duration, durationUnit, isMustGo } = taskOf(needOwnTask(taskId, user!))
    const open = openVisitOf(user!, customerId)
    // A visit still open from an earlier day gives null, as if he had not signed in.
    const signTime = isOfToday(open) ? open!.signIn.time : null
    return ok({ customerName: needCustomer(customerId).name, signStartDateTime, signEndDateTime, duration, durationUnit, isMustGo, signTime })
  },
  'POST /usecase/performance/visittask/signin': ({ body, user }) => {
    const { medicalizeId, isSignIn, sign } = needSign(body)
    const customerId = needCustomer(medicalizeId).id
    const open = openVisitOf(user!, customerId)
    if (isSignIn) {
      // Only a visit opened today blocks a new sign-in. One forgotten yesterday does not, or he
      // could never sign in there again.
      if (isOfToday(open)) return fail('您已在该客户签到，请先签退')
      visits.current.push({ salesmanId: user!.id, customerId, day: inDays(0), signIn: sign })
    } else {
      if (!open) return fail('请先签到')
      // Kept apart from the case above by its own code, so that the app can tell a visit of a past
      // day from none at all.
      if (!isOfToday(open)) return fail('当前时间已跨天', DAY_HAS_CHANGED)
      // Changes the stored record itself, which closes the visit for `openVisitOf`.
      open.signOut = sign
    }
    return ok(true)
  },
}
