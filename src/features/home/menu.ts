import type { MenuItem } from '@/core/session/businessMenu'
import type { Host } from '@/core/screen/host'
import type { OpenArguments, ScreenName } from '@/core/pages/screens'
import type { MenuLabel } from './menuIcons'
import { openConsignment, openCrp, openGranules, openLinkAi, openPoct, openPriceTag, registerBranchRoom, registerCustomer, showCancellation } from './outside'
import type { StateNumber } from './records'

/** The home screen, as a menu entry sees it. */
export interface Opener {
  host: Host
  /** In a sheet over it. */
  showWorkOrders: () => void
}

export type Click = (home: Opener) => unknown

export interface MenuEntry {
  /** The server's code; the entries for single order states have none. */
  code?: string
  label: MenuLabel
  click: Click
  /** Only with the server's leave to file purchases. */
  needsSubscription?: boolean
  /** Hidden from the accounts of those who review the app. */
  isAuthHide?: boolean
  /** Stands in the corner, whatever waits. */
  corner?: string
  /** What waits behind it. */
  counts?: Waiting
}

export type Waiting = keyof StateNumber | 'approvals' | 'chats'

const go = <N extends ScreenName>(screen: N, ...rest: OpenArguments<N>): Click => ({ host }) => host.open(screen, ...rest)
/** For a screen that both applications have. */
const IN_SUB_APP = { app: 'framework' } as const
const outside = (open: (host: Host) => unknown): Click => ({ host }) => open(host)
const orders = (tabActive: string) => go('/MyOrder', { tabActive, navTitle: '订单跟踪' })
export const openAllOrders = orders('all')
const report = (title: MenuLabel) => ({ label: title, click: go('StatementView', { title }, { fresh: true }) })

/** Everything the home screen can lead to, in the order in which it is shown. */
export const menuConfig = {
  业务服务: [
    { code: '1001', label: '注册客户', click: outside(registerCustomer) },
    { code: '1009', label: '账户余额', click: go('/AccountBalance') },
    { code: '1002', ...report('客户维护跟进') },
    { code: '1003', label: '商品列表', click: go('Category') },
    { code: '1004', label: '门店连锁', click: go('ChainChoose', {}, IN_SUB_APP) },
    { code: '1005', label: '一证多室', click: outside(registerBranchRoom) },
    { code: '10021', label: '含特制剂业务', click: go('AnesthesiaPick') },
    { code: '1006', label: '我要下单', click: go('OrderCustomer', {}, { fresh: true }) },
    { code: '10016', label: '券商城', click: go('CouponMall') },
    { code: '10015', label: '专销直供', click: go('SelectControlType') },
    { code: '10017', label: '申购备案', click: go('ApplyBuyGoods', {}, IN_SUB_APP), needsSubscription: true },
    { code: '10060', label: '购买物料', click: go('MaterialStoreCity') },
    { code: '10029', label: '我的工单', click: home => home.showWorkOrders() },
    { code: '10040', label: '天麻代销', click: outside(openConsignment) },
    { code: '10022', label: '追溯查询', click: go('SearchSym', {}, IN_SUB_APP) },
    { code: '10050', label: '学术会议', click: go('MeetingList', {}, IN_SUB_APP) },
    { code: '10051', label: '破损赔付申请', click: go('OrderAfterSales') },
    { code: '10080', label: '客户约定返利', click: go('AgreedCustomerRebate') },
    { code: '10090', label: '买贵就赔', click: go('ExpensiveCustomer') },
    { code: '10088', label: '库存盘点', click: go('StockTaking') },
    { code: '10052', label: '到店核查', click: go('StoreCheck') },
    { code: '10091', label: '疗法打透', click: go('TherapyPunchThoughList') },
    { code: '10092', label: '担保码', click: go('CodeList') },
    { code: '10093', label: 'POCT快检', click: outside(openPoct) },
    { code: '10094', label: 'CRP', click: openCrp },
    { code: '10095', label: '统筹客户', click: go('OverallCustomers') },
    { code: '10096', label: '中药颗粒', click: outside(openGranules) },
    { code: '10097', label: '纸质首营管理', click: go('PaperFirstCamp') },
    { code: '10082', label: '补打出库单', click: go('/supplementOutboundOrder', {}, IN_SUB_APP) },
    { code: '10083', label: '授信担保', click: go('CreditGuarantee') },
    { code: '10084', label: '召回记录', click: go('CallBackGoodsList') },
    { code: '10019', label: '白条资料补充(个人)', click: go('/XSLoanCustomer') },
    { code: '10020', label: '白条开通查询', click: go('/xsLoanCustomerApplyList') },
    { code: '10025', label: '商业绑定', click: go('/BusinessBind') },
    { code: '10026', label: '价签机', click: outside(openPriceTag) },
  ],
  出勤管理: [
    { code: '10053', label: '拜访', click: go('SignVisitList') },
    { code: '10200', label: '巡检管理', click: go('PatrolScheme') },
    { code: '10201', label: '消化坐诊', click: go('MyVisit') },
  ],
  内部协同: [
    { code: '1007', label: '待处理问题', click: go('FirstCampProblem', { navTitle: '首营问题', Index: 0 }) },
    { code: '1008', label: '我的审批', click: go('MyApprovalPick'), counts: 'approvals' },
    { code: '10013', label: '我的申请', click: go('/MyApply', {}, IN_SUB_APP) },
    { code: '10018', label: '在线客服', click: go('OnlineService'), isAuthHide: true, counts: 'chats' },
    { code: '10044', label: '修改密码', click: go('UpdatePassword', { from: 'updatePwd' }) },
    { code: '10045', label: '经典病例', click: go('ClassicCasesList') },
    { code: '10046', label: '市场推广', click: go('MarketingServices', {}, IN_SUB_APP) },
    { code: '10048', label: '智能客服', click: openLinkAi, isAuthHide: true, corner: 'AI' },
    { code: '10047', label: '账号注销', click: outside(showCancellation) },
  ],
  订单跟踪: [
    { code: '1019', label: '商城订单', click: openAllOrders },
    { code: '1029', label: '快检订单', click: ({ host }) => openPoct(host, 'order') },
    { code: '1039', label: '中药颗粒订单', click: ({ host }) => openGranules(host, 'order') },
    { label: '待付款', click: orders('pendingPayment'), counts: 'awaitPayCount' },
    { label: '待发货', click: orders('awaitingShipment'), counts: 'awaitExwarehouseCount' },
    { label: '待收货', click: orders('awaitingReceipt'), counts: 'awaitReceivingCount' },
    { label: '退款售后', click: go('/MyOrder', { tabActive: 'refund' }), counts: 'afterSaleCount' },
    { label: '担保收款', click: go('GuaranteeOrderList'), counts: 'guaranteeNum' },
  ],
  报表统计: [
    { code: '10010', ...report('数据统计') },
    { code: '10011', ...report('我的提成') },
    { code: '10012', ...report('我的奖励') },
    { code: '10023', ...report('订单查询') },
    { code: '10014', ...report('出勤统计') },
    { code: '10024', ...report('中药配方颗粒') },
  ],
} satisfies Record<string, MenuEntry[]>

export type PanelTitle = keyof typeof menuConfig

/** What the server lets the salesman open, by the groups' titles. */
export type Menus = Partial<Record<string, MenuItem[]>>

/** What decides and marks the entries beside the server's menus. */
export interface MenuState {
  counts: Partial<Record<Waiting, number>>
  isSubscribed: boolean
  isReviewAccount: boolean
}

const MALL_ORDERS = '1019'

/** A user who has only the mall's orders finds them by their states, and all of them behind the panel's title. */
export const hasOnlyMallOrders = ({ 订单跟踪: items = [] }: Menus) => items.length === 1 && items[0]?.menuCode === MALL_ORDERS

/** The entries of a panel for this salesman. Without any of "业务服务" he has no panel at all. */
export function shownEntries(title: PanelTitle, menus: Menus, state: MenuState): MenuEntry[] {
  if (!menus.业务服务?.length) return []
  const entries: MenuEntry[] = menuConfig[title]
  const isListed = ({ code }: MenuEntry) => !!menus[title]?.some(({ menuCode }) => menuCode === code)

  if (title === '订单跟踪') {
    const byState = hasOnlyMallOrders(menus)
    const hasGuaranteed = !!state.counts.totalGuaranteeNum
    return entries.filter(entry => (entry.counts === 'guaranteeNum' && hasGuaranteed) || (byState ? !entry.code : isListed(entry)))
  }
  return entries.filter(
    entry => isListed(entry) && !(entry.needsSubscription && !state.isSubscribed) && !(entry.isAuthHide && state.isReviewAccount),
  )
}

const LARGEST_COUNT = 99

/** A count as it is shown; one that is not known is no 0. */
export const countText = (count?: number | null) => (typeof count !== 'number' ? '–' : count > LARGEST_COUNT ? `${LARGEST_COUNT}+` : String(count))

/** The small mark on an entry behind which something waits. Approvals are not counted there. */
export function badgeOf({ counts }: MenuEntry, state: MenuState): string {
  const count = counts && state.counts[counts]
  if (!count) return ''
  return counts === 'approvals' ? '!' : countText(count)
}
