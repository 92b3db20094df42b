import { computed, ref, watch } from 'vue'
import type { Host } from '@/core/screen/host'
import { appUpDateInit } from '@/core/phone/update'
import { pause } from '@/core/screen/pause'
import { useRecord } from '@/core/screen/useRecord'
import { confirmed, mapResult, type ApiResult } from '@/core/requests/results'
import { useLater } from '@/core/screen/useLater'
import { auth } from '@/core/session/session'
import { fetchRemoteData, localFetch } from '@/features/messages/store'
import { countChats } from '@/features/outsidePages/chat/webChat'
import { homeEndpoints } from './endpoints'
import { firstRead } from './firstReads'
import type { Menus, MenuState } from './menu'
import type { SalesmanBasicInfo } from './records'

const TICKER_SIZE = 10
const LONGEST_WAIT_MS = 1_000
const ASK_AGAIN_AFTER_MS = 4_000
/** Business divisions whose salesmen get no messages. */
const divisionsWithoutMessages = [
  '7000295458140848128', '7156543852034392171', '7270347076008411217', '6936971982563049472', '6923823116602834944',
  '7293511530942300169', '7294889605697372210',
]

const unreadMessages = () => localFetch({ isHomeMsg: true, pageindex: 1, pagesize: TICKER_SIZE }).data

/**
 * What the home screen shows on its first tab. Each load goes its own way and keeps what it has until there is something
 * newer. It outlives the tab, so that the salesman finds all in its place when he comes back to it.
 */
export function useWorkbench(host: Host) {
  let salesman: Promise<unknown>
  const userInfo = useRecord(() => (salesman = loadSalesman(host)))
  const menus = useRecord(async () => {
    const answer = await loadMenus(host)
    // Nearly every screen behind them names the salesman or his division.
    if (!isSalesmanKnown()) await salesman
    return answer
  })
  const reviewAccounts = useRecord(() => firstRead('reviewAccounts', host.ask))
  const subscription = useRecord(() => firstRead('subscription', host.ask))
  const orders = useRecord(() => host.ask(homeEndpoints.ORDER_COUNTS))
  const returns = useRecord(() => host.ask(homeEndpoints.RETURN_COUNT, { terminalType: 2 }))
  const guarantees = useRecord(() => countGuarantees(host))
  const menuBadges = useRecord(() => host.ask(homeEndpoints.MENU_BADGE, ['1002', '1007', '1008']))
  const banners = useRecord(() => firstRead('banners', host.ask))
  const chats = useRecord(() => countChats(host))

  watch(() => reviewAccounts.data, accounts => accounts && auth.setAuditAccount(accounts))

  const counters = [orders, returns, guarantees, menuBadges]

  // An answer may come when he is back here already.
  host.on('requestDecided', menuBadges.reload)
  host.on('orderChanged', recount)
  host.on('chatLeft', chats.reload)

  /** He may go on all the same, and is told. */
  const lacksSalesman = computed(() => userInfo.state === 'failed' && !isSalesmanKnown())
  const isWZB = computed(() => divisionsWithoutMessages.includes(userInfo.data?.divisionId ?? auth.getDivisionId() ?? ''))
  const ticker = ref(unreadMessages())
  /** Whether the newest messages are here; undefined until the server was asked. */
  const hasSynced = ref<boolean>()
  void syncMessages()

  const loginPhone = auth.getLoginPhone()
  const state = computed<MenuState>(() => ({
    counts: {
      ...orders.data,
      afterSaleCount: returns.data,
      ...guarantees.data,
      approvals: menuBadges.data && (menuBadges.data.find(({ menuCode }) => menuCode === '1008')?.total ?? 0),
      chats: chats.data,
    },
    // Until it is known, the entry keeps its place.
    isSubscribed: subscription.data ?? subscription.state === 'loading',
    isReviewAccount: !!loginPhone && !!(reviewAccounts.data ?? auth.getAuditAccount())?.includes(loginPhone),
  }))

  return { userInfo, lacksSalesman, menus, state, banners, isWZB, ticker, hasSynced, isSettled: useSettled(), start, refresh, recount, syncMessages }

  /** All of it anew. */
  function start() {
    for (const record of [userInfo, menus, reviewAccounts, subscription]) void record.reload()
    void refresh()
    void syncMessages()
  }

  /** What changes during the day, and what could not be had before; true when all of it came. */
  async function refresh(): Promise<boolean> {
    const missing = [userInfo, menus, reviewAccounts, subscription].filter(({ state }) => state === 'failed')
    const answers = await Promise.all([...counters, banners, chats, ...missing].map(record => record.reload()))
    return answers.every(Boolean)
  }

  /** What he may have changed on the pages above. */
  function recount() {
    for (const record of counters) void record.reload()
  }

  async function syncMessages(): Promise<boolean> {
    const isReached = await fetchRemoteData(host)
    ticker.value = unreadMessages()
    hasSynced.value = isReached
    return isReached
  }

  /** The menus wait a moment for all that could move them, so that nothing moves under the thumb. */
  function useSettled() {
    const isSettled = ref(false)
    const later = useLater()
    const isComplete = () => [userInfo, banners, reviewAccounts, subscription].every(({ state }) => state !== 'loading')
    watch([() => !!menus.data, isComplete], ([hasMenus, complete]) => {
      if (hasMenus) later(() => (isSettled.value = true), complete ? 0 : LONGEST_WAIT_MS)
    })
    return isSettled
  }
}

export type Workbench = ReturnType<typeof useWorkbench>

/** Whether an earlier start has left him in the session, where other screens read him. */
const isSalesmanKnown = () => !!auth.getDivisionId() && !!auth.getSetSalesmanID()

/** While nobody knows who he is, he is asked for once more after a failure, or when no answer has come by then: all menus wait. */
async function loadSalesman(host: Host): Promise<ApiResult<SalesmanBasicInfo>> {
  const ask = async () => confirmed(await firstRead('salesman', host.ask))
  const first = ask()
  const inTime = isSalesmanKnown() ? await first : await Promise.race([first, pause(ASK_AGAIN_AFTER_MS)])
  const answer = inTime?.success || isSalesmanKnown() ? await first : await firstSuccess(first, ask())
  if (answer.success) rememberSalesman(answer.data)
  return answer
}

const firstSuccess = <T>(first: Promise<ApiResult<T>>, second: Promise<ApiResult<T>>) =>
  Promise.race([first.then(answer => (answer.success ? answer : second)), second.then(answer => (answer.success ? answer : first))])

function rememberSalesman({ id, divisionId, divisionName, departmentName, postName, name, phone }: SalesmanBasicInfo) {
  auth.setDivisionId(divisionId)
  auth.setLuckyDrawUserId(id)
  auth.setSetSalesmanID(id)
  auth.setServiceData({ 事业部名称: divisionName, 组织架构: departmentName, 岗位: postName, 名字: name, 联系电话: phone })
}

const VERSION_TOO_OLD = 10_002

async function loadMenus(host: Host): Promise<ApiResult<Menus>> {
  const answer = await firstRead('menu', host.ask)
  if (Number(answer.code) === VERSION_TOO_OLD) void appUpDateInit()
  return mapResult(answer, groups => Object.fromEntries(groups.map(group => [group.remark, group.businessSyStemMenuOuts ?? []])))
}

async function countGuarantees(host: Host) {
  return mapResult(await host.ask(homeEndpoints.GUARANTEE_ORDER_COUNTS), counts => {
    const { waitCount = 0, alreadyCount = 0 } = counts ?? {}
    return { guaranteeNum: waitCount, totalGuaranteeNum: waitCount + alreadyCount }
  })
}
