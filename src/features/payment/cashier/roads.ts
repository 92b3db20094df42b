import { encodeQuery } from '@/core/requests/bodies'
import { PaymentPlatform, type PayRequest, type PayWay } from '../records'

/** How a payment reaches whoever pays it. */
export type Road = 'weChatProgram' | 'weChatModule' | 'aliProgram' | 'aliLink' | 'aliModule' | 'friendCard' | 'friendLink' | 'transfer'

const byModules: Record<PayWay, Road> = {
  wxpay: 'weChatModule',
  alipay: 'aliModule',
  sharewxpay: 'friendLink',
  sharealipay: 'friendLink',
  bank: 'transfer',
}
const byPrograms: Record<PayWay, Road> = { ...byModules, wxpay: 'weChatProgram', alipay: 'aliProgram', sharewxpay: 'friendCard' }

const roads: Record<number, Record<PayWay, Road>> = {
  [PaymentPlatform.miniPrograms]: byPrograms,
  [PaymentPlatform.miniProgramsWithCustomer]: byPrograms,
  [PaymentPlatform.alipayLink]: { ...byPrograms, alipay: 'aliLink' },
}

export const roadOf = (platform: number, way: PayWay): Road => (roads[platform] ?? byModules)[way]

/** Who pays, and from where, as the mini programs are told. */
export interface Payer {
  platformType: number
  merchantId?: string
  token?: string
  phone?: string
  customerId?: string
}

/** A coupon package is paid without `sort` and `PayType`. */
export type ProgramRequest = Pick<PayRequest, 'AppId' | 'OrderId' | 'Amount' | 'paySign'> & Partial<PayRequest>

/**
 * What the payment mini programs read: these keys in this order, the values as they stand. It holds the session token, so
 * it is made at the hand-over and kept nowhere. A friend gets it without the token.
 */
export function miniProgramPayQuery(request: ProgramRequest, platform: number, reader: 'payer' | 'friend', payer: Payer): string {
  const { OrderId, Amount, paySign, sort, PayType, AppId } = request
  const fields = {
    platformType: payer.platformType,
    OrderId,
    Amount,
    merchantId: payer.merchantId,
    paySign,
    ...(reader === 'payer' && { token: payer.token }),
    ...(reader === 'payer' && sort !== undefined && { sort }),
    ...(PayType !== undefined && { PayType }),
    apiCloudId: AppId,
    phone: payer.phone,
    ...(platform === PaymentPlatform.miniProgramsWithCustomer && { baofu: true, customerId: payer.customerId }),
  }
  return Object.entries(fields).map(([key, value]) => `${key}=${value ?? ''}`).join('&')
}

export const aliProgramLink = (appId: string, query: string) =>
  `alipays://platformapi/startapp?${encodeQuery({ appId, page: `pages/pay/index?${query}`, query })}`

/** The page on which a WeChat friend pays. It gets all of the server's fields except the words for the card. */
export function sharePayAddress(site: string, { PayType, AppId }: PayRequest, divisionId: string | undefined, fields: object): string {
  const passed = Object.fromEntries(Object.entries(fields).filter(([name]) => name !== 'title' && name !== 'description'))
  const parts = [{ divisionId, payType: PayType, platformType: 2 }, passed, { apiCloudId: AppId || undefined }]
  return `${site}pages/sharePay/index?${parts.map(encodeQuery).filter(Boolean).join('&')}`
}
