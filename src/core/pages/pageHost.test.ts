/*
 * Checks what a page may still do through its host once it is covered, closed or left behind by a
 * logout, and what becomes of picks made around a late answer. Each test builds its own stack with
 * a form over a home page. The application behind the host is replaced by spies and by requests
 * that stay open until the test answers them.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { clearToast, shownToast } from '../feedback/toast'
import { write } from '../requests/endpoints'
import { failed, succeeded, type ApiResult } from '../requests/results'
import { NOT_ALL_SENT } from '../screen/writes'
import { endSession } from '../session/sessionEnd'
import { pageHost } from './pageHost'
import { createPageStack } from './stack'

const SAVE = write('/usecase/trial')

function openPage() {
  const pages = createPageStack()
  const open = (href: string) => pages.push({ href, screen: { load: async () => ({ default: {} }) } })
  const moves = vi.fn()
  const asked: ((answer: ApiResult) => void)[] = []
  // Going back never closes the first page, so the form needs one beneath it.
  open('Home')
  const host = pageHost(pages, open('Form'), {
    app: 'main',
    ask: () => new Promise(resolve => asked.push(resolve)),
    follow: moves, goHome: moves, back: moves, openPicker: moves, announce() {},
  })
  return { pages, open, host, moves, asked }
}

afterEach(clearToast)

it.each(['left', 'covered'])('a page that was %s hears its answer, and moves, asks and masks nothing', async how => {
  const { pages, open, host, moves, asked } = openPage()
  const saving = host.waitFor(host.ask(SAVE))
  expect(document.querySelector('.loading-mask')).not.toBeNull()
  if (how === 'left') pages.back()
  else open('Other')
  // Any change of the top page hides the mask at once, though the request is still open.
  expect(document.querySelector('.loading-mask')).toBeNull()

  void host.waitFor(new Promise(() => {}))
  asked[0]!(succeeded(1))
  expect(await saving).toMatchObject({ success: true })
  // While covered, `back` and `goHome` wait for the page to be uncovered, which never happens
  // here; `follow` without `replace` is dropped.
  host.back()
  host.follow('Next')
  host.goHome()
  await host.alert({ message: '已提交' })
  expect(await host.confirm({ message: '继续？' })).toBe(false)
  expect(moves).not.toHaveBeenCalled()
  expect(document.querySelector('.loading-mask, .dialog')).toBeNull()
  expect(shownToast()?.text).toBe('已提交')
})

it('after a logout no answer arrives, and nothing is asked', async () => {
  const { pages, host, asked } = openPage()
  const heard = vi.fn()
  void host.ask(SAVE).then(heard)
  endSession()
  // The page must be closed as well: one that is still open goes on getting answers after the
  // session's end.
  pages.clear()
  asked[0]!(succeeded(1))
  void host.ask(SAVE).then(heard)
  await new Promise(resolve => setTimeout(resolve))
  // The first answer is withheld, and the second request never reaches the application, so one
  // request is counted.
  expect([heard.mock.calls.length, asked.length]).toEqual([0, 1])
})

it('a page notices each time that it is uncovered', async () => {
  const { pages, open, host } = openPage()
  const uncovered = vi.fn()
  effectScope().run(() => host.onUncover(uncovered))
  for (const step of [() => open('A'), () => open('B'), () => pages.back(), () => pages.back()]) {
    expect(uncovered).not.toHaveBeenCalled()
    step()
    // The watcher runs with the next flush, not during the step. Closing B uncovers A, so just the
    // last step counts.
    await nextTick()
  }
  expect(uncovered).toHaveBeenCalledOnce()
})

it('a late success leaves a form open for what was picked since', async () => {
  const { host, moves, asked } = openPage()
  const done = vi.fn()
  const pass = () => new Promise(resolve => setTimeout(resolve))
  let succeed!: (late: ApiResult) => void
  void host.write(SAVE, undefined, { repeatable: true, done })
  asked[0]!({ ...failed(), lost: true, late: new Promise(resolve => (succeed = resolve)) })
  await pass()
  void host.choose('Group', {})
  // The third argument of `openPicker` is the function that takes the answer. Calling it counts as
  // an edit of the form.
  moves.mock.lastCall![2]({ id: 1 })
  succeed(succeeded(1))
  await pass()
  expect([shownToast()?.text, done.mock.calls.length]).toEqual([NOT_ALL_SENT, 0])
})

it('who picks something for a form that a late success is about to close reads that it was not sent', async () => {
  const { open, host, moves } = openPage()
  void host.choose('Group', {})
  open('Group')
  // The form is covered, so this is put off and the spy's last call is still the picker's.
  host.back()
  moves.mock.lastCall![2]({ id: 1 })
  expect(shownToast()?.text).toBe(NOT_ALL_SENT)
})
