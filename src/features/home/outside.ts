/*
 * Gathers what an outside page or mini program needs from the session, the settings and the
 * server, builds its address and hands it to the phone or browser. Entries that need a setting do
 * nothing until it is set up. Those that ask the server here check `host.isOnTop()` after the
 * answer, so that a late one opens nothing over the screen the user has moved to. An address that
 * `outsideAddress` refuses comes back undefined and is not opened.
 */
import { encodeQuery } from '@/core/requests/bodies'
import { DISPOSE_BY_CODE } from '@/core/requests/endpoints'
import type { Host } from '@/core/screen/host'
import { outsideAddress } from '@/core/outside/outsideAddress'
import { launchMiniProgram } from '@/core/phone/miniPrograms'
import { openTitledFrame } from '@/core/phone/titledFrame'
import { openBeside, openWholePage } from '@/core/phone/webPages'
import { servicePhone } from '@/core/phone/servicePhone'
import { auth } from '@/core/session/session'
import { settings } from '@/core/settings'
import { toast } from '@/core/feedback/toast'
import { CHECK_LEAVING, FirstCampPageMode, toFirstCampPage } from '@/features/customers/firstCamp'
import { isSetUp } from '@/features/outsidePages/setUp'
import { shell } from '@/shell/current'
import { homeEndpoints } from './endpoints'

/** The menu entries that leave the app's own screens. The phone shows outside pages in frames, a browser in a window. */

export async function registerCustomer(host: Host) {
  // A failed request ends here without registering. A successful one with true data means the
  // account is being closed, and gives the message in place of the form.
  const leaving = await host.waitFor(host.ask(CHECK_LEAVING))
  if (!leaving.success || !host.isOnTop()) return
  if (leaving.data) toast('正在办理账号关闭中，无法注册用户')
  else await toFirstCampPage(host, FirstCampPageMode.registration)
}

export const registerBranchRoom = (host: Host) => toFirstCampPage(host, FirstCampPageMode.branchRoom)

/** The AI assistant. Its page asks by itself to be closed. */
export function openLinkAi() {
  if (!isSetUp(settings.linkAiUrl)) return
  const phone = shell()
  const inBrowser = phone.present ? {} : { isPc: 1 }
  const url = outsideAddress(settings.linkAiUrl, { token: auth.getToken(), customerId: auth.getUserId(), appType: 'vuagwbk_cjy', ...inBrowser })
  if (!url) return
  // Listens only once the address is known to be usable, and before the page opens, so its request
  // can't come too early. The listener removes itself at the first event; otherwise one more would
  // be left behind with each opening.
  const stop = phone.on('closeLinkAi', () => {
    stop()
    phone.closeFrame('LinkAi')
  })
  openWholePage('LinkAi', url, { scrolls: true, allowEdit: true, slideFrom: 'right' })
}

/** The quick-test service's numbers for the divisions; the others are 2. */
const poctDivisions: Record<string, number> = {
  '6923823116602834944': 3,
  '6936971982563049472': 3,
  '7000295458140848128': 2,
  '7040869251959488512': 4,
  '6970202104975720448': 5,
  '7293511530942300169': 7,
}

/** Quick tests, or the orders for them. */
export async function openPoct(host: Host, start?: 'order') {
  if (!isSetUp(settings.poctUrl)) return
  const { success, data: token } = await host.waitFor(host.ask(homeEndpoints.POCT_TOKEN))
  if (!success || !host.isOnTop()) return
  // Division '7040869251959488512' gives 4. One that is absent from the table, or not set in the
  // session, gives 2.
  const did = poctDivisions[auth.getDivisionId() ?? ''] ?? 2
  const url = outsideAddress(`${settings.poctUrl}/saler.html`, { start, did, uid: auth.getUserId(), sid: auth.getSetSalesmanID(), token })
  if (!url) return
  // A browser has neither the app's cache nor its titled frames, so it is done here; the two steps
  // below are for the phone.
  if (!shell().present) return openBeside(url)
  shell().clearCache()
  await openTitledFrame(url, 'poct', 'POCT快检')
}

/** Chinese-medicine granules, or the orders for them. */
export async function openGranules(host: Host, to?: 'order') {
  const { success, data } = await host.waitFor(host.ask(homeEndpoints.GRANULES_URL, { terminalType: 2 }))
  if (!success || !host.isOnTop()) return
  const url = granulesPage(data ?? '', to)
  if (!url) return toast('链接无法打开')
  openWholePage('ZYPFKLFrame', url, { background: 'rgba(0,0,0,0.7)', progressText: '加载中' })
}

/** The server's address has a key whose value is not yet encoded. */
export function granulesPage(address: string, to?: 'order'): string | undefined {
  // Splitting at `s=` and not at each `=` keeps the signs that end a key: `?s=a b==` yields `a
  // b==`, which goes out as `a%20b%3D%3D`. An address without a key yields an empty one.
  const [, s = ''] = address.split('s=')
  return outsideAddress(address.split('?')[0], { s, to })
}

export async function openConsignment(host: Host) {
  const { consignmentProgram, consignmentKey } = settings
  if (!isSetUp(consignmentProgram, consignmentKey)) return
  const { default: md5 } = await import('blueimp-md5')
  // The empty string keeps this a string, so that the `+` below joins the id and the time as text.
  const EmployeeId = auth.getLuckyDrawUserId() ?? ''
  const Timestamp = Date.now()
  // Joined in the order id, time, key: 's1', 1700000000000 and 'local' make
  // 's11700000000000local'. The same `Timestamp` goes into the query, since a second reading of
  // the clock could differ from the signed one.
  const Sign = md5(EmployeeId + Timestamp + consignmentKey)
  if (host.isOnTop()) void launchMiniProgram(consignmentProgram, `/subcontract/mine/index?${encodeQuery({ EmployeeId, Timestamp, Sign })}`)
}

export function openCrp() {
  if (isSetUp(settings.crpProgram)) void launchMiniProgram(settings.crpProgram, `pages/index/index?${encodeQuery({ phone: auth.getLoginPhone() })}`)
}

export async function openPriceTag(host: Host) {
  const key = await host.waitFor(host.ask(homeEndpoints.PRICE_TAG_KEY))
  const program = key.success && (await host.waitFor(host.ask(DISPOSE_BY_CODE, { code: 'PriceTagMachineWeChatAppId' })))
  // One message serves for both requests, whether they failed or brought nothing. `program` is
  // false when the key's request failed, as the second request is then never made.
  if (!key.success || !program || !program.success || !key.data || !program.data) return toast('获取参数异常')
  if (host.isOnTop()) void launchMiniProgram(program.data, `pages/selectcustomer/index?${encodeQuery({ token: key.data })}`)
}

/**
 * Cancels nothing by itself: it waits for the service number and shows it above the notice that
 * the cancellation takes up to 15 working days.
 */
export async function showCancellation(host: Host) {
  const phone = await servicePhone(host)
  await host.confirm({ title: '联系客服', message: `${phone}\n我们将在15个工作日完成账户注销，请耐心等待`, confirmText: '确定' })
}
