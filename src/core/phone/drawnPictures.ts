import { shell } from '@/shell/current'
import { alert } from '../feedback/dialog'
import { toast } from '../feedback/toast'
import { saveInBrowser } from './documents'
import { shareImage } from './sharing'

/** Saves or shares a picture that the app has drawn itself, given as a data URL. It replaces the last one with the same name. */

const FOLDER = 'fs://img/'
export const NOT_SAVED = '保存失败，请重试'

/** Resolves with its path on the phone. */
function writePicture(picture: string, name: string): Promise<string | undefined> {
  const saver = shell().module('imageSaver')
  return new Promise(resolve => {
    if (!saver) return resolve(void toast(NOT_SAVED))
    saver.call('saveImage', { base64: picture.slice(picture.indexOf(',') + 1), folder: FOLDER, name }, (result, error) => {
      if ((result as { status?: boolean } | undefined)?.status) return resolve(FOLDER + name)
      void alert({ message: error ? JSON.stringify(error) : NOT_SAVED })
      resolve(undefined)
    })
  })
}

/** Into the phone's album; a browser downloads it. */
export async function savePicture(picture: string, name: string) {
  if (!shell().present) return saveInBrowser(picture, name)
  const path = await writePicture(picture, name)
  if (!path) return
  if (await shell().saveToAlbum(path, 'demo').catch(() => false)) void alert({ message: '保存成功' })
  else toast(NOT_SAVED)
}

/** Into a WeChat chat. */
export async function sharePicture(picture: string, name: string) {
  if (!shell().present) return toast('请在APP端运行')
  const path = await writePicture(picture, name)
  if (path) await shareImage(path)
}
