import { encodeQuery } from '@/core/requests/bodies'
import { confirm } from '@/core/feedback/dialog'
import { DISPOSE_BY_CODE, type Endpoint } from '@/core/requests/endpoints'
import type { Host } from '@/core/screen/host'
import { loading } from '@/core/feedback/loading'
import { outsideAddress } from '@/core/outside/outsideAddress'
import { launchMiniProgram } from '@/core/phone/miniPrograms'
import { openTitledFrame } from '@/core/phone/titledFrame'
import { openWholePage } from '@/core/phone/webPages'
import type { ApiResult } from '@/core/requests/results'
import { servicePhone } from '@/core/phone/servicePhone'
import { auth } from '@/core/session/session'
import { settings } from '@/core/settings'
import { toast } from '@/core/feedback/toast'
import { FirstCampPageMode, toFirstCampPage } from '@/features/customers/firstCamp'
import { shell } from '@/shell/current'
import { homeEndpoints } from './endpoints'
import type { Opener } from './menu'

/** The menu entries that leave the app's own screens. The phone shows outside pages in frames, a browser in a window. */

/** Outside systems are set up for each installation. */
function isSetUp(...needed: string[]): boolean {
  const isReady = needed.every(Boolean)
  if (!isReady) toast('该功能尚未开通，请联系管理员')
  return isReady
}

/** What the platform must say first. One tap is enough: the mask keeps the others off. */
async function ask<T>(host: Host, endpoint: Endpoint, query?: object): Promise<ApiResult<T>> {
  loading.show()
  const answer = await host.get<T>(endpoint, query)
  loading.hide()
  return answer
}

export async function registerCustomer({ host }: Opener) {
  const leaving = await ask<boolean>(host, homeEndpoints.CHECK_LEAVING)
  if (!leaving.success) return
  if (leaving.data) toast('正在办理账号关闭中，无法注册用户')
  else await toFirstCampPage(host, FirstCampPageMode.registration)
}

export const registerBranchRoom = ({ host }: Opener) => toFirstCampPage(host, FirstCampPageMode.branchRoom)

/** The AI assistant. Its page asks by itself to be closed. */
export function openLinkAi() {
  if (!isSetUp(settings.linkAiUrl)) return
  const phone = shell()
  const inBrowser = phone.present ? {} : { isPc: 1 }
  const url = outsideAddress(settings.linkAiUrl, { token: auth.getToken(), customerId: auth.getUserId(), appType: 'vuagwbk_cjy', ...inBrowser })
  if (!url) return
  const stop = phone.on('closeLinkAi', () => {
    stop()
    phone.closeFrame('LinkAi')
  })
  openWholePage('LinkAi', url, { scrolls: true, slideFrom: 'right' })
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
export async function openPoct({ host }: Opener, start?: 'order') {
  if (!isSetUp(settings.poctUrl)) return
  const { success, data: token } = await ask<string>(host, homeEndpoints.POCT_TOKEN)
  if (!success) return
  const did = poctDivisions[auth.getDivisionId() ?? ''] ?? 2
  const url = outsideAddress(`${settings.poctUrl}/saler.html`, { start, did, uid: auth.getUserId(), sid: auth.getSetSalesmanID(), token })
  if (!url) return
  if (!shell().present) return shell().openInSystem(url)
  shell().clearCache()
  await openTitledFrame(url, 'poct', 'POCT快检')
}

/** Chinese-medicine granules, or the orders for them. */
export async function openGranules({ host }: Opener, to?: 'order') {
  const { success, data } = await ask<string | null>(host, homeEndpoints.GRANULES_URL, { terminalType: 2 })
  if (!success) return
  const url = granulesPage(data ?? '', to)
  if (!url) return toast('链接无法打开')
  openWholePage('ZYPFKLFrame', url, { background: 'rgba(0,0,0,0.7)', progressText: '加载中' })
}

/** The server's address has a key whose value is not yet encoded. */
export function granulesPage(address: string, to?: 'order'): string | undefined {
  const [, s = ''] = address.split('s=')
  return outsideAddress(address.split('?')[0], { s, to })
}

export async function openConsignment() {
  const { consignmentProgram, consignmentKey } = settings
  if (!isSetUp(consignmentProgram, consignmentKey)) return
  const { default: md5 } = await import('blueimp-md5')
  const EmployeeId = auth.getLuckyDrawUserId() ?? ''
  const Timestamp = Date.now()
  const Sign = md5(EmployeeId + Timestamp + consignmentKey)
  void launchMiniProgram(consignmentProgram, `/subcontract/mine/index?${encodeQuery({ EmployeeId, Timestamp, Sign })}`)
}

export function openCrp() {
  if (isSetUp(settings.crpProgram)) void launchMiniProgram(settings.crpProgram, `pages/index/index?${encodeQuery({ phone: auth.getLoginPhone() })}`)
}

export async function openPriceTag({ host }: Opener) {
  const key = await ask<string>(host, homeEndpoints.PRICE_TAG_KEY)
  const program = key.success && (await ask<string>(host, DISPOSE_BY_CODE, { code: 'PriceTagMachineWeChatAppId' }))
  if (!program || !program.success || !key.data || !program.data) return toast('获取参数异常')
  void launchMiniProgram(program.data, `pages/selectcustomer/index?${encodeQuery({ token: key.data })}`)
}

export async function showCancellation({ host }: Opener) {
  const phone = await servicePhone(host)
  await confirm({ title: '联系客服', message: `${phone}\n我们将在15个工作日完成账户注销，请耐心等待`, confirmText: '确定' })
}
