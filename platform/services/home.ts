/*
 * Answers what a salesman's start screen asks for: his department, the menus he may open, badge
 * counts, banners, and keys or links for neighbouring services. Most replies come from constant
 * tables looked up by the user's postName, so a new post needs its entries there. The menu tables
 * hold codes as strings, and menuOf turns them into lists when they are asked for. Only the badge
 * counts are worked out from stores that change. No route here is wrapped in anonymous, and the
 * handlers read user with an exclamation mark, so they rely on a session having been found first.
 */
import type { PostName } from '../../src/core/session/roles'
import { customersWithProblems } from '../stores/files'
import { awaiting } from '../stores/requests'
import type { Salesman } from '../stores/salesmen'
import { need, ok, type Routes } from '../service'

/**
 * These fields are spread straight into the salesman-basic-info reply, so their names are part of
 * what the app receives.
 */
interface Place {
  departmentName: string
  divisionName: string
  divisionId: string
}

/**
 * The division halves are shared by several posts and spread into their entries, which keeps a
 * name and its id together.
 */
const clinics = { divisionName: '基层医疗事业部', divisionId: '7040869251959488512' }
const drugstores = { divisionName: '连锁药店事业部', divisionId: '6970202104975720448' }
/** The app shows no messages to this division's staff. */
const headquarters = { divisionName: '总部职能中心', divisionId: '7000295458140848128' }

/**
 * Looked up by postName. A post without an entry yields undefined, and spreading that adds no
 * fields to the reply.
 */
const places: Record<string, Place> = {
  推广经理: { departmentName: '杭州一片区', ...clinics },
  片区经理: { departmentName: '杭州一片区', ...clinics },
  省区经理: { departmentName: '浙江省区', ...clinics },
  副省区经理: { departmentName: '浙江省区', ...clinics },
  大区经理: { departmentName: '华东大区', ...clinics },
  消化经理: { departmentName: '浙江省区消化组', ...drugstores },
  医护助理: { departmentName: '杭州一片区', ...drugstores },
  财务岗: { departmentName: '财务中心', ...drugstores },
  职能部门: { departmentName: '信息技术部', ...headquarters },
}

/**
 * Each group is one string of codes with single spaces between them. All the groups must be
 * present, so a post that may open nothing in one of them has an empty string there.
 */
type MenuCodes = Record<'业务服务' | '出勤管理' | '内部协同' | '订单跟踪' | '报表统计' | '底部按钮', string>

/**
 * Spliced into the 内部协同 group of each post, alone or after other codes, so a code added here
 * reaches everybody.
 */
const everyone = '10013 10018 10044 10045 10048 10047'
/**
 * Several posts share this object or spread it with changes. A group given after the spread
 * replaces the whole string and adds nothing to it, so codes meant to stay must be repeated.
 */
const managers: MenuCodes = {
  业务服务: '1009 1002 1003 1004 10015 10029 10022 10050 10051 10052 10080 10090 10095 10097 10083 10025 10020',
  出勤管理: '10053 10200',
  内部协同: `1007 1008 10046 ${everyone}`,
  订单跟踪: '1019',
  报表统计: '10010 10011 10012 10023 10014 10024',
  底部按钮: '10 20 30 40',
}

/** What each role may open, by the codes that the app knows. */
const menus: Record<PostName, MenuCodes> = {
  推广经理: {
    业务服务: '1001 1009 1002 1003 1004 1005 10021 1006 10016 10015 10017 10060 10029 10040 10022 10051 10088 10052 10082 10090 10092 10093 10095 10096 10097 10084 10025 10019 10026 10020 10080 10083',
    出勤管理: '10053',
    内部协同: `1007 1008 10046 ${everyone}`,
    订单跟踪: '1019',
    报表统计: '10010 10011 10012 10023',
    底部按钮: '10 20 30',
  },
  片区经理: managers,
  省区经理: { ...managers, 订单跟踪: '1019 1029 1039' },
  副省区经理: managers,
  大区经理: { ...managers, 业务服务: '1002 1003 10015 10022 10050 10080 10083 10025', 订单跟踪: '1019 1029' },
  消化大区经理: managers,
  消化经理: {
    业务服务: '1002 1003 10022 10050 10091 10093 10094 10096',
    出勤管理: '10053 10201',
    内部协同: everyone,
    订单跟踪: '1029 1039',
    报表统计: '10010 10014',
    底部按钮: '10 20 30',
  },
  医护助理: { 业务服务: '1002 10022 10050 10091', 出勤管理: '10053 10201', 内部协同: everyone, 订单跟踪: '', 报表统计: '10014', 底部按钮: '10 30' },
  财务岗: { 业务服务: '1009 10082 10019 10020', 出勤管理: '', 内部协同: everyone, 订单跟踪: '1019', 报表统计: '10010 10023', 底部按钮: '10' },
  职能部门: { 业务服务: '1003 10029 10022', 出勤管理: '', 内部协同: everyone, 订单跟踪: '', 报表统计: '10010', 底部按钮: '10' },
}

/** The app has names of its own for the others. */
const buttonNames: Record<string, string> = { 10: '首页', 20: '任务中心', 30: '我的客户', 40: '我的团队' }

/** What each role may do in a customer's detail: the menu's group "Other". */
const forManagers = '1060 1020 1070 1030 1040 1050 1090'
/**
 * A post that is missing here gets the short list in menuOf instead.
 */
const customerActions: Partial<Record<PostName, string>> = {
  推广经理: '1010 1080 1060 1020 1070 1030 1040 1050',
  片区经理: `1010 ${forManagers}`,
  省区经理: forManagers,
  副省区经理: forManagers,
}

/**
 * Other is added last and so comes last in the reply. Splitting an empty string gives one empty
 * piece, which filter(Boolean) drops, so 订单跟踪 of 医护助理 becomes an empty list and not a button
 * without a code. Code 10 gets the name 首页, while 1019 has no entry in buttonNames and goes out
 * with an empty name.
 */
const menuOf = ({ postName }: Salesman) =>
  Object.entries({ ...menus[postName as PostName], Other: customerActions[postName as PostName] ?? '1060 1040 1050' }).map(([remark, codes]) => ({
    remark,
    businessSyStemMenuOuts: codes
      .split(' ')
      .filter(Boolean)
      .map(menuCode => ({ menuCode, menuName: buttonNames[menuCode] ?? '' })),
  }))

/**
 * The link decides the type: with one it is 1, without one it is 2 and linkValue stays empty.
 * resultBanners later uses that empty value to leave out pictures that lead nowhere.
 */
const banner = (image: string, linkValue = '') => ({ image: `/banners/${image}.svg`, externalLinkType: linkValue ? 1 : 2, linkValue })

/** The ones of the home screen. */
const banners = [banner('summer', '/outside/activity?topic=summer'), banner('newGoods', '/outside/activity?topic=newGoods'), banner('training')]
/** After a payment the links have another form: 2 is a page outside. */
const resultBanners = banners.filter(({ linkValue }) => linkValue)
  .map(({ image, externalLinkType, linkValue }, place) => ({ id: String(place + 1), image, linkType: 2, externalLinkType, outLinkValue: linkValue }))
const couponBanners = [banner('coupons'), banner('summer')]

export const routes: Routes = {
  'GET /query/person/salesman/salesman-basic-info': ({ user }) => {
    // Picks the fields one by one because the salesman's record also holds his password, which a
    // spread would send along.
    const { id, name, phone, postName } = user!
    return ok({ id, name, phone, postName, ...places[postName] })
  },
  'GET /query/system/business-menu': ({ query, user }) => {
    need(query, 'version')
    return ok(menuOf(user!))
  },
  'GET /query/commodity/variety/control/is-filing-subscription': ({ user }) => ok(user!.postName === '推广经理'),
  'GET /query/content/advertisement/list': ({ query, user }) => {
    // Position picks the set: 6 the coupon banners, 5 those shown after a payment, 1 the home
    // screen's. Any other position gets an empty list, and so does 财务岗 at position 1.
    const { Position } = need(query, 'TerminalType', 'Position')
    if (Position === '6') return ok(couponBanners)
    if (Position === '5') return ok(resultBanners)
    return ok(Position === '1' && user!.postName !== '财务岗' ? banners : [])
  },

  'POST /query/person/salesman/menu-badge': ({ body, user }) => {
    // The keys are menu codes, the same ones that the menus use. Both counts are taken on every
    // call, whichever codes were asked for. The reply keeps the order of the codes in the body,
    // and a code without a count, such as 1019, gets 0.
    const totals: Record<string, number> = { 1007: customersWithProblems(user!).length, 1008: awaiting(user!).length }
    return ok((body as string[]).map(menuCode => ({ menuCode, total: totals[menuCode] ?? 0 })))
  },

  'GET /PersonQuery/api/v1/LoginSignatureQuery/GetPlatformSignature': ({ query, user }) => {
    need(query, 'appId', 'role')
    return { body: { signature: `signature-${user!.id}` } }
  },
  'GET /api/poct/salesman-poct-token': ({ user }) => ok(`poct+${user!.id}`),
  'GET /query/person/zykl/url': ({ query, user, headers }) => {
    // The link is built from the Host header, so it leads back to the address under which the app
    // reached this server.
    need(query, 'terminalType')
    return ok(`http://${headers.host}/outside/granules?s=${user!.id}==`)
  },
  'GET /query/person/login/price-tag-login-key': ({ user }) => ok(`price-tag-${user!.id}`),
}
