/*
 * Keeps salesmen's field reports and shows a salesman those they filed. Both POST routes end in
 * `report`, differing in the kind fields they hand over, and both GET routes read through
 * `reportsOf`. The one shared list holds everybody's reports, with new ones put at the front.
 */
import { longId, records } from '../records'
import { fail, need, ok, paged, type Call, type Fields, type Routes } from '../service'
import { customerNamed, needCustomer } from '../stores/customers'
import { provinceOf } from '../stores/departments'
import { salesmanNamed, type Salesman } from '../stores/salesmen'
import { daysAgo, now } from '../times'

const CollectType = { collection: 1, expert: 2 } as const

interface Report {
  id: string
  salesmanId: string
  collectType: number
  customerId: string
  medicalizeName?: string
  collectTime: string
  collectShape: number
  remark: string
  imgUrl: string
  createTime: string
}

/**
 * The two seeds take numbers 1 and 2, so the first report filed later gets 3 from `length + 1`.
 * That numbering relies on reports not being removed from the list.
 */
const reports = records(() =>
  ['王建国', '李晓梅'].map((salesman, place): Report => ({
    id: longId(28, place + 1), salesmanId: salesmanNamed(salesman).id, collectType: CollectType.collection, customerId: customerNamed('康宁诊所').id,
    collectTime: daysAgo(4), collectShape: 2, remark: '儿科处方 12 张', imgUrl: '/papers/copy.svg', createTime: daysAgo(3),
  })),
)

const reportsOf = ({ id }: Salesman) => reports.current.filter(({ salesmanId }) => salesmanId === id)

function report({ body, user }: Call, kind: Pick<Report, 'collectType' | 'medicalizeName'>) {
  const { customerId, collectTime, collectShape, imgUrl } = need(body, 'customerId', 'collectTime', 'collectShape', 'imgUrl')
  // The record is built in full before `unshift` runs, so an exception from `needCustomer` leaves
  // the list as it was. A missing remark is stored as an empty string.
  reports.current.unshift({
    id: longId(28, reports.current.length + 1), salesmanId: user!.id, createTime: now(), ...kind,
    customerId: needCustomer(customerId).id, collectTime, collectShape: Number(collectShape), remark: String((body as Fields).remark ?? ''), imgUrl,
  })
  return ok(true)
}

/** Prescription collections and experts' sit-ins, each known to whoever reported it. */
export const routes: Routes = {
  'GET /query/expandbusiness/marketing-services/record-list': ({ query, user }) => {
    // Query values arrive as text while the stored kind is a number, so without `Number` the
    // strict comparison below would match nothing.
    const collectType = Number(need(query, 'collectType').collectType)
    return paged(reportsOf(user!).filter(one => one.collectType === collectType).map(({ id, customerId, createTime }) => ({
      id, customerName: needCustomer(customerId).name, provinceName: provinceOf(user!.departmentId).name, createTime,
    })), query)
  },
  'GET /query/expandbusiness/marketing-services/details': ({ query, user }) => {
    // The search covers the caller's own reports, so another salesman's id gets the same refusal
    // as an unknown one.
    const found = reportsOf(user!).find(({ id }) => id === query.id)
    return found ? ok({ ...found, customerName: needCustomer(found.customerId).name }) : fail('记录不存在')
  },

  'POST /usecase/expandbusiness/marketing-services/add-case-prescription-collection': call => report(call, { collectType: CollectType.collection }),
  'POST /usecase/expandbusiness/marketing-services/add-expert-consultation-activities': call =>
    report(call, { collectType: CollectType.expert, ...need(call.body, 'medicalizeName') }),
}
