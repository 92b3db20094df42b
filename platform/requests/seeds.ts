/*
 * Fills the shared request list with sample applications, some waiting, some passed, some failed.
 * The four functions below look up customers, staff, goods and orders by name or id, build the
 * case that each kind needs, and hand it to `seed`, which files it, backdates it and marks its
 * steps. Names must match records of the other stores. The length of `requests.current` sets most
 * filing times and the made-up details of the registrations, so moving a call shifts what comes
 * after it.
 */
import dayjs from 'dayjs'
import { redesignationOf } from '../groups/applications'
import { discount } from '../orders/dealerDiscount'
import { orderId } from '../orders/seeds'
import { longId, records } from '../records'
import { areaNamed } from '../stores/areas'
import { groupNamed } from '../stores/controlGroups'
import { customerNamed, customerTypes } from '../stores/customers'
import { departmentNamed } from '../stores/departments'
import { goodsNamed } from '../stores/goods'
import { needOrder } from '../stores/orders'
import { regionNamed } from '../stores/regionalRights'
import { fileRequest, requests, Status, type Cases, type Kind } from '../stores/requests'
import { salesmanNamed } from '../stores/salesmen'
import { caseOf, needTherapyPlan, therapyPlanId } from '../stores/therapies'
import { inDays, TIME } from '../times'

/** It waits for its first approver or for its last one, or that one has decided. */
type Standing = 'first' | 'last' | 'passed' | 'failed'

/**
 * What a seed may add to its case. `opinion` is read for a failed request alone; `reason` goes to
 * `fileRequest` for any standing.
 */
interface Particulars {
  reason?: string
  opinion?: string
  /** The end of its id, where a message leads to it. */
  number?: number
}

const customer = (name: string) => customerNamed(name).id
/**
 * Names are parted by one space, so a name can't hold a space itself. An empty string would still
 * give one name, the empty one, which is why `register` tests `similar` before it calls this.
 */
const customers = (names: string) => names.split(' ').map(customer)
const person = (name: string) => salesmanNamed(name).id

/** Each is filed some hours before the one above it, or with its order. A passed one tells how the other stores came to be as they are. */
function seed<K extends Kind>(kind: K, applicant: string, standing: Standing, about: Cases[K], { reason, opinion, number }: Particulars = {}) {
  // Filing comes first because it yields the request and its steps; the lines below then overwrite
  // its time, its id and the state of its steps.
  const request = fileRequest(kind, salesmanNamed(applicant), about, reason)
  // A case with an `orderId` takes the order's own time. The others go back from now by the length
  // of the list, read after the filing: with 3 requests on it, 200 + 3 × 137 = 611 minutes.
  const filedAt = 'orderId' in about ? dayjs(needOrder(about.orderId).createTime) : dayjs().subtract(200 + requests.current.length * 137, 'minute')
  request.createTime = filedAt.format(TIME)
  // The id is replaced only when a number is given, and 0 counts as none.
  if (number) request.id = longId(84, number)

  // The steps already decided: none for `first`, all but the last for `last`, all for the other
  // two. With a single step, `last` therefore looks the same as `first`. The slice copies the list
  // but not the steps, so changes to them reach the request.
  const decided = { first: [], last: request.steps.slice(0, -1), passed: request.steps, failed: request.steps }[standing]
  // Decisions follow one another at 47 minutes: the first step is dated 47 minutes after the
  // filing, the second 94, the third 141.
  decided.forEach((step, place) => Object.assign(step, { status: Status.passed, time: filedAt.add((place + 1) * 47, 'minute').format(TIME) }))
  // Works because these two standings are spelled like the keys of `Status`. A waiting request
  // keeps the status that `fileRequest` gave it.
  if (standing === 'passed' || standing === 'failed') request.status = Status[standing]
  // A failed request was passed by all its approvers but the last. That step was marked passed
  // just above and keeps its time; its status is now overwritten and a remark added. The request
  // must have at least one step.
  if (standing === 'failed') Object.assign(decided.at(-1)!, { status: Status.failed, remark: opinion ?? '申请资料不全，请补充后重新提交' })
}

/**
 * The order counts: `thrice` takes the cases by position, and two swapped cases of one kind would
 * still compile.
 */
type Threefold<K extends Kind> = [waits: Cases[K], passed: Cases[K], failed: Cases[K]]

/** One of 李晓梅's in each state. */
function thrice<K extends Kind>(kind: K, reason: string, [waits, passed, failed]: Threefold<K>, more: Partial<Record<Standing, Particulars>> = {}) {
  // `more` is spread after `reason`, so a reason given there for one standing wins over the common
  // one. A standing without an entry spreads nothing.
  seed(kind, '李晓梅', 'last', waits, { reason, ...more.last })
  seed(kind, '李晓梅', 'passed', passed, { reason, ...more.passed })
  seed(kind, '李晓梅', 'failed', failed, { reason, ...more.failed })
}

function seedRegistrations() {
  const register = (applicant: string, standing: Standing, name: string, similar?: string, particulars?: Particulars) => {
    // Read before this registration is filed, it makes the details differ from one store to the
    // next. With 4 requests on the list the licence number ends in 104, the house number is 4 × 13
    // + 20 = 72 and the longitude 120.104.
    const place = requests.current.length
    const similarIds = similar ? customers(similar) : []
    // Adding 100 keeps the ending at three digits up to place 899, and so the whole number at 18
    // characters.
    const businessLicenseNo = `91330100MA2${similar ? '0000' : '7316'}${String(place + 100)}`
    const store = {
      name,
      type: customerTypes[name.includes('药') ? '单体药店' : '诊所'],
      salesmanId: person(applicant),
      area: areaNamed('西湖区'),
      street: `文二西路${place * 13 + 20}号`,
      businessLicenseNo,
      licences: [{ name: '营业执照', no: businessLicenseNo, pictures: ['/papers/licence.svg'] }],
    }
    seed('KHZC', applicant, standing, { customer: store, position: { longitude: 120.1 + place / 1_000, latitude: 30.28 }, similarIds }, particulars)
  }
  // The empty string stands for no similar customers, so that the particulars can follow in their
  // own position.
  register('李晓梅', 'first', '桃源里诊所', '', { number: 11 })
  register('李晓梅', 'last', '云栖诊所')
  register('杨帆', 'last', '康宁中医诊所', '康宁诊所 康宁诊所（中医科）')
  for (const name of '九莲药店 嘉绿诊所 骆家庄药店 星洲诊所 竞舟药店'.split(' ')) register('杨帆', 'last', name)
  register('杨帆', 'last', '益民仁济大药房', '益民大药房 仁济大药房（人民路店） 仁济大药房（文三路店） 仁济大药房（江城路店） 安康大药房 百姓缘大药房（学院路店）')
  for (const name of '紫金港诊所 政苑药店 府新诊所 莲花街药店'.split(' ')) register('黄丽娟', 'last', name)
  register('李晓梅', 'passed', '和平里中医诊所', '', { number: 1 })
  register('李晓梅', 'failed', '惠民门诊部', '惠民诊所', { opinion: '与已有客户“惠民诊所”重复' })
}

function seedCustomerRequests() {
  seed('CGSQ', '李晓梅', 'last', { customerId: customer('金桥诊所') }, { number: 2 })
  seed('CGSQ', '刘洋', 'last', { customerId: customer('清波诊所') })
  seed('CGSQ', '刘洋', 'failed', { customerId: customer('紫阳药店') }, { opinion: '经营范围不符' })

  // The salesman handing over comes first and the one taking over second; both are names, so the
  // compiler can't tell a swap.
  const move = (names: string, from: string, to: string) => ({ customerIds: customers(names), fromId: person(from), toId: person(to) })
  const reason = '片区内重新划分拜访路线，就近维护'
  seed('MDZY', '王建国', 'last', move('良渚诊所 瓶窑药店', '张伟', '杨帆'), { reason })
  seed('MDZY', '刘洋', 'first', move('望江诊所', '刘洋', '杨帆'), { reason, number: 13 })
  thrice('MDZY', reason, [move('长青药店', '李晓梅', '杨帆'), move('清波诊所', '李晓梅', '刘洋'), move('惠民诊所', '李晓梅', '刘洋')], {
    failed: { number: 3, opinion: '该客户近 30 天内有未完成订单' },
  })

  const files = ['/papers/licence.svg', '/papers/permit.svg']
  // The applying side comes first. It counts as the main store when its name contains 总部, so
  // 仁济连锁总部 gives true and 仁济大药房（人民路店） false.
  const chain = (apply: string, bind: string) => ({ applyId: customer(apply), bindId: customer(bind), isMainStoreApply: apply.includes('总部'), files })
  thrice('LSBD', '', [chain('仁济连锁总部', '闲林药店'), chain('仁济大药房（人民路店）', '仁济连锁总部'), chain('仁济连锁总部', '五常药店')], { passed: { number: 4 } })
  seed('LSBD', '张伟', 'last', { ...chain('西溪药店', '仁济连锁总部'), isByCustomer: true })
  seed('LSBD', '李晓梅', 'first', { ...chain('瑞丰药店', '仁济连锁总部'), isByCustomer: true })
  seed('LSBD', '李晓梅', 'first', { ...chain('仁济连锁总部', '瑞丰药店'), isByCustomer: true })

  // The wholesale company is looked up among the customers too, so it must have a record there.
  const wholesale = (name: string) => ({ companyId: customer('浙江康达医药批发有限公司'), customerId: customer(name) })
  thrice('SYBD', '', [wholesale('朝晖诊所'), wholesale('益民大药房'), wholesale('瑞丰药店')], { last: { number: 5 } })
  seed('SYBD', '陈立新', 'last', wholesale('鼓楼药店'), { number: 31 })

  const plan = (names: string) => ({ customerIds: customers(names) })
  thrice('TCKH', '已纳入门诊统筹，处方量稳定', [plan('天和药店 长青药店'), plan('康宁诊所 惠民诊所'), plan('瑞丰药店')])

  const store = (name: string) => ({ customerId: customer(name) })
  thrice('MDZBJRZXZ', '门店刚开业，还没有确定主营品种', [store('朝晖诊所'), store('长青药店'), store('金桥诊所')], { failed: { opinion: '周边已有专销组，请就近加入' } })

  const bind = (to: string, names: string) => ({ salesmanId: person(to), customerIds: customers(names) })
  thrice('XHBD', '', [bind('马春兰', '天和药店 长青药店'), bind('孙丽华', '康宁诊所'), bind('马春兰', '瑞丰药店')])
  thrice('XHJB', '库存已消化完毕', [bind('高志远', '同德诊所'), bind('孙丽华', '益民大药房'), bind('孙丽华', '城东社区卫生服务站')])
  thrice('YHZLBD', '', [bind('林静', '朝晖诊所'), bind('周小燕', '康宁诊所'), bind('林静', '金桥诊所')], { passed: { number: 51 } })
  seed('YHZLBD', '王建国', 'last', bind('许婷婷', '彭埠诊所'))
  thrice('YHZLJB', '驻店服务期已满', [bind('许婷婷', '滨江仁和诊所'), bind('林静', '惠民诊所'), bind('周小燕', '康宁诊所')])
}

function seedStaffRequests() {
  const departmentId = departmentNamed('杭州一片区').id
  seed('KTZH', '王建国', 'first', { name: '程思远', phone: '13700000101' })
  seed('KTZH', '刘洋', 'last', { name: '陶文静', phone: '13700000102', departmentId })
  seed('KTZH', '刘洋', 'first', { name: '方晓彤', phone: '13700000103' }, { number: 12 })
  seed('YHZLKTZH', '王建国', 'first', { name: '夏雨', phone: '13700000104' })

  const closing = (name: string, days: number) => ({ salesmanId: person(name), closeOn: inDays(days) })
  const reason = '本人因家庭原因提出离职，客户已交接完毕'
  seed('GBZH', '王建国', 'last', closing('邓超群', 5), { reason, number: 21 })
  thrice('GBZH', reason, [closing('钱志强', 7), closing('蒋文斌', -45), closing('杨帆', -2)])
  seed('YHZLGBZH', '王建国', 'last', closing('许婷婷', 14), { reason })
  // `seed` itself writes to the request and its steps, so the mark on the salesmen is set here.
  for (const name of ['邓超群', '许婷婷']) salesmanNamed(name).isLeaving = true

  // All figures follow from the score: 92 gives 126 visits, 67 records and a prescription total of
  // 368. A score below 25 would make the record count negative.
  const probation = (name: string, score: number) => ({
    salesmanId: person(name), visitCount: score + 34, putOnRecordCount: score - 25, totalPrescription: score * 4, score,
  })
  thrice('YHZLZZ', '', [probation('林静', 92), probation('许婷婷', 88), probation('周小燕', 58)], { failed: { opinion: '考试分数未达标' } })
  thrice('YWYTK', '预存款暂时用不上', [{ amount: 1_200 }, { amount: 500 }, { amount: 3_000.5 }], { failed: { opinion: '账户余额不足' } })
}

function seedGoodsRequests() {
  // The order goes through `discount` before the waiting request is filed on it. These three
  // requests bear the times of their orders, not times worked out from the list.
  discount(needOrder(orderId(50)))
  thrice('JXSYH', '', [{ orderId: orderId(50) }, { orderId: orderId(19) }, { orderId: orderId(29) }], { failed: { opinion: '优惠幅度超出权限' } })
  seed('LFDTSP', '刘洋', 'last', caseOf(needTherapyPlan(therapyPlanId(1))))

  // The customers and the areas are the same for each call; the goods alone vary, and several may
  // be given.
  const region = (...names: string[]) => regionNamed('康宁诊所 惠民诊所', names, '西湖区 余杭区')
  thrice('KTDJKX', '两家诊所月销量稳定，申请区域保护', [region('川贝枇杷糖浆', '急支糖浆'), region('咽炎片'), region('强力枇杷露')])
  seed('JCDJKX', '李晓梅', 'last', region('咽炎片'), { reason: '连续两个月动销不足' })

  const group = (groupName: string) => ({ groupId: groupNamed(groupName).id, groupName })
  const redesignation = redesignationOf(groupNamed('文三路诊所组'), goodsNamed('蛇胆川贝液').id, customers('永泰诊所 济世堂药店'))
  seed('CXZD', '李晓梅', 'last', redesignation, { reason: '原专销客户两个月没有进货' })
  seed('TCCY', '李晓梅', 'last', { ...group('古墩路药店组'), customerId: customer('德心堂药店') }, { reason: '多次低于指导价销售' })
  seed('JSQZ', '李晓梅', 'last', { ...group('杏林中医组'), customerIds: customers('杏林中医诊所 金桥诊所') }, { reason: '两家诊所经营品种已不重合' })
}

records(() => {
  // Registrations come first, so they get the latest times; each later group lies further back,
  // apart from requests dated by an order.
  seedRegistrations()
  seedCustomerRequests()
  seedStaffRequests()
  seedGoodsRequests()
  // Seeding goes backwards in time, so the list is turned round in place, once, after the last
  // seed.
  requests.current.reverse()
})
