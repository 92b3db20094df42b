import { shell } from '@/shell/current'
import { toast } from '../feedback/toast'

/** False in a plain browser, whose user is told so. */
export function mayCall(): boolean {
  if (!shell().present) toast('非手机端不能使用拨号功能')
  return shell().present
}

/** Phones a number, once the user has confirmed it. */
export const _call = (phone: string) => shell().call(phone)
