/*
 * Chooses the wording of the result pages from the app, the page and the way that was used. Both
 * functions start from the texts of a success and replace only what an unconfirmed or merely
 * submitted payment must say differently. They keep no state, and the differences between the apps
 * come from `variants`.
 */
import type { Host } from '@/core/screen/host'
import type { BillResultPage } from '../exits'
import { IsStateNotPay, OutboundType } from '../records'
import { variants } from '../variants'

/** What a result page says. */
export interface ResultTexts {
  title: string
  headline: string
  text: string
}

const unconfirmed = '请稍候查看支付状态'
const submitted = '你的申请已经提交成功'
const invoiceNote = '如已开发票，请联系客户寄回原发票和红字文件；如选择银行转账，请及时打款，财务收到发票和打款金额后会安排后续处理。'

/**
 * A way without an entry in the table, such as 'alipay', reads as paid.
 */
export function orderResult(app: Host['app'], payWay = ''): ResultTexts {
  const paid = { title: '支付结果', headline: '支付成功', text: '您的订单已经支付成功' }
  const onlySubmitted = { ...paid, title: '', headline: '提交成功' }
  // The order of the entries counts: where the app has banners, the later '' replaces the earlier
  // one, so the title becomes empty too. Otherwise `false` is spread, which adds nothing.
  const byWay: Record<string, ResultTexts> = {
    [IsStateNotPay]: { ...paid, headline: unconfirmed, text: '' },
    '': { ...paid, headline: '提交成功' },
    ...(variants[app].hasBanners && { '': onlySubmitted, waitpay: onlySubmitted, bank: { ...onlySubmitted, text: '' } }),
  }
  return byWay[payWay] ?? paid
}

export function billResult(app: Host['app'], page: BillResultPage, outboundType: number, payWay?: string): ResultTexts & { button: string } {
  const { mailingNote, notesUnconfirmed } = variants[app]
  const confirmed = {
    PayResult: { title: '提示', headline: submitted, text: outboundType === OutboundType.mailed ? mailingNote : invoiceNote, button: '返回' },
    '/PayFirstResult': { title: '提示', headline: submitted, text: '预计需要2-7个工作日内进行邮寄。', button: '返回临时首营列表' },
    '/PayTopupResult': { title: '支付结果', headline: '支付成功', text: '您的订单已支付成功', button: '返回' },
  }[page]
  if (payWay !== IsStateNotPay) return confirmed
  // Title and button stay as they are. The text promises a next step, so it is emptied unless the
  // variant keeps it on 'PayResult'.
  return { ...confirmed, headline: unconfirmed, text: page === 'PayResult' && notesUnconfirmed ? confirmed.text : '' }
}
