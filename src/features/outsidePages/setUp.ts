import { toast } from '@/core/feedback/toast'

export const NOT_SET_UP = '该功能尚未开通，请联系管理员'

/** Outside systems are set up for each installation. If this one isn't, the user is told. */
export function isSetUp(...needed: (string | undefined)[]): boolean {
  const isReady = needed.every(Boolean)
  if (!isReady) toast(NOT_SET_UP)
  return isReady
}
