import { shell } from '@/shell/current'
import { outsideAddress } from '../outside/outsideAddress'
import { _requestPower } from './permissions'

const heard = new Set<string>()

/**
 * Opens an outside page under a title bar, in a frame with the given name. The page closes the frame by sending an event of
 * that name, and the screen then gets the event "<name>Event". False in a plain browser, which has no such frames.
 */
export async function openTitledFrame(address: string, name: string, title: string, usesCamera = false): Promise<boolean> {
  const url = outsideAddress(address)
  if (!shell().present || !url) return false
  // The page opens without them too; it can do more with them.
  if (usesCamera) await _requestPower(['camera', 'storage'], '相机权限用于图片上传')

  hearOnce('closeFramePage', closeFrames)
  hearOnce(name, () => {
    closeFrames()
    shell().send(`${name}Event`)
  })
  shell().openFrame({ name, url: 'openFrame.html', params: { title, url, name }, options: { scrolls: true, progressText: '加载中' } })
  return true
}

const closeFrames = () => shell().frames().forEach(frame => shell().closeFrame(frame))

function hearOnce(event: string, handler: () => void) {
  if (heard.has(event)) return
  heard.add(event)
  shell().on(event, handler)
}
