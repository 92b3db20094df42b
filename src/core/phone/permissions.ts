import { shell } from '@/shell/current'
import type { PermissionKind } from '@/shell/shell'
import { $popup } from '../feedback/popup'

/**
 * Asks for what is not granted yet; true when the app may go on. Android's own question doesn't say what for, so the
 * reason stands above it. A browser asks by itself when the thing is used.
 */
export async function _requestPower(kinds: PermissionKind | PermissionKind[], reason: string): Promise<boolean> {
  const wanted = [kinds].flat()
  const granted = await shell().grantedPermissions(wanted)
  const missing = wanted.filter(kind => !granted.includes(kind))
  if (!missing.length) return true

  if (shell().system === 'android') $popup.show(reason)
  try {
    return await shell().requestPermissions(missing)
  } finally {
    $popup.close()
  }
}
