import { bus } from '@/core/bus'
import { edition } from '@/core/edition'
import { loading } from '@/core/loading'
import { $APP, mainPages, newPage, resetPage } from '@/core/pages/mainPages'
import { settings } from '@/core/settings'
import { shell } from '@/shell/current'

const LEAVE_TOAST_MS = 2_000
const LEAVE_WITHIN_MS = 2_500
const LAUNCH_FADE_MS = 500

/** What the phone tells the whole app. */
export function listenToShell() {
  const phone = shell()
  phone.setStatusBar('dark')
  phone.removeLaunchView(LAUNCH_FADE_MS)
  phone.on('keyback', pressBack)
  // Another app has opened this one, as after signing outside.
  phone.on('appintent', () => phone.send('appSchemeOpen', phone.launchParams()))
  phone.on('closeChnMedicinePageEvt', () => phone.closeFrame('ZYPFKLFrame'))
  phone.on('firstCampInfo_submit', value => {
    phone.closeFrame('firstCampInfoSys')
    loading.hide()
    showRegistration((value ?? {}) as Registration)
  })
}

let mayLeaveUntil = 0

function pressBack() {
  // An open frame goes back in itself.
  if (shell().frames().length) return
  if (mainPages.entries.length > 1) return resetPage()
  if ($APP.homeIndex !== 0 && mainPages.top.value?.href === 'Home') {
    loading.hide()
    return bus.emit('homeChangeTab', { activeTab: 0 })
  }
  if (performance.now() < mayLeaveUntil) return shell().closeApp(settings.appId, { name: 'closeWidget' })
  mayLeaveUntil = performance.now() + LEAVE_WITHIN_MS
  shell().toast(`再按一次返回键退出${edition.appName}`, LEAVE_TOAST_MS)
}

interface Registration {
  type?: string
  /** "success", or the id of the store that was registered. */
  customerId?: string
}

/** The outside registration page has closed itself after a submit. */
function showRegistration({ type, customerId }: Registration) {
  if (type === 'registBranchRoom') newPage('RegistrRoomSuccessful', {}, { anim: 'fade', replace: true })
  else if (type !== 'registCustomer') return
  else if (customerId === 'success') newPage('RegisterSuccess', { type: 2 })
  else newPage('SuccessDoorNotJoin', { DoorId: customerId })
}
