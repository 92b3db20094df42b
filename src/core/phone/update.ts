import { shell } from '@/shell/current'
import { edition } from '../edition'
import { addressOf } from '../requests/services'
import type { ApiResult } from '../requests/results'

const LATEST_VERSION = '/query/system/appversionupdateinfo/latest-enable-info'
export const UPDATE_FRAME = 'up'
const deviceTypes = { android: 1, ios: 2 }

interface VersionInfo {
  version: string | null
  upgradeUrl?: string
  description?: string
}

/** What the update page is opened with. */
export interface UpdateParams {
  url: string
  descn: string
}

/**
 * Asks the platform for a newer version of the installed app. If there is one, covers the app with the update page and
 * resolves with true. Without an answer, the app goes on.
 */
export async function appUpDateInit(): Promise<boolean> {
  const phone = shell()
  if (!phone.present) return false
  const query = `appType=${edition.appType}&deviceType=${deviceTypes[phone.system ?? 'android']}`
  const address = new URL(`${addressOf(LATEST_VERSION)}?${query}`, location.href).href
  const answer = (await phone.get(address).then(parsed).catch(() => undefined)) as ApiResult<VersionInfo | null> | undefined
  const latest = answer?.success && answer.data
  if (!latest || !latest.version || !isNewer(latest.version, phone.appVersion)) return false
  if (!phone.frames().includes(UPDATE_FRAME)) openUpdatePage(latest)
  return true
}

/** The shell may hand over the text as it came. */
const parsed = (answer: unknown): unknown => (typeof answer === 'string' ? JSON.parse(answer) : answer)

function openUpdatePage({ upgradeUrl, description }: VersionInfo) {
  const params: UpdateParams = { url: upgradeUrl || '', descn: description || '已知Bug修复' }
  shell().openFrame({ name: UPDATE_FRAME, url: 'update/up.html', params: { ...params }, options: { background: 'rgba(0,0,0,0.7)' } })
}

/**
 * Compares versions as numbers, in which each part counts a hundred times as much as the next one. Only as many parts are
 * compared as the installed version has. Versions below 1 are test builds, and are never updated.
 */
export function isNewer(latest: string, installed: string): boolean {
  const parts = (version: string) => version.split('.').map(part => Number.parseInt(part, 10))
  const own = parts(installed)
  const weigh = (version: number[]) => own.reduce((sum, _, place) => sum + (version[place] ?? NaN) * 100 ** (2 - place), 0)
  return own[0]! > 0 && weigh(parts(latest)) > weigh(own)
}
