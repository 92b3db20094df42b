/*
 * Checks the address, then either hands it to the browser or asks for the storage permission,
 * downloads the file and opens it in the reader. Each step that fails ends the run.
 */
import { shell } from '@/shell/current'
import { outsideAddress } from '../outsideAddress'
import { toast } from '../toast'
import { _requestPower } from './permissions'

/**
 * One path for all documents, whatever their title.
 */
const FILE = 'fs://download/file.doc'

/** Fetches a document and shows it in the phone's reader. A browser saves it under the title. */
export async function openAttachment(address: string, title: string) {
  const url = outsideAddress(address)
  if (!url) return toast('链接无法打开')
  if (!shell().present) return saveInBrowser(url, title)
  if (!(await _requestPower('storage', '存储权限用于保存附件'))) return

  let file: string
  try {
    file = await shell().download(url, FILE)
  } catch {
    return toast('下载失败')
  }
  toast('下载成功')
  // Not awaited. Without a `docReader` module nothing opens, though the download was reported.
  void shell().module('docReader')?.call('open', { path: file, autorotation: false })
}

function saveInBrowser(url: string, name: string) {
  const link = document.createElement('a')
  Object.assign(link, { href: url, download: name, target: '_blank', rel: 'noopener' })
  link.click()
}
