import { shell } from '@/shell/current'
import { toast } from '../feedback/toast'
import { _requestPower } from './permissions'
import { windowClosed } from './windows'

/** "any" reads with the phone's own full-screen scanner, from a picture of the album too. */
export type ScanKind = 'goods' | 'waybill' | 'any'

/** The scanner windows leave their code in the phone's global data. */
export const SCAN_VALUE = 'scanValue'
const windows = { goods: 'fnscanner_frm', waybill: 'fnscanner_delivery' }

/** What the phone's scanner module reports. */
export interface ScanEvent {
  eventType?: 'show' | 'success' | 'cancel' | 'cameraError' | 'albumError' | 'fail'
  content?: string
}

/** Bar codes of goods made in China. */
export const isGoodsCode = (code?: string) => /^69./.test(code ?? '')

/** Lets the user scan a code; undefined when there is none. */
export async function scanCode(kind: ScanKind): Promise<string | undefined> {
  if (!shell().present) return void toast('此功能只能在真机上使用！')
  if (kind === 'any') return scanFullScreen()
  if (!(await _requestPower('camera', '相机权限用于扫描商品条形码'))) return

  return scanInWindow(windows[kind]).catch(() => void toast('请打开扫描权限！'))
}

/** Throws where the phone doesn't let the app read its global data. */
async function scanInWindow(name: string): Promise<string | undefined> {
  shell().setGlobal(SCAN_VALUE, false)
  shell().openWindow({ name, url: `${name}.html` })
  await windowClosed(name)
  const code = shell().getGlobal(SCAN_VALUE)
  shell().setGlobal(SCAN_VALUE, false)
  return typeof code === 'string' && code ? code : undefined
}

async function scanFullScreen(): Promise<string | undefined> {
  if (!(await _requestPower(['camera', 'photos'], '相机和相册权限用于扫码功能'))) return
  const scanner = shell().module('scanner')
  return new Promise(resolve => {
    if (!scanner) return resolve(undefined)
    scanner.call('open', { album: true, autorotation: true }, event => {
      const { eventType, content } = (event ?? {}) as ScanEvent
      if (eventType !== 'show') resolve(eventType === 'success' ? content : undefined)
    })
  })
}
