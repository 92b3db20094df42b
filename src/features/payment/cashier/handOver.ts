import { edition } from '@/core/edition'
import { toast } from '@/core/feedback/toast'
import { launchMiniProgram } from '@/core/phone/miniPrograms'
import { aliPay, openPaymentPage, wxPay } from '@/core/phone/payment'
import { shareProgram, shareText, shareWebpage } from '@/core/phone/sharing'
import { explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { auth } from '@/core/session/session'
import { settings } from '@/core/settings'
import { shell } from '@/shell/current'
import { PAY_WECHAT_SHARE_URL_POST } from '../endpoints'
import type { PayRequest, PayWay } from '../records'
import { variants } from '../variants'
import { aliProgramLink, miniProgramPayQuery, sharePayAddress, type ProgramRequest, type Road } from './roads'

/** One try to pay, once the server has said on which platform. */
export interface Attempt {
  way: PayWay
  road: Road
  request: PayRequest
  platform: number
  /** The id of the mini program of this way, where the platform has one. */
  programId?: string
}

type ProgramAttempt = Pick<Attempt, 'road' | 'platform' | 'programId'> & { request: ProgramRequest }

/** The payer's app takes a moment to come up. So long, a tap starts no second payment. */
export const COMING_UP_MS = 1_000
const THUMB = 'widget://logo.png'

/** How the pay service knows this app; a plain browser has no id. */
export const appIds = () => (shell().present ? { AppId: settings.appId, openId: settings.appId } : { AppId: '', openId: '11111' })

const queryFor = (platformType: number, { request, platform }: ProgramAttempt, reader: 'payer' | 'friend') =>
  miniProgramPayQuery(request, platform, reader, {
    platformType,
    merchantId: auth.getDivisionId(),
    token: auth.getToken(),
    phone: auth.getLoginPhone(),
    customerId: auth.getCustomerId(),
  })

function programOf({ programId }: ProgramAttempt) {
  if (!programId) toast('未获取到支付小程序ID')
  return programId
}

/** Brings up the payer's app with what the server has prepared. False, once the user knows why, where that can't be. */
export async function handOver(host: Host, attempt: Attempt, whenBack: () => void, payParameter = ''): Promise<boolean> {
  switch (attempt.road) {
    case 'aliLink':
      return openPaymentPage(payParameter)
    case 'aliModule':
      return throughModule(aliPay(payParameter), whenBack)
    case 'weChatModule':
      return throughModule(wxPay(payParameter), whenBack)
  }
  return openPayProgram(attempt, variants[host.app].platformType)
}

/** Brings up the payment mini program, which asks the server by itself. */
export async function openPayProgram(attempt: ProgramAttempt, platformType: number): Promise<boolean> {
  const program = programOf(attempt)
  if (!program) return false
  const query = queryFor(platformType, attempt, 'payer')
  return attempt.road === 'aliProgram' ? openPaymentPage(aliProgramLink(program, query)) : launchMiniProgram(program, `pages/pay/index?${query}`)
}

/** Only the server says whether it was paid. A module's answer tells that the payer is back, or that the payment could not even begin. */
function throughModule(payment: ReturnType<typeof wxPay>, whenBack: () => void) {
  void payment.then(result => (!result || result.Data === -1 ? toast(result?.Msg ?? '订单支付信息错误') : whenBack()))
  return true
}

/** Sends a WeChat friend the card of the payment mini program. */
export function shareCard(host: Host, attempt: Attempt) {
  const userName = programOf(attempt)
  if (!userName) return
  const card = { title: '分享订单支付', description: '分享订单支付', thumb: THUMB, userName, webpageUrl: settings.payProgramFallbackUrl }
  const path = `pages/pay/detail?${queryFor(variants[host.app].platformType, attempt, 'friend')}`
  void shareProgram({ ...card, path }).then(isShared => toast(isShared ? '分享成功' : '分享失败'))
}

/** Sends a friend the page on which he pays. True once the sharing has begun. */
export async function shareLink(host: Host, { way, request }: Attempt, url: string): Promise<boolean> {
  if (way === 'sharealipay') {
    void shareText(url, `${edition.name}-分享`).then(isShared => isShared && toast('分享成功'))
    return true
  }
  if (!settings.customerSiteUrl) {
    toast('好友代付页面尚未开通')
    return false
  }
  const page = await host.waitFor(host.ask(PAY_WECHAT_SHARE_URL_POST, { OrderId: request.OrderId, PayType: request.PayType }))
  if (!page.success) explain(page)
  if (!page.success || !host.isOnTop()) return false
  const contentUrl = sharePayAddress(settings.customerSiteUrl, request, auth.getDivisionId(), page.data ?? {})
  void shareWebpage({ title: '请您帮我支付', description: `我在${edition.name}选了好商品，请您帮我付个款吧`, thumb: THUMB, contentUrl })
  return true
}
