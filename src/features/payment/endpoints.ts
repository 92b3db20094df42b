import { read, write } from '@/core/requests/endpoints'
import type { FriendLink, OrderPayInfo, PayBatch, PayRequest, PlatformInfo, ResultBanner } from './records'

interface BillQuery {
  orderId: string
  payType?: number
}

export const PAY_ORDER_INFO_GET = read<BillQuery, OrderPayInfo>('/query/pay/order/info')
export const PAY_INSTALLMENT_LIST_GET = read<BillQuery, PayBatch[] | null>('/usecase/pay/order/order-ledger')
/** For a coupon package, it is asked before there is an order, with 0 as the id. */
export const PAY_ONLINE_CONFIG_POST = write<{ orderId: string | 0; payType: number; payMethod: number; appId: string }, PlatformInfo | null>(
  '/usecase/pay/order/get-payment-platform',
)

export const PAY_WECHAT_PAY_POST = write<PayRequest, { payParameter: string }>('/usecase/pay/order/wechatpay-new')
export const PAY_ALIPAY_PAY_POST = write<PayRequest, { payParameter: string }>('/usecase/pay/order/alipay-new')
export const PAY_BANK_TRANSFER_POST = write<PayRequest>('/usecase/pay/order/bank-transfery')

export const PAY_WECHAT_QRCODE_URL_POST = write<PayRequest, FriendLink>('/usecase/pay/order/wechatpay-qrcode-new')
export const PAY_ALIPAY_QRCODE_URL_POST = write<PayRequest, FriendLink>('/usecase/pay/order/alipay-qrcode-new')
/** Answers the address of a picture. */
export const PAY_QRCODE_GET = read<{ text: string }, string>('/api/basics/qr-code')
/** Answers what the page on which a WeChat friend pays wants to be told. */
export const PAY_WECHAT_SHARE_URL_POST = write<Pick<PayRequest, 'OrderId' | 'PayType'>, object | null>('/usecase/pay/order/info')

/** A check that fails is made again: its reason would still stand over "支付成功". */
export const PAY_VERIFY_SUCCESS_GET = read<{ expenseApplicationNo: string }, number>('/query/pay/check-success', { quiet: true })
export const PAY_INSTALLMENT_STATUS_GET = read<{ orderId: string; sort: number }, PayBatch | null>('/query/pay/pay-gradation-ledger-status')

export const PAY_RESULT_BANNER_GET = read<{ TerminalType: 1; Position: 5 }, ResultBanner[] | null>('/query/content/advertisement/list', {
  quiet: true,
})
