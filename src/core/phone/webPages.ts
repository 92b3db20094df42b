import { shell } from '@/shell/current'
import type { ShellPageOptions } from '@/shell/shell'
import { edition } from '../edition'
import { toast } from '../feedback/toast'
import { outsideAddress } from '../outside/outsideAddress'
import { settings } from '../settings'

/** Opens a page beside the app. If the tap was long ago, a browser blocks the page, but offers to open it all the same. */
export function openBeside(url: string) {
  if (shell().openInSystem(url) === false) toast('浏览器拦截了新页面，请允许打开新窗口')
}

/** Shows an outside page under a title bar with a way back; a browser gives it a tab of its own. */
export function _openWEB(title: string, address: string, name = 'BROWSER') {
  const url = outsideAddress(address)
  if (!url) return
  if (shell().present) shell().openWindow({ name, url: 'browser.html', params: { title, url, name }, options: { slideFrom: 'right' } })
  else openBeside(url)
}

/**
 * Shows a page of one of the platform's other systems over the whole app, never from the cache. The page closes itself by
 * an event. A browser opens it in a new tab, unless it needs page parameters: only the phone shell can pass those on, and
 * they must not stand in an address.
 */
export function openWholePage(name: string, url: string, options?: ShellPageOptions, params?: Record<string, unknown>) {
  if (!shell().present) return params ? toast('请在手机端打开') : openBeside(url)
  shell().clearCache()
  shell().openFrame({ name, url, params, options })
}

const agreements = {
  1: { name: 'UserAgreement', title: '用户协议', path: `${settings.edition}ywdUserAgreement` },
  2: { name: 'Privacy', title: '隐私政策', path: `ys/${settings.edition}-ywdys` },
}

/** An agreement's full title and address. */
export function agreementOf(kind: 1 | 2) {
  const { name, title, path } = agreements[kind]
  return { name, title: `《${edition.appName}${title}》`, url: `${settings.agreementUrl}/${path}` }
}

/** Opens this edition's user agreement (1) or privacy policy (2). */
export function openAgreement(kind: 1 | 2 = 1) {
  const { name, title, url } = agreementOf(kind)
  _openWEB(title, url, name)
}
