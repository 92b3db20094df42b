import { shell } from '@/shell/current'
import { alert } from '../feedback/dialog'
import { outsideAddress } from '../outside/outsideAddress'
import { toast } from '../feedback/toast'
import { _requestPower } from './permissions'
import { openBeside } from './webPages'

/** The phone's PDF reader over the whole screen, with nothing but a way back. */
const fullScreen = {
  hidden: ['print', 'export', 'bookmark', 'email'],
  showLoading: true,
  back: {
    title: '关闭',
    size: 14,
    color: '#FFF',
    align: 'center',
    width: 50,
    height: 36,
    radius: 4,
    background: 'rgba(255,59,48,1)',
    pressed: 'rgba(0,0,0,0)',
  },
}

/** Shows a PDF over the whole screen; a browser has a viewer of its own. */
export function _openPDF(address: string) {
  const phone = shell()
  const reader = phone.module('pdfReader')
  if (!reader) openInBrowser(address)
  else if (phone.system) reader.call('open', { path: address, ...fullScreen })
  else phone.openFrame({ name: 'pdf', url: 'pdf.html', params: { pdf: address }, options: { background: '#000', slideFrom: 'bottom' } })
}

/** Lays the phone's PDF reader over a part of the screen; false where it opened in a window of the browser instead. */
export function _openInnerPDF(address: string, rect: { x: number; y: number; h: number }): boolean {
  const reader = shell().module('pdfReader')
  if (!reader) {
    openInBrowser(address)
    return false
  }
  shell().clearCache()
  reader.call('openPdfView', { path: address, rect })
  return true
}

/** To be called before the screen that the reader lies over is gone. */
export const _closePDF = () => shell().module('pdfReader')?.call('closePdfView')

function openInBrowser(address: string) {
  const page = outsideAddress(address)
  if (page) openBeside(page)
}

/** Saves an agreement on the phone in place of the last one. Resolves with its path there. No screen uses it. */
export async function _downloadFile(address: string): Promise<string | undefined> {
  if (!shell().present) return void toast('app中才能使用此功能')
  if (!(await _requestPower('storage', '储存权限用于协议下载'))) return
  return shell()
    .download(address, 'fs://担保协议.pdf')
    .catch(() => void toast('下载失败，请重试'))
}

/** Fetches a document and shows it in the phone's reader, where it is kept as `file`. A browser saves it under the title. */
export async function openAttachment(address: string, title: string, { file = 'file.doc', reason = '储存权限用于附件下载' } = {}) {
  const url = outsideAddress(address)
  if (!url) return toast('链接无法打开')
  if (!shell().present) return saveInBrowser(url, title)
  if (!(await _requestPower('storage', reason))) return
  const path = await shell()
    .download(url, `fs://download/${file}`)
    .catch(() => void toast('下载失败'))
  if (!path) return
  toast('下载成功')
  void shell().module('docReader')?.call('open', { path, autorotation: false })
}

export function saveInBrowser(url: string, name: string) {
  const link = document.createElement('a')
  Object.assign(link, { href: url, download: name, target: '_blank', rel: 'noopener' })
  link.click()
}

/** Saves a picture in the phone's album. */
export async function _saveMediaToAlbum(address: string) {
  if (!shell().present) return toast('app中才能使用此功能')
  const saved = await shell()
    .download(address, `fs://download/发票${Date.now()}.png`)
    .then(path => shell().saveToAlbum(path, 'demo'))
    .catch(() => false)
  if (saved) await alert({ message: '保存成功' })
  else toast('保存失败，请重试')
}
