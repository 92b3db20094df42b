import { loading } from '@/core/feedback/loading'
import { newPage } from '@/core/pages/mainPages'
import { scanCode } from '@/core/phone/scanner'
import { appUpDateInit, UPDATE_FRAME } from '@/core/phone/update'
import { bus } from '@/core/screen/bus'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import { resultOfOutsidePage } from '@/features/registration/results/resultPages'
import { shell } from '@/shell/current'

const LAUNCH_FADE_MS = 500

/** What the phone, and outside pages in their frames, tell the whole app. */
export function listenToShell() {
  const phone = shell()
  phone.setStatusBar('dark')
  phone.removeLaunchView(LAUNCH_FADE_MS)
  void appUpDateInit()
  // Outside pages were opened in his name, and would lie over the login.
  beforeSessionEnds(() => phone.frames().filter(frame => frame !== UPDATE_FRAME).forEach(frame => phone.closeFrame(frame)))
  // Another app has opened this one, as after signing outside.
  phone.on('appintent', () => phone.send('appSchemeOpen', phone.launchParams()))
  // An outside page in a frame wants a code.
  phone.on('get_scan', async () => {
    const result = await scanCode('any')
    if (result) phone.send('return_scan', { result })
  })
  phone.on('closeChnMedicinePageEvt', () => phone.closeFrame('ZYPFKLFrame'))
  phone.on('firstCampInfo_submit', value => {
    phone.closeFrame('firstCampInfoSys')
    loading.hide()
    const [screen, params, how] = resultOfOutsidePage(value ?? {}) ?? []
    if (!screen) return
    bus.emit('customersChanged', {})
    newPage(screen, params, how)
  })
}
