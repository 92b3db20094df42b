import { shell } from '@/shell/current'
import { toast } from '../feedback/toast'

/** Hands a text to a WeChat chat that the user chooses. */
export function shareText(text: string) {
  const weChat = shell().module('wxPlus')
  if (!weChat) return toast('请在手机上分享')
  weChat.call('shareText', { scene: 'session', text }, result => {
    if ((result as { status?: boolean } | undefined)?.status) toast('分享成功')
  })
}
