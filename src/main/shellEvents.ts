import { loading } from '@/core/loading'
import { newPage } from '@/core/pages/mainPages'
import { shell } from '@/shell/current'

const LAUNCH_FADE_MS = 500

/** What the phone, and outside pages in their frames, tell the whole app. */
export function listenToShell() {
  const phone = shell()
  phone.setStatusBar('dark')
  phone.removeLaunchView(LAUNCH_FADE_MS)
  // Another app has opened this one, as after signing outside.
  phone.on('appintent', () => phone.send('appSchemeOpen', phone.launchParams()))
  phone.on('closeChnMedicinePageEvt', () => phone.closeFrame('ZYPFKLFrame'))
  phone.on('firstCampInfo_submit', value => {
    phone.closeFrame('firstCampInfoSys')
    loading.hide()
    showRegistration((value ?? {}) as Registration)
  })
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
