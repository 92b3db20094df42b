import { shell } from '@/shell/current'
import type { ModuleName } from '@/shell/shell'
import { refuse } from '../feedback/toast'
import { outsideAddress, paymentPages } from '../outside/outsideAddress'
import type { LegacyApiResult } from '../requests/results'
import { openBeside } from './webPages'

type PaymentResult = LegacyApiResult<string | number | boolean | undefined> & {
  /** Of WeChat, whose `Data` hides the code where there is a message too. */
  isCancelled?: true
}

const WECHAT_CANCELLED = -2

const aliPayMessages: Record<string, string> = {
  9000: '支付成功 ',
  8000: '正在处理中，支付结果未知（有可能已经支付成功），请查询商户订单列表中订单的支付状态',
  4000: '订单支付失败',
  5000: '重复请求',
  6001: '用户中途取消支付操作',
  6002: '网络连接出错',
  6004: '支付结果未知（有可能已经支付成功），请查询商户订单列表中订单的支付状态',
}

const wxPayMessages: Record<string, string> = {
  NOAUTH: '商户无此接口权限',
  NOTENOUGH: '余额不足',
  ORDERPAID: '商户订单已支付',
  ORDERCLOSED: '订单已关闭',
  SYSTEMERROR: '系统错误',
  APPID_NOT_EXIST: 'APPID不存在',
  MCHID_NOT_EXIST: 'MCHID不存在',
  APPID_MCHID_NOT_MATCH: 'appid和mch_id不匹配',
  LACK_PARAMS: '缺少参数',
  OUT_TRADE_NO_USED: '商户订单号重复',
  SIGNERROR: '签名错误',
  XML_FORMAT_ERROR: 'XML格式错误',
  REQUIRE_POST_METHOD: '使用post方法',
  POST_DATA_EMPTY: 'post数据为空',
  NOT_UTF8: '编码格式错误',
}

const wxPayCodes: Record<string, string> = { '-2': '用户取消支付', '-1': '系统错误-1', 1: '必传参数缺失' }

/**
 * Opens a link on which the user pays. False where that isn't possible; he is told why. A web page opens beside the app, so
 * that the app is still there when he returns. Links to the payment app need the phone shell, as browsers ignore them.
 */
export function openPaymentPage(link: string): boolean {
  const address = outsideAddress(link, {}, paymentPages)
  if (!address) return refuse('支付链接无法打开')
  // Where a browser has blocked it, he may still open it there and pay.
  if (outsideAddress(address)) openBeside(address)
  else if (shell().present) location.href = address
  else return refuse('请在APP端运行')
  return true
}

/** Pays in the Alipay app, with the order text that the server has signed. The message is for the caller to show. */
export async function aliPay(orderInfo: string): Promise<PaymentResult> {
  const answer = await payOrder('aliPayPlus', { orderInfo })
  if (!answer) return missing('aliPayPlus')
  const code = String((answer.result as { code?: unknown } | undefined)?.code)
  return { IsSuccess: code === '9000', Data: code, Msg: aliPayMessages[code] ?? '未知错误' }
}

/** What the server prepared for a payment in WeChat. */
export interface WxPayParams {
  appid: string
  prepayid: string
  partnerid: string
  noncestr: string
  timestamp: string
  package: string
  sign: string
}

/** Pays in WeChat. Starts nothing and answers nothing when the parameters can't be read. */
export async function wxPay(params?: WxPayParams | string | null): Promise<PaymentResult | undefined> {
  const order = typeof params === 'string' ? parsed(params) : params
  if (!order) return undefined
  const answer = await payOrder('wxPayPlus', {
    apiKey: order.appid,
    orderId: order.prepayid,
    mchId: order.partnerid,
    nonceStr: order.noncestr,
    timeStamp: order.timestamp,
    package: order.package,
    sign: order.sign,
  })
  return answer ? wxPayResult(answer) : missing('wxPayPlus')
}

function wxPayResult({ result, error }: ModuleAnswer): PaymentResult {
  const { status } = (result ?? {}) as { status?: boolean }
  if (status) return { IsSuccess: true, Data: status, Msg: '支付成功' }
  const { msg, code } = (error ?? {}) as { msg?: string; code?: number }
  const text = msg ? wxPayMessages[msg] : wxPayCodes[String(code)]
  return { IsSuccess: false, Data: msg || code, Msg: text ?? '未知错误', ...(code === WECHAT_CANCELLED && { isCancelled: true }) }
}

interface ModuleAnswer {
  result: unknown
  error: unknown
}

/** Undefined where the phone has no such module. */
function payOrder(name: ModuleName, order: Record<string, unknown>): Promise<ModuleAnswer | undefined> {
  const module = shell().module(name)
  return new Promise(resolve => {
    if (module) module.call('payOrder', order, (result, error) => resolve({ result, error }))
    else resolve(undefined)
  })
}

const missing = (module: string): PaymentResult => ({ IsSuccess: false, Data: -1, Msg: `模块${module}加载失败！ ` })

function parsed(text: string): WxPayParams | undefined {
  try {
    return JSON.parse(text) as WxPayParams
  } catch {
    return undefined
  }
}
