/*
 * Serves a salesman's requests about his control groups: lists of groups, members and districts,
 * and the changes to them. Handlers that take a group id get the group through needGroup together
 * with the caller, then read that object or change it in place. New members pass through the same
 * check when a group is made and when it grows. Dissolving a group or letting a customer go only
 * files a request here, and the membership stays as it was.
 */
import { purchasesOf } from '../customers/purchases'
import { holdsWord, isAmong, needTexts } from '../fields'
import { isDissolving, isLeaving, needMembers } from '../groups/applications'
import { byInitial } from '../initials'
import { fail, need, ok, paged, Refusal, type Call, type Routes } from '../service'
import type { Area } from '../stores/areas'
import {
  controlGroups, groupOf, groupsOf, heldBy, holdingOf, needGroup, newId, ownerOf, runningOutFor, unitOf, type ControlGroup,
} from '../stores/controlGroups'
import { addressOf, customersOf, needCustomer, salesmanOfCustomer } from '../stores/customers'
import { fileRequest } from '../stores/requests'
import { departmentNameOf, fullDepartmentOf, type Salesman } from '../stores/salesmen'
import { now } from '../times'

/** A salesman's control groups, their members and their joint units. */

const QUERY = 'GET /query/commodity/controlgroup'
const USECASE = 'POST /usecase/commodity/controlgroup'

/**
 * The Set tells areas apart by object identity, so this relies on there being one object for each
 * area. Undefined areas drop out in the flatMap.
 */
const districtsOf = (areas: (Area | undefined)[]) =>
  [...new Set(areas)].flatMap(area => (area ? [{ areaId: area.id, areaCode: area.code, areaName: area.name }] : []))
const groupDistricts = ({ user }: Call) => ok(districtsOf(groupsOf(user!).map(({ area }) => area)))

/**
 * imminentReleaseCount counts different goods over the whole group: if goods 1 and 2 run out for
 * one member and goods 2 for another, the answer is 2. The same field in memberRow counts for one
 * customer, so the members' numbers may add up to more.
 */
const groupRow = (group: ControlGroup) => ({
  id: group.id,
  name: group.name,
  customerCount: group.customerIds.length,
  imminentReleaseCount: new Set(group.customerIds.flatMap(id => runningOutFor(group, id).map(({ goodsId }) => goodsId))).size,
  Address: group.area?.fullName ?? '',
  createTime: group.createTime,
  departmentFullName: fullDepartmentOf(ownerOf(group)),
  salesmanName: ownerOf(group).name,
})

/**
 * Joins the customer's record, his purchases and his standing in the group. A customer who has
 * bought nothing gets null as lastOrderTime, and deleteStatus is 1 while his leaving is being
 * decided, otherwise 0.
 */
function memberRow(group: ControlGroup, customerId: string) {
  const customer = needCustomer(customerId)
  const { count, amount, lastTime } = purchasesOf(customerId)
  return {
    customerId, customerName: customer.name, contact: customer.contact, phone: customer.phone, location: addressOf(customer),
    orderCount: count,
    orderAmount: amount,
    lastOrderTime: lastTime ?? null,
    controlCount: heldBy(group, customerId).length,
    imminentReleaseCount: runningOutFor(group, customerId).length,
    deleteStatus: Number(isLeaving(group, customerId)),
    isJoinOther: !!unitOf(group, customerId),
  }
}

/** Those who may join; who is in that group already needs nothing more. */
function newcomers(body: unknown, user: Salesman, group?: ControlGroup) {
  // Duplicates go first, so callers may take the length of the result as the number of different
  // customers.
  const ids = [...new Set(needTexts(body, 'customerIds'))].filter(id => !group?.customerIds.includes(id))
  for (const customer of ids.map(needCustomer)) {
    // The given group's own members are already filtered out, so a group found here is a different
    // one. A customer may be in one group at a time.
    const present = groupOf(customer.id)
    if (present) throw new Refusal(`${customer.name}已在【${present.name}】中`)
    if (!customer.isEnable || !customersOf(user).includes(customer)) throw new Refusal(`${customer.name}不能加入专销组`)
  }
  // Reached only when every customer has passed; one refusal throws before the caller has changed
  // anything.
  return ids
}

function needFreeName(name: string, group?: ControlGroup) {
  // Looks through the groups of all salesmen, not just the caller's. The group being renamed is
  // left out, so keeping its present name is no clash.
  if (controlGroups.current.some(other => other !== group && other.name === name)) throw new Refusal('群名称已存在')
  return name
}

export const routes: Routes = {
  [`${QUERY}/control-group-existcontrolgroup`]: ({ user }) => ok(groupsOf(user!).length > 0),
  [`${QUERY}/area-list`]: groupDistricts,
  [`${QUERY}/area-province-list`]: groupDistricts,
  [`${QUERY}/control-group-customer-count-info`]: ({ query, user }) => {
    need(query, 'isSalesman')
    // The keyword is held against the group's name and the names of its members together, so a
    // group can be found through a customer.
    const found = groupsOf(user!).filter(({ name, area, customerIds }) =>
      isAmong(query.areaId, area?.id) && holdsWord(query.keyWord, name, ...customerIds.map(id => needCustomer(id).name)),
    )
    return paged(found.map(groupRow), query)
  },
  [`${QUERY}/salesman-province-list`]: ({ query, user }) => {
    const owner = ownerOf(needGroup(query.id, user!))
    return ok([{ salesmanName: owner.name, departmentName: departmentNameOf(owner) }])
  },
  [`${QUERY}/is-dissolve-group-auditing`]: ({ query, user }) => ok(isDissolving(needGroup(query.id, user!))),
  'GET /query/commodity/jointcontrols': ({ query, user }) => ok({ isSet: needGroup(query.controlGroupId, user!).units.length > 0 }),

  [`${QUERY}/jointcontrolgroupcustomer-page-list`]: ({ query, user }) => {
    const group = needGroup(query.controlGroupId, user!)
    const { pageIndex, pageSize } = need(query, 'pageIndex', 'pageSize')
    // Members of joint units go first, unit by unit, so that those of one unit stand side by side
    // before the list is cut into pages.
    const joined = group.units.flatMap(({ customerIds }) => customerIds)
    // The Set keeps the first place of each id, so joined customers aren't repeated among the
    // rest. Pages count from 1: page 2 of size 10 skips 10 and takes the 11th to the 20th.
    const page = [...new Set([...joined, ...group.customerIds])].slice((Number(pageIndex) - 1) * Number(pageSize)).slice(0, Number(pageSize))
    // Customers without a unit all map to undefined and form one entry with a null jointControlId.
    // A unit that straddles two pages appears on both, each time with the members of that page.
    // commCount is read from the unit's first customer, who stands for the whole unit.
    const groupCustomer = [...new Set(page.map(id => unitOf(group, id)))].map(unit => ({
      jointControlId: unit?.id ?? null,
      commCount: unit ? heldBy(group, unit.customerIds[0]!).length : 0,
      member: page.filter(id => unitOf(group, id) === unit).map(id => memberRow(group, id)),
    }))
    // customerCount is the size of the whole group, not of the page.
    return ok({ customerCount: group.customerIds.length, groupCustomer })
  },

  /** With a group, its members and who of them holds the goods; without one, all his customers. */
  [`${QUERY}/control-group-customercontrolpinyin`]: ({ query, user }) => {
    const group = query.GroupId ? needGroup(query.GroupId, user!) : undefined
    // ProductId is required only when a group is given. Without a group, or when nobody holds the
    // goods, the list is empty and isPicked is false for everyone.
    const holders = (group && holdingOf(group, need(query, 'ProductId').ProductId)?.rights) ?? []
    const all = group ? group.customerIds.map(needCustomer) : customersOf(user!)
    const found = all.filter(one =>
      holdsWord(query.QueryValue, one.name, one.contact, one.phone) && isAmong(query.AreaCode, one.area.code) &&
      holdsWord(query.salesmanValue, salesmanOfCustomer(one).name),
    )
    const customerList = byInitial(found).map(([pinYinTitle, customers]) => ({
      pinYinTitle,
      customerInfoPinYinOutList: customers.map(one => ({
        id: one.id, customerName: one.name, contact: one.contact, phone: one.phone, address: addressOf(one), isEnable: one.isEnable,
        isJoinOther: !!groupOf(one.id), isPicked: holders.some(({ customerId }) => customerId === one.id),
      })),
    }))
    // The districts come from all the customers, not from those found, so that filtering by one
    // district doesn't take the others off the list.
    return ok({ customerList, areaList: districtsOf(all.map(({ area }) => area)) })
  },

  [`${USECASE}/control-group-add`]: ({ body, user }) => {
    const name = needFreeName(need(body, 'controlGroupName').controlGroupName)
    const customerIds = newcomers(body, user!)
    // Counted after duplicates are removed, so one customer sent twice doesn't make a group. It
    // also guarantees the first customer, from whom the new group takes its area and its owner.
    if (customerIds.length < 2) return fail('专销组至少需要两个客户')
    const { area, salesmanId } = needCustomer(customerIds[0])
    controlGroups.current.unshift({ id: newId(), name, area, ownerId: salesmanId, createTime: now(), customerIds, units: [], holdings: [] })
    return ok(true)
  },
  [`${USECASE}/control-group-add-customer`]: ({ body, user }) => {
    const group = needGroup(need(body, 'groupId').groupId, user!)
    // The arguments are worked out before unshift runs, so a refusal leaves the list untouched.
    // Sending only present members adds nothing and still succeeds.
    group.customerIds.unshift(...newcomers(body, user!, group))
    return ok(true)
  },
  [`${USECASE}/set-name`]: ({ body, user }) => {
    const { id, name } = need(body, 'id', 'name')
    const group = needGroup(id, user!)
    group.name = needFreeName(name, group)
    return ok(true)
  },
  [`${USECASE}/control-group-dissolve`]: ({ body, user }) => {
    const { id, reson } = need(body, 'id', 'reson', 'groupName')
    const group = needGroup(id, user!)
    if (isDissolving(group)) return fail('该专销组已有解散申请正在审核中')
    // The member list is copied, so that later changes to the group don't alter the request. The
    // name comes from the group, not from the body.
    fileRequest('JSQZ', user!, { groupId: id, groupName: group.name, customerIds: [...group.customerIds] }, reson)
    return ok(true)
  },
  [`${USECASE}/control-group-dissolve-customer`]: ({ body, user }) => {
    const { id, groupId, reson } = need(body, 'id', 'groupId', 'reson', 'groupName')
    const group = needGroup(groupId, user!)
    // Called for its check alone; the result isn't needed.
    needMembers(group, [id])
    if (isLeaving(group, id)) return fail('该客户已有申请正在审核中')
    fileRequest('TCCY', user!, { groupId, groupName: group.name, customerId: id }, reson)
    return ok(true)
  },

  'POST /usecase/commodity/jointcontrols/bind': ({ body, user }) => {
    const group = needGroup(need(body, 'controlGroupId').controlGroupId, user!)
    const customerIds = needMembers(group, [...new Set(needTexts(body, 'customerIds'))])
    if (customerIds.length < 2) return fail('请至少选择两家门店')
    // A customer belongs to one unit at most, which unitOf and the grouping of the member list
    // depend on.
    if (customerIds.some(id => unitOf(group, id))) return fail('所选门店已设置合并专销')
    group.units.unshift({ id: newId(), customerIds })
    return ok(true)
  },
  'POST /usecase/commodity/jointcontrols/unbinding': ({ body, user }) => {
    const { controlGroupId, jointControlId } = need(body, 'controlGroupId', 'jointControlId')
    const group = needGroup(controlGroupId, user!)
    // An id that matches no unit leaves the list as it was and still answers true, so unbinding
    // twice is harmless.
    group.units = group.units.filter(({ id }) => id !== jointControlId)
    return ok(true)
  },

  'POST /api/log-record/video-related-event-tracking': ({ body }) => {
    need(body, 'logRecordType', 'businessId', 'content')
    return ok()
  },
}
