import { watch } from 'vue'
import { alert, confirm } from '../feedback/dialog'
import { loading } from '../feedback/loading'
import { toast } from '../feedback/toast'
import type { Endpoint } from '../requests/endpoints'
import { FAILURE_SHOWN_MS } from '../requests/failures'
import type { ApiResult } from '../requests/results'
import { bus } from '../screen/bus'
import type { Host } from '../screen/host'
import { countEdit, editsOn, putKeyboardAway } from '../screen/stillness'
import { isSecondLook, noteWrite } from '../screen/useUpToDate'
import { NOT_ALL_SENT, writer } from '../screen/writes'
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

const hosts = new WeakMap<PageEntry, Host>()

const until = async (holds: () => boolean) => {
  if (!holds()) await new Promise(resolve => watch(holds, resolve, { once: true, flush: 'sync' }))
}

/** An application as one of its pages sees it. A page that is made afresh when it is uncovered remembers what it has sent. */
export function pageHost(pages: PageStack, page: PageEntry, ways: Ways): Host {
  const host = hosts.get(page) ?? newHost(pages, page, ways)
  hosts.set(page, host)
  return host
}

function newHost(pages: PageStack, page: PageEntry, ways: Ways): Host {
  const session = sessionsEnded()
  const isOnTop = () => pages.top.value === page && !ways.isCovered?.()
  /** Only the login stays open beyond the end of a session. */
  const isOrphan = () => session !== sessionsEnded() && !pages.entries.includes(page)
  /** How to close this page, once nothing lies over it any more. The newest request counts. */
  let out: (() => void) | undefined
  const back: Host['back'] = how => giveWay(() => ways.back(how))
  const follow: Host['follow'] = (...target) => {
    if (isOnTop() || target[2]?.replace) giveWay(() => ways.follow(...target))
  }

  const host: Omit<Host, 'write'> = {
    app: ways.app,
    ask: ask as Host['ask'],

    open: follow as Host['open'],
    follow,
    goHome: (...tab) => giveWay(() => ways.goHome(...tab)),
    choose: (picker, params) =>
      new Promise(resolve => {
        if (!isOnTop()) return resolve(undefined)
        ways.openPicker(picker, params as Params, answer => {
          // What was picked changes this page, as typing does.
          if (answer !== undefined) countEdit(page.id)
          // A late success is about to close it.
          if (answer !== undefined && out) toast(NOT_ALL_SENT)
          resolve(answer as never)
        })
      }),
    answer(value) {
      page.settle?.(value)
      back()
    },
    back,
    isOnTop,

    confirm: async question => isOnTop() && confirm(question, until(() => !isOnTop())),
    alert: async notice => (isOnTop() ? alert(notice) : toast(textOf(notice.message), FAILURE_SHOWN_MS)),
    holdStill,
    waitFor: (work, duration) => (isOnTop() ? work.finally(loading.show({ duration })) : work),

    announce: ways.announce,
    on: bus.on,
    onReshow: reload => listen(page, 'beforeReshow', reload),
    onUncover: step => void watch(isOnTop, isBack => isBack && step()),
  }
  return { ...host, write: writer({ ...host, ask, edits: () => editsOn(page.id) }) }

  /** What closes the page waits until nothing lies over it any more. */
  function giveWay(step: () => void) {
    if (isOnTop()) return step()
    if (!out) void until(() => isOnTop() || !pages.entries.includes(page)).then(() => {
      if (isOnTop()) out!()
      out = undefined
    })
    out = step
  }

  function holdStill<T>(work: Promise<T>): Promise<T> {
    if (isOnTop()) putKeyboardAway()
    page.writes++
    return work.finally(() => page.writes--)
  }

  /** After a logout, a closed page sends nothing under the next user's name, and gets no answers that it could show him. */
  function ask(endpoint: Endpoint, input?: object) {
    if (isOrphan()) return new Promise<ApiResult>(() => {})
    if (!isSecondLook()) return heard(ways.ask(endpoint, input), endpoint.isRead)
    return heard(ways.ask({ ...endpoint, quiet: true }, input), endpoint.isRead).then(answer => (answer.success ? answer : { ...answer, told: true }))
  }

  function heard(asked: Promise<ApiResult>, isRead: boolean): Promise<ApiResult> {
    return new Promise(resolve => {
      void asked.then(answer => {
        if (!isRead) noteWrite()
        if (!isOrphan()) resolve(!answer.success && answer.late ? { ...answer, late: heard(answer.late, isRead) } : answer)
      })
    })
  }
}
