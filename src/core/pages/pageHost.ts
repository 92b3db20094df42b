import { watch } from 'vue'
import { alert, confirm } from '../feedback/dialog'
import { loading } from '../feedback/loading'
import { toast } from '../feedback/toast'
import type { Endpoint } from '../requests/endpoints'
import { FAILURE_SHOWN_MS } from '../requests/failures'
import type { ApiResult } from '../requests/results'
import { bus } from '../screen/bus'
import type { Host } from '../screen/host'
import { writer } from '../screen/writes'
import { sessionsEnded } from '../session/sessionEnd'
import { textOf } from '../values/segments'
import type { Params } from './screens'
import { listen, type PageEntry, type PageStack } from './stack'

/** What the two applications do differently. */
interface Ways extends Pick<Host, 'app' | 'follow' | 'goHome' | 'back' | 'announce'> {
  ask(endpoint: Endpoint, input?: object): Promise<ApiResult>
  openPicker(picker: string, params: Params, settle: (answer: unknown) => void): void
  /** Something lies over all pages of the application. */
  isCovered?(): boolean
}

/** An application as one of its pages sees it. */
export function pageHost(pages: PageStack, page: PageEntry, ways: Ways): Host {
  const session = sessionsEnded()
  const isOnTop = () => pages.top.value === page && !ways.isCovered?.()
  /** Only the login stays open beyond the end of a session. */
  const isOrphan = () => session !== sessionsEnded() && !pages.entries.includes(page)
  const whileOnTop = <A extends unknown[]>(step: (...args: A) => void) => (...args: A) => void (isOnTop() && step(...args))
  const back = whileOnTop(ways.back)

  const host: Omit<Host, 'write'> = {
    app: ways.app,
    ask: ask as Host['ask'],

    open: whileOnTop(ways.follow) as Host['open'],
    follow: whileOnTop(ways.follow),
    goHome: whileOnTop(ways.goHome),
    choose: (picker, params) =>
      new Promise(resolve => (isOnTop() ? ways.openPicker(picker, params as Params, answer => resolve(answer as never)) : resolve(undefined))),
    answer(value) {
      page.settle?.(value)
      back()
    },
    back,
    isOnTop,

    confirm: async question => isOnTop() && confirm(question),
    alert: async notice => (isOnTop() ? alert(notice) : toast(textOf(notice.message), FAILURE_SHOWN_MS)),
    waitFor: (work, duration) => (isOnTop() ? work.finally(loading.show({ duration })) : work),

    announce: ways.announce,
    on: bus.on,
    onReshow: reload => listen(page, 'beforeReshow', reload),
    onUncover: step => void watch(isOnTop, isBack => isBack && step()),
  }
  return { ...host, write: writer(host) }

  /** A page that went with its session asks nothing under the next user's name, and hears nothing that it could tell him. */
  function ask(endpoint: Endpoint, input?: object) {
    return isOrphan() ? new Promise<ApiResult>(() => {}) : heard(ways.ask(endpoint, input))
  }

  function heard(asked: Promise<ApiResult>): Promise<ApiResult> {
    return new Promise(resolve => {
      void asked.then(answer => isOrphan() || resolve(!answer.success && answer.late ? { ...answer, late: heard(answer.late) } : answer))
    })
  }
}
