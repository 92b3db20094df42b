/*
 * Serves made-up customers that are computed from their place in the list, so a fresh set always
 * comes out the same. The 53 kept in customers are shared by the routes, and enabling or closing
 * changes what later queries see. The list of 5,000 is built anew on each call and shows none of
 * those changes.
 */
import { isYes } from '../fields'
import { records } from '../records'
import { anonymous, fail, need, ok, paged, type Routes } from '../service'

const streets = ['人民路', '解放街', '建设大道', '和平巷']
const kinds = ['诊所', '单体药店', '连锁药店', '民营医院']
const surnames = ['王', '李', '张', '刘', '陈', '杨', '赵']

/**
 * Place 4 gives id '5', the name 惠民诊所（解放街5号店）, the contact 陈医生 and a disabled customer, since 4 %
 * 6 is 4.
 */
const makeCustomers = (count: number) =>
  Array.from({ length: count }, (_, place) => ({
    id: String(place + 1),
    name: `${['康宁', '仁和', '百草', '同济', '惠民'][place % 5]}${kinds[place % 4]}（${streets[place % 3]}${place + 1}号店）`,
    kind: kinds[place % 4],
    contact: `${surnames[place % 7]}医生`,
    phone: `139${String(place * 7919).padStart(8, '0')}`,
    enabled: place % 6 !== 4,
  }))

const customers = records(() => makeCustomers(53))

/** For the pages that show and measure the controls, not for the app. */
export const routes: Routes = {
  'GET /query/showcase/anonymous/customers': anonymous(({ query }) => {
    const { keyword = '', kind } = query as { keyword?: string; kind?: string }
    // An omitted keyword becomes '', which every name includes, so it filters nothing.
    return paged(customers.current.filter(customer => customer.name.includes(keyword) && (!kind || customer.kind === kind)), query)
  }),
  'GET /query/showcase/anonymous/all-customers': anonymous(() => ok(makeCustomers(5_000))),
  'GET /query/showcase/anonymous/customer': anonymous(({ query }) => {
    const { id } = need(query, 'id')
    return ok(customers.current.find(customer => customer.id === id))
  }),
  'POST /usecase/showcase/anonymous/enable-customer': anonymous(({ body }) => {
    const { id, enabled } = need(body, 'id', 'enabled')
    const customer = customers.current.find(customer => customer.id === id)
    if (!customer) return fail('客户不存在')
    customer.enabled = isYes(enabled)
    return ok()
  }),
  'POST /usecase/showcase/anonymous/close-customers': anonymous(({ body }) => {
    const { ids, reason } = body as { ids: string[]; reason?: string }
    if (!reason) return fail('请填写关闭原因')
    // Ids that match no customer are passed over. The reason is demanded but not kept.
    customers.current = customers.current.filter(({ id }) => !ids.includes(id))
    return ok()
  }),
}
