import { lang } from '../texts'
import { ValidatePhone } from '../values/checks'
import { clearToast, toast } from './toast'

/** Something the user has entered, and what he is told when it is missing or wrong. */
export type Check = [passes: unknown, message: string]

/** The complaint about the first thing that is missing or wrong. */
export const complaintOf = (checks: Check[]) => checks.find(([passes]) => !passes)?.[1]

/** True when everything is right; otherwise tells the user the first complaint. */
export function passes(...checks: Check[]): boolean {
  clearToast()
  const complaint = complaintOf(checks)
  if (complaint) toast(complaint)
  return !complaint
}

export const phoneCheck = (phone: string, message: string = lang.Login.ErrorPhoneTip): Check => [ValidatePhone(phone), message]
export const codeCheck = (code: string): Check => [code.length === 6, '验证码输入错误']
