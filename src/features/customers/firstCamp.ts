import type { Host } from '@/core/screen/host'
import { outsideAddress } from '@/core/outside/outsideAddress'
import { openWholePage } from '@/core/phone/webPages'
import { settings } from '@/core/settings'
import { toast } from '@/core/feedback/toast'
import { read } from '@/core/requests/endpoints'

const PLATFORM_SIGNATURE = read<{ appId: string; role: 2 }, { signature?: string } | null>('/PersonQuery/api/v1/LoginSignatureQuery/GetPlatformSignature')

/** Whether a salesman's account is being closed; without an id, the user's own. */
export const CHECK_LEAVING = read<{ id: string } | void, boolean>('/query/person/salesman/check-leaving')

/** What the outside first-business app is opened for, and the address of the page there. */
export const FirstCampPageMode = {
  firstCamp: 'firstCamp',
  registration: 'registCustomer/check',
  branchRoom: 'registBranchRoom',
} as const
export type FirstCampPageMode = (typeof FirstCampPageMode)[keyof typeof FirstCampPageMode]

/** Every card has a button of its own for it; of several that wait for the signature, the last counts. */
let taps = 0

/**
 * Opens the outside app in which customers are registered and hand in their documents. It tells the main app by an event
 * of the phone what became of a registration. Where none is set up, the app's own screens do the same; for a registration
 * they look for the store of that name first.
 */
export async function toFirstCampPage(host: Host, mode: FirstCampPageMode, customerId = '', searchName = '') {
  if (!settings.firstCampUrl) return openBuiltIn(host, mode, customerId, searchName)
  const tap = ++taps
  const token = await host.waitFor(getFirstCampKey(host))
  if (tap !== taps || !host.isOnTop()) return
  if (!token) return toast('获取签名失败，无法跳转页面')

  const look = mode === FirstCampPageMode.firstCamp ? { themeColor: '1989fa' } : {}
  const url = outsideAddress(`${settings.firstCampUrl}/#/${mode}`, { token, platType: 2, customerId, time: Date.now(), ...look })
  if (url) openWholePage('firstCampInfoSys', url, { scrolls: true, allowEdit: true, slideFrom: 'right' })
}

function openBuiltIn(host: Host, mode: FirstCampPageMode, Id: string, searchName: string) {
  if (mode === FirstCampPageMode.firstCamp) host.open('FirstOrderVerify', { Id })
  else if (mode === FirstCampPageMode.branchRoom) host.open('ReginsMoreRoom')
  // An earlier search, which has led to the form of a new store, may still be open.
  else host.open('NewCustomerReg', { searchName }, { fresh: true })
}

/** The platform's signature, with which the outside app lets the salesman in. */
async function getFirstCampKey(host: Host): Promise<string | undefined> {
  const { success, data } = await host.ask(PLATFORM_SIGNATURE, { appId: 'vuagwbk_cjy', role: 2 })
  return success ? data?.signature : undefined
}
