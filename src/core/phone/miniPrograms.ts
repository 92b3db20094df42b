import { shell } from '@/shell/current'
import { alert } from '../feedback/dialog'
import { refuse } from '../feedback/toast'
import { settings } from '../settings'

/** Opens a WeChat mini program, by its account id, at a page of it. False where WeChat can't even be asked; the user is told why. */
export async function launchMiniProgram(userName: string, path: string): Promise<boolean> {
  const weChat = shell().module('wxPlus')
  if (!weChat) return refuse('请在APP端运行')
  return new Promise(resolve => {
    weChat.call('isInstalled', {}, result => {
      if (!(result as { installed?: boolean }).installed) return resolve(refuse('当前设备未安装微信客户端'))
      const { weChatAppId: apiKey } = settings
      weChat.call('launchMiniProgram', { ...(apiKey && { apiKey }), miniProgramType: 'release', userName, path }, (_, error) => {
        if (error) void alert({ message: `小程序打开失败（${(error as { code?: number }).code}）` })
      })
      resolve(true)
    })
  })
}
