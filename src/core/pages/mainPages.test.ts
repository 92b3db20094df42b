/*
 * Checks the main app's rules for opening, bringing forward and closing pages, and for the end of
 * a session. The tests share the module's one `mainPages` stack, so each starts with the stack
 * emptied and a new home page opened. Expected strings list the open pages from bottom to top,
 * each with its id counted from that home page, which tells a reused page from a new one.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { bus } from '../screen/bus'
import { $APP, _back, _goHome, forgetJustOpened, leaveForLogin, mainPages, newPage, registerScreens } from './mainPages'
import type { Params, ScreenName, ScreenRow } from './screens'
import { listen } from './stack'

const screen = (name: string): ScreenRow => ({ name: name as ScreenName, load: async () => ({ default: {} }) })

/** Opens in the name of a user who taps once for each. */
function open(name: string, params?: Params, how?: Parameters<typeof newPage>[2]) {
  // Otherwise a second open of the top page with equal params would count as the same tap and
  // return undefined.
  forgetJustOpened()
  return newPage(name, params, how)!
}

/** The open pages with their ids, so that one made afresh shows. */
const openNow = () => mainPages.entries.map(({ href, id }) => `${href}${id - first}`).join(' ')
/**
 * Clearing the stack does not restart its ids, so the tests compare distances from the home page's
 * id.
 */
let first: number

beforeEach(() => {
  // The test for an unknown screen compares the body's whole text, so earlier toasts must be gone.
  document.body.replaceChildren()
  registerScreens(['Home', 'Login', 'A', 'B', 'C', 'SimilarCustomer'].map(screen))
  mainPages.clear()
  first = open('Home').id
})

describe('opening', () => {
  // In 'Home0 B2 A1' the page with id 1 was moved to the top. In 'Home0 B2 A3' a third page was
  // made for A, and the one with id 1 was removed.
  it.each<[what: string, steps: () => void, open: string]>([
    ['a screen lies over the others', () => open('A'), 'Home0 A1'],
    ['an open one comes back as it is', () => [open('A'), open('B'), open('A')], 'Home0 B2 A1'],
    ['with other params it is a new page', () => [open('A', { id: 1 }), open('B'), open('A', { id: 2 })], 'Home0 B2 A3'],
    ['replacing takes the place of the top', () => [open('A'), open('B', {}, { replace: true })], 'Home0 B2'],
    ['replacing by a screen below leaves the top', () => [open('A'), open('B'), open('A', {}, { replace: true })], 'Home0 B2 A3'],
    ['fresh makes a new one', () => [open('A'), open('A', {}, { fresh: true })], 'Home0 A2'],
    ['replacing the top by itself removes one page', () => [open('A'), open('B'), open('B', {}, { replace: true, fresh: true })], 'Home0 A1 B3'],
    ['home stays alone', () => [open('A'), open('B'), open('Home')], 'Home0'],
    ['home with other params is made afresh', () => [open('A'), open('Home', { DepartmentId: 5 })], 'Home2'],
    ['another edition’s login is this one’s', () => open('Loginvdn'), 'Home0 Login1'],
    ['closing names the pages that go too', () => [open('A'), open('B'), open('C', {}, { closing: ['A', 'B'] as never[] })], 'Home0 C3'],
  ])('%s', (_, steps, expected) => {
    steps()
    expect(openNow()).toBe(expected)
  })

  it('takes two wishes of one tap for one', () => {
    const init = vi.fn()
    listen(open('A', { id: 1 }), 'init', init)
    // Calls `newPage` directly, so the last tap is not forgotten and the request is dropped before
    // any hook runs.
    newPage('A', { id: 1 })
    expect(init).not.toHaveBeenCalled()
    // As a new tap, this reaches the page already on top: `init` runs, and the id stays.
    open('A', { id: 1 })
    expect(init).toHaveBeenCalledOnce()
    expect(openNow()).toBe('Home0 A1')
  })

  it('says so when there is no such screen', () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    const answered = vi.fn()
    open('Nowhere', {}, { settle: answered })
    expect(openNow()).toBe('Home0')
    expect(document.body.textContent).toBe('页面不存在')
    // The caller still gets an answer, or it would wait forever.
    expect(answered).toHaveBeenCalledWith(undefined)
  })

  it('turns to a tab of an open home screen at once, and of a new one once it is there', async () => {
    vi.useFakeTimers()
    const turn = vi.fn()
    const stop = bus.on('homeChangeTab', turn)
    open('A')
    await _goHome(1)
    expect(turn).toHaveBeenCalledOnce()
    expect(openNow()).toBe('Home0')
    turn.mockClear()
    mainPages.clear()
    // With no home page open, one is made first, and the tab event follows 400 ms later; 399 ms is
    // just too early.
    await _goHome(2)
    vi.advanceTimersByTime(399)
    expect(turn).not.toHaveBeenCalled()
    vi.advanceTimersByTime(1)
    expect(turn).toHaveBeenCalledWith({ activeTab: 2, animation: false, params: undefined })
    stop()
    vi.useRealTimers()
  })
})

describe('going back', () => {
  it('closes what was brought forward, then the others in their order', () => {
    open('A')
    open('B')
    open('C')
    open('A')
    _back()
    expect(openNow()).toBe('Home0 B2 C3')
    _back()
    _back()
    // Three pages lay over home, so this fourth step finds nothing that it may close.
    _back()
    expect(openNow()).toBe('Home0')
  })

  it.each([
    ['asked to', 'A', true, ['beforeRemove', 'beforeReshow']],
    ['not asked to', 'A', false, []],
    ['leaving a screen that always does', 'SimilarCustomer', false, ['beforeRemove', 'beforeReshow']],
  ])('refreshes the uncovered page when %s', (_, name, refresh, expected) => {
    const called: string[] = []
    const below = open('B')
    const top = open(name)
    // Both hooks write to one list, so their order is checked too: the closing page first, then
    // the uncovered one.
    listen(top, 'beforeRemove', () => called.push('beforeRemove'))
    listen(below, 'beforeReshow', () => called.push('beforeReshow'))
    _back(refresh)
    expect(called).toEqual(expected)
  })

  it('does not leave the login', () => {
    open('A')
    open('Login')
    _back()
    expect(openNow()).toBe('Home0 A1 Login2')
  })
})

describe('the end of the session', () => {
  it('closes all pages and opens the login once', () => {
    $APP.homeIndex = 2
    open('A')
    leaveForLogin()
    // The second call finds the login open and keeps it; a new one would show as Login3.
    leaveForLogin()
    expect(openNow()).toBe('Login2')
    expect($APP.homeIndex).toBe(0)
  })
})
