import { read } from '@/core/requests/endpoints'
import type { CaptchaPass, TraceResult } from './records'

export const CUSTOMER_REGISTER_CAPTCHA = read<void, { captchaId: string; captchaBase64: string | null } | null>('/query/person/customer-register/captcha')
/** Without a code it only checks the captcha. Quiet, as a missing one gets a dialog in place of the refusal's words. */
export const FIND_BY_CAPTCHA = read<CaptchaPass & { code: string; deviceId?: string }, TraceResult | null>(
  '/query/order/TraceCode/find-by-captcha', { quiet: true },
)
