import { nextTick } from 'vue'
import { bus } from '../bus'
import { edition, isLoginPage } from '../edition'
import { loading } from '../loading'
import { toast } from '../toast'
import { screenRegistry, type Params, type ScreenRow, type Transition } from './screens'
import { createPageStack, type PageEntry } from './stack'

const TAB_CHANGE_DELAY_MS = 400

/** The main app's pages. A screen is open once: opened again, it comes forward, or anew when its params differ. */
export const mainPages = createPageStack()

/** What the main app's root keeps beside the pages. */
export const $APP = {
  /** The tab that the home screen shows. */
  homeIndex: 0,
}

let registry = screenRegistry([])
let lastOpened = ''

export function registerScreens(rows: readonly ScreenRow[]) {
  registry = screenRegistry(rows)
}

export const findScreen = (name: string) => registry.named(name) ?? registry.at(name)

export interface OpenRequest {
  anim?: Transition
  replace?: boolean
  fresh?: boolean
  closing?: string[]
  settle?: (answer: unknown) => void
}

/** Opens a screen at once; answers the page, or undefined when nothing was opened. */
export function newPage(name: string, params: Params = {}, how: OpenRequest = {}): PageEntry | undefined {
  const href = isLoginPage(name) ? edition.loginPage : name
  const screen = registry.named(href)
  if (!screen) {
    console.warn('No such screen:', href)
    toast('页面不存在')
    how.settle?.(undefined)
    return
  }

  // A second tap on the same button asks for the same page again before the first one is there.
  const wish = `${href} ${jsonOf(params)}`
  if (wish === lastOpened) return
  lastOpened = wish

  const page = place(href, screen, params, how)
  for (const other of how.closing ?? []) mainPages.remove(...mainPages.entries.filter(({ href, id }) => href === other && id !== page.id))
  if (href === 'Home') mainPages.remove(...mainPages.entries.filter(entry => entry !== page))
  return page
}

function place(href: string, screen: ScreenRow, attrs: Params, { anim, replace, fresh, settle }: OpenRequest): PageEntry {
  const open = mainPages.entries.find(page => page.href === href)
  const wanted = { href, screen, attrs, anim, settle }
  if (!open) return replace ? mainPages.replaceTop(wanted) : mainPages.push(wanted)

  const asItIs = !fresh && !settle && !(replace && mainPages.entries.length > 1) && jsonOf(open.attrs) === jsonOf(attrs)
  if (asItIs) {
    if (mainPages.entries.length > 1) mainPages.bringForward(open, attrs)
    return open
  }
  const page = fresh && replace ? mainPages.replaceTop(wanted) : mainPages.push(wanted)
  mainPages.remove(open)
  return page
}

/** The next open is accepted even if it repeats the last one. */
export const forgetLastOpened = () => void (lastOpened = '')

/** True for the screens that no back leaves: the first tab's home and the login. */
export const staysOpen = (page: PageEntry) => page.href === 'Home' || isLoginPage(page.href)

/** Closes the page on top; with refresh, the uncovered page loads again. */
export function resetPage(refresh = false, count = 1) {
  forgetLastOpened()
  const top = mainPages.top.value
  if (top && !staysOpen(top)) mainPages.back(count, refresh || top.href === 'SimilarCustomer')
}

/** Removes the newest page of that screen, without animation. */
export function removePage(name: string) {
  const page = mainPages.entries.filter(({ href }) => href === name).at(-1)
  if (page) mainPages.remove(page)
}

/** Leaves only the home screen open. */
export function removePageOtherPage() {
  mainPages.remove(...mainPages.entries.filter(({ href }) => href !== 'Home'))
}

/** The way screens navigate: on the next tick, over no loading mask. `done` runs once the screen is open. */
export function openPage(name: string, params?: Params, how?: OpenRequest, done?: () => void) {
  loading.hide()
  void nextTick(() => {
    if (newPage(name, params, how)) done?.()
  })
}

export const _go = (name: string, params?: Params | null, anim?: Transition, isReplace?: boolean, forceNew?: boolean, done?: () => void) =>
  openPage(name, params ?? {}, { anim, replace: isReplace, fresh: forceNew }, done)

export const _back = (refresh?: boolean) => resetPage(refresh)
export const _remove = removePage

/** Opens the home screen and, once it is there, the tab. */
export function _goHome(tab: number, params?: Params, anim?: Transition, isReplace?: boolean, forceNew?: boolean) {
  _go('Home', params, anim, isReplace, forceNew, () => {
    setTimeout(() => bus.emit('homeChangeTab', { activeTab: tab, animation: false, params }), TAB_CHANGE_DELAY_MS)
  })
}

/** Where a lost or ended session leads. An open login screen stays as it is, with what was typed. */
export function leaveForLogin() {
  loading.hide()
  forgetLastOpened()
  $APP.homeIndex = 0
  const login = mainPages.entries.find(({ href }) => isLoginPage(href))
  if (login) return mainPages.remove(...mainPages.entries.filter(page => page !== login))
  newPage(edition.loginPage, {}, { anim: 'fade' })
  mainPages.remove(...mainPages.entries.slice(0, -1))
}

function jsonOf(params: Params): string {
  try {
    return JSON.stringify(params)
  } catch {
    return ''
  }
}
