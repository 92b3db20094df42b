import { MissingCode } from '../pages/fetchThenImport'
import { isReplaced } from '../pages/useScreenCode'
import { noConnection } from '../requests/failures'
import { toast } from './toast'

/** The text doesn't say that anything failed: a write before the error may have been done. */
export const somethingWentWrong = '出了点问题，请留意操作是否已生效'

/** Vue says where an error arose: in words, but in the built app by a number. */
const DRAWING = /^(setup function|render function|watcher getter|component update)$|#runtime-(0|1|2|15)$/

/** After an error in one of these places, the screen may show something wrong. */
export const isOfDrawing = (where: string) => DRAWING.test(where)

/** Makes it an uncaught error of the page, which the console shows and which fails a walk. */
export function report(error: unknown) {
  setTimeout(() => {
    throw error
  })
}

/** For an error at a tap, or in the background: the screen stays as it is, and the user is told. */
export function tellThrown(error: unknown) {
  tell(error)
  report(error)
}

/** The same for rejected promises that nobody handles. If the browser itself refuses something, such as playing a video, that is no error of the app. */
export function tellRejections() {
  addEventListener('unhandledrejection', ({ reason }) => reason instanceof Error && !(reason instanceof DOMException) && tell(reason))
}

function tell(error: unknown) {
  if (!(error instanceof MissingCode)) return toast(somethingWentWrong)
  toast(noConnection)
  void isReplaced().then(isOld => isOld && toast('应用已更新，请重新打开应用'))
}
