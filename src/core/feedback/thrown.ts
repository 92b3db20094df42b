import { toast } from './toast'

/** It calls nothing a failure: a write before the throw may be done. */
export const somethingWentWrong = '出了点问题，请留意操作是否已生效'

/** Vue names where an error arose in words, and in the built app by a number. */
const DRAWING = /^(setup function|render function|watcher getter|component update)$|#runtime-(0|1|2|15)$/

/** What stands on the screen after such an error is not to be trusted. */
export const isOfDrawing = (where: string) => DRAWING.test(where)

/** Makes it an uncaught error of the page, which the console shows and which fails a walk. */
export function report(error: unknown) {
  setTimeout(() => {
    throw error
  })
}

/** For what throws at a tap, or behind the screen: all stays as it is, and the user hears of it. */
export function tellThrown(error: unknown) {
  toast(somethingWentWrong)
  report(error)
}

/** The same for work that nobody awaits. What the browser itself declines, such as playing a video, is no fault of the app's. */
export function tellRejections() {
  addEventListener('unhandledrejection', ({ reason }) => reason instanceof Error && !(reason instanceof DOMException) && toast(somethingWentWrong))
}
