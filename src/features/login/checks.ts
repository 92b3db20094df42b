import { ValidatePassword, ValidatePhone } from '@/core/values/checks'
import { lang } from '@/core/texts'
import { clearToast, toast } from '@/core/feedback/toast'

/** Something the user has entered, and what he is told when it won't do. */
export type Check = [passes: unknown, message: string]

/** True when all is well; otherwise tells the user about the first thing that isn't. */
export function passes(...checks: Check[]): boolean {
  clearToast()
  const failed = checks.find(([passes]) => !passes)
  if (failed) toast(failed[1])
  return !failed
}

export const phoneCheck = (phone: string): Check => [ValidatePhone(phone), lang.Login.ErrorPhoneTip]
export const codeCheck = (code: string): Check => [code.length === 6, '验证码输入错误']
export const newPasswordCheck = (password: string): Check => [ValidatePassword(password), '请输入8-16位数字或字母组成的密码']
