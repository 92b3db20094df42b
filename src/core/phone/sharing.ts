import { shell } from '@/shell/current'
import type { ModuleName } from '@/shell/shell'
import { toast } from '../feedback/toast'

/** Hands something to a phone module that shares it. Resolves with whether it was shared. A browser has no such module. */
function share(moduleName: ModuleName, method: string, what: Record<string, unknown>, inBrowser = '请在APP端运行'): Promise<boolean> {
  const module = shell().module(moduleName)
  if (!module) toast(inBrowser)
  return new Promise(resolve => {
    if (module) module.call(method, what, result => resolve(!!(result as { status?: boolean } | undefined)?.status))
    else resolve(false)
  })
}

const inWeChat = (method: string, what: object, inBrowser?: string) => share('wxPlus', method, { scene: 'session', ...what }, inBrowser)

interface Card {
  title: string
  description: string
  /** The card's small picture. "widget://" is the app's package. */
  thumb?: string
}

/** A web page, as a card in a WeChat chat. */
export const shareWebpage = (page: Card & { contentUrl: string }, inBrowser?: string) => inWeChat('shareWebpage', page, inBrowser)

/** A page of a mini program, as a card in a WeChat chat. A WeChat without mini programs shows `webpageUrl`. */
export const shareProgram = (program: Card & { userName: string; path: string; webpageUrl: string }) =>
  inWeChat('shareProgram', { miniProgramType: 'release', ...program })

/** A picture that lies on the phone, in a WeChat chat. */
export const shareImage = (path: string) => inWeChat('shareImage', { thumb: path, contentUrl: path })

/** A text, in a WeChat chat. */
export const shareTextInWeChat = (text: string) => inWeChat('shareText', { text }, '请在手机上分享')

/** A text, with whichever app the user picks. Only Android shows a title over its list of apps. */
export const shareText = (text: string, title: string) =>
  shell().system === 'ios' ? share('APSocial', 'shareText', { text }) : share('shareTool', 'shareText', { text, title })
