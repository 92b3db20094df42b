import { frameworkIsOpen } from '@/core/bridge/frameworkBridge'
import { loading } from '@/core/feedback/loading'
import { newPage } from '@/core/pages/mainPages'
import { appUpDateInit, UPDATE_FRAME } from '@/core/phone/update'
import { bus } from '@/core/screen/bus'
import { auth } from '@/core/session/session'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import { resultOfOutsidePage } from '@/features/registration/results/resultPages'
import { shell } from '@/shell/current'

const LAUNCH_FADE_MS = 500

/** What the phone, and outside pages in their frames, tell the whole app. */
export function listenToShell() {
  const phone = shell()
  phone.setStatusBar('dark')
  phone.removeLaunchView(LAUNCH_FADE_MS)
  const closeAllBut = (...kept: string[]) => phone.frames().filter(frame => !kept.includes(frame)).forEach(frame => phone.closeFrame(frame))
  // The phone may have had to load this page anew. The sub-app goes on over it, and so do a document, which closes itself,
  // and the outside pages that are heard below. Nobody could leave the others any more.
  if (!frameworkIsOpen()) closeAllBut(UPDATE_FRAME, 'pdf', ...(auth.getToken() ? ['firstCampInfoSys', 'ZYPFKLFrame'] : []))
  void appUpDateInit()
  // Outside pages were opened in his name, and would lie over the login.
  beforeSessionEnds(() => closeAllBut(UPDATE_FRAME))
  // Another app has opened this one, as after signing outside.
  phone.on('appintent', () => phone.send('appSchemeOpen', phone.launchParams()))
  // An outside page in a frame wants a code.
  phone.on('get_scan', async () => {
    const { scanCode } = await import('@/core/phone/scanner')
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
