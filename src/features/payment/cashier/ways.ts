import { OutboundType, PayType, type Bill, type CustomerPayMode, type PayWay } from '../records'

interface WayFacts {
  text: string
  /** What the platform query calls it. */
  payMethod: number
  /** What the main button says while it is chosen. */
  button: string
  tip?: string
}

export const payWays: Record<PayWay, WayFacts> = {
  alipay: { text: '支付宝支付', payMethod: 3, button: '立即支付' },
  bank: { text: '银行转账', payMethod: 5, button: '确认银行转账', tip: '选择银行转账可延长订单待付款时长' },
  wxpay: { text: '微信支付', payMethod: 2, button: '立即支付' },
  sharewxpay: { text: '找微信好友支付', payMethod: 2, button: '好友支付' },
  sharealipay: { text: '找支付宝好友支付', payMethod: 3, button: '好友支付' },
}

/** What the server allows, less what the salesman's own materials never get. */
export const allowedFor = ({ isMaterialStoreCity }: Bill, mode?: CustomerPayMode | null): CustomerPayMode =>
  isMaterialStoreCity ? { isAllowThirdPay: mode?.isAllowThirdPay } : (mode ?? {})

/** The ways that are listed at once, and those behind "更多支付方式". */
export function waysOffered({ payType, outboundType }: Bill, allowed: CustomerPayMode, byInstalments: boolean) {
  const onlyHimself = byInstalments || payType === PayType.topUp
  const hasTransfer = allowed.isAllowBankTransfery && !onlyHimself && payType !== PayType.firstBusiness && outboundType === OutboundType.withInvoice
  const online = (...ways: PayWay[]) => (allowed.isAllowThirdPay ? ways : [])
  return {
    first: hasTransfer ? [...online('alipay'), 'bank' as const] : online('alipay'),
    further: onlyHimself ? online('wxpay') : online('wxpay', 'sharewxpay', 'sharealipay'),
  }
}

/** If only a transfer is allowed, it is already chosen, even for a bill that doesn't list it. */
export const presetWay = ({ payType }: Bill, allowed: CustomerPayMode): PayWay | undefined =>
  payType !== PayType.topUp && allowed.isAllowBankTransfery && !allowed.isAllowThirdPay && !allowed.isInstallment ? 'bank' : undefined
