import { computed, nextTick, shallowReactive } from 'vue'
import { backClosesFirst } from './backFirst'
import { bus } from '../screen/bus'
import { edition, isLoginPage } from '../edition'
import { loading } from '../feedback/loading'
import { toast } from '../feedback/toast'
import { sessionsEnded } from '../session/sessionEnd'
import { screenRegistry, type OpenArguments, type OpenHow, type Params, type ScreenName, type ScreenRow } from './screens'
import { createPageStack, type PageEntry } from './stack'

const TAB_CHANGE_DELAY_MS = 400

/** Screens below which a page always loads again when it is uncovered. */
const needLeftRefresh = ['SimilarCustomer']

/** The main app's pages. A screen is open only once: opened again, it comes to the front, or opens anew if its params differ. */
export const mainPages = createPageStack()

/** What the main app's root keeps beside the pages. */
export const $APP = shallowReactive({
  /** The tab that the home screen shows. */
  homeIndex: 0,
})

let registry = screenRegistry([])
/** The page that the last tap has opened. */
let justOpened: PageEntry | undefined

export function registerScreens(rows: readonly ScreenRow[]) {
  registry = screenRegistry(rows)
}

export const findScreen = (name: string) => registry.named(name) ?? registry.at(name)

/** Fetches the code of the screen that the user will most likely open next. Should that fail, opening it tries again. */
export const fetchAhead = (name: ScreenName) => void findScreen(name)?.load().catch(() => {})

export interface OpenRequest extends OpenHow {
  settle?: (answer: unknown) => void
}

/** Opens a screen at once. Returns the page, or undefined when nothing was opened. */
export function newPage(name: string, params: Params = {}, how: OpenRequest = {}): PageEntry | undefined {
  const href = isLoginPage(name) ? edition.loginPage : name
  const screen = registry.named(href)
  if (!screen) {
    console.warn('No such screen:', href)
    toast('页面不存在')
  }
  if (!screen || isJustOpened(href, params)) {
    how.settle?.(undefined)
    return
  }

  const page = place(href, screen, params, how)
  justOpened = page
  const isClosed = href === 'Home' ? () => true : (other: PageEntry) => how.closing?.includes(other.href as ScreenName)
  mainPages.remove(...mainPages.entries.filter(other => other !== page && isClosed(other)))
  return page
}

function place(href: string, screen: ScreenRow, attrs: Params, { anim, replace, fresh, settle }: OpenRequest): PageEntry {
  const open = mainPages.entries.find(page => page.href === href)
  const wanted = { href, screen, attrs, anim, settle }
  if (!open) return replace ? mainPages.replaceTop(wanted) : mainPages.push(wanted)

  const isOnlyPage = mainPages.entries.length === 1
  const staysAsItIs = !fresh && !settle && (isOnlyPage || !replace) && jsonOf(open.attrs) === jsonOf(attrs)
  if (staysAsItIs) {
    if (!isOnlyPage) mainPages.bringForward(open, attrs)
    return open
  }
  const page = fresh && replace ? mainPages.replaceTop(wanted) : mainPages.push(wanted)
  mainPages.remove(open)
  return page
}

/** One tap may ask for the same page twice; it opens once. */
const isJustOpened = (href: string, params: Params) =>
  justOpened?.href === href && justOpened === mainPages.top.value && jsonOf(justOpened.attrs) === jsonOf(params)

/** To be called at the next tap, which may open the same page again. */
export const forgetJustOpened = () => void (justOpened = undefined)

/** The way screens navigate: on the next tick, and over no loading mask. */
export const _go = <N extends ScreenName>(name: N, ...[params, how]: OpenArguments<N, OpenRequest>) => goToNamed(name, params as Params, how)

/** The same for a name that the compiler can't know. */
export async function goToNamed(name: string, params?: Params, how?: OpenRequest): Promise<PageEntry | undefined> {
  const session = sessionsEnded()
  loading.hide()
  await nextTick()
  if (session === sessionsEnded()) return newPage(name, params, how)
  how?.settle?.(undefined)
}

/** Leaves only the home screen open, as it is, and shows the tab. */
export async function _goHome(activeTab: number, params?: Params) {
  const open = mainPages.entries.find(({ href }) => href === 'Home')
  if (open) removePageOtherPage()
  else if (!(await goToNamed('Home', params))) return
  const showTab = () => bus.emit('homeChangeTab', { activeTab, animation: false, params })
  if (open) showTab()
  else setTimeout(showTab, TAB_CHANGE_DELAY_MS)
}

/** Going back never leaves the home screen or the login. */
export const canGoBack = computed(() => {
  const top = mainPages.top.value
  return !!top && mainPages.entries.length > 1 && top.href !== 'Home' && !isLoginPage(top.href)
})

/** Closes pages from the top; with refresh, the uncovered one loads again. */
export function _back(refresh = false, pages = 1) {
  if (canGoBack.value) mainPages.back(pages, refresh || needLeftRefresh.includes(mainPages.top.value!.href))
}

/** Removes the newest page of that screen. */
export function _remove(name: string) {
  const page = mainPages.entries.filter(({ href }) => href === name).at(-1)
  if (page) mainPages.remove(page)
}

/** Leaves only the home screen open. */
export function removePageOtherPage() {
  mainPages.remove(...mainPages.entries.filter(({ href }) => href !== 'Home'))
}

/** Where a lost or ended session leads. An open login screen stays as it is, with what was typed. */
export function leaveForLogin() {
  while (backClosesFirst());
  loading.hide()
  $APP.homeIndex = 0
  const login = mainPages.entries.find(({ href }) => isLoginPage(href)) ?? newPage(edition.loginPage, {}, { anim: 'fade' })
  mainPages.remove(...mainPages.entries.filter(page => page !== login))
}

function jsonOf(params: Params): string {
  try {
    return JSON.stringify(params)
  } catch {
    return ''
  }
}
