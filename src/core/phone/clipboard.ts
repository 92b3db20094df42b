import { shell } from '@/shell/current'
import { toast } from '../feedback/toast'

/** Puts the text on the clipboard. Resolves with whether that worked. */
export async function toClipboard(value: string): Promise<boolean> {
  const module = shell().module('clipBoard')
  if (module) return new Promise(resolve => module.call('set', { value }, result => resolve(!!(result as { status?: boolean } | undefined)?.status)))
  try {
    await navigator.clipboard.writeText(value)
    return true
  } catch {
    return copySelected(value)
  }
}

/** The same, and tells the user how it went. */
export async function copyText(value: string, copied = '复制成功！') {
  toast((await toClipboard(value)) ? copied : '复制失败！')
}

/** The text on the clipboard; empty where there is none, or the app may not read it. */
export async function fromClipboard(): Promise<string> {
  const module = shell().module('clipBoard')
  if (module) return new Promise(resolve => module.call('get', {}, result => resolve((result as { value?: string } | undefined)?.value ?? '')))
  return (await navigator.clipboard?.readText().catch(() => '')) ?? ''
}

/** A page that isn't served by https can only copy this way. */
function copySelected(value: string) {
  const field = Object.assign(document.createElement('textarea'), { value, readOnly: true })
  field.style.cssText = 'position: fixed; opacity: 0'
  document.body.append(field)
  field.select()
  const isCopied = !!document.execCommand?.('copy')
  field.remove()
  return isCopied
}
