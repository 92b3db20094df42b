import { $sendMsgToOldSys, sendLogOut } from '../frameworkMessages'
import { auth } from '../session'
import { screenRegistry, type Params, type ScreenRow } from './screens'
import { createPageStack, type PageEntry } from './stack'

/** The sub-app's pages. Every push is a page of its own; pickers lie over the page that asked. */
export const frameworkPages = createPageStack()

let registry = screenRegistry([])

export function registerRoutes(rows: readonly ScreenRow[]) {
  registry = screenRegistry(rows)
}

/** The row behind a path, or behind the name that the main app uses. */
export const findRoute = (target: string) => registry.at(target) ?? registry.named(target)

export interface Location {
  path: string
  query?: Params
}

export const push = (to: Location) => navigate(to, false)
export const replace = (to: Location) => navigate(to, true)

function navigate({ path, query = {} }: Location, replacing: boolean) {
  closeOverlays()
  // Without a session there is nothing to show: the main app leaves for the login.
  if (!auth.getToken()) return sendLogOut()
  const screen = findRoute(path) ?? findRoute('/notfound')
  if (!screen) return
  const page = { href: path, screen, attrs: query, kept: screen.keepAlive ?? false }
  if (replacing) frameworkPages.replaceTop(page)
  else frameworkPages.push(page)
}

/** Steps back; beyond the first page, the main app closes the frame and goes on among its own pages. */
export function go(steps: number, refresh = false) {
  closeOverlays()
  const back = -steps
  const open = frameworkPages.entries.length
  if (back <= 0) return
  if (back < open) frameworkPages.back(back, refresh)
  else $sendMsgToOldSys({ _backIndex: back - open, isRefresh: refresh }, 'close')
}

/** The phone's or the browser's back button: a picker first, then the page. */
export function pressBack() {
  const top = frameworkPages.top.value
  if (top?.overlay) frameworkPages.remove(top)
  else go(-1)
}

/** Lays a picker over the current page, outside the pages one can go back to. */
export function openOverlay(target: string, attrs: Params, settle: (answer: unknown) => void) {
  const screen = findRoute(target)
  if (screen) frameworkPages.push({ href: target, screen, attrs, overlay: true, anim: 'rightIn', settle })
  else {
    console.warn('No such picker:', target)
    settle(undefined)
  }
}

const closeOverlays = () => frameworkPages.remove(...frameworkPages.entries.filter((page: PageEntry) => page.overlay))
