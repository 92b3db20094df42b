/*
 * Drives the writes and reads of a page over a stubbed fetch and a fake clock, and checks
 * messages, callbacks and the number of requests. `page` builds a host whose requests land in
 * `sent`, and a test ends them with `answer`, by their place in the order of sending. If 15 s pass
 * first, a write is in doubt, and an answer after that plays the late success or refusal.
 * Questions are real elements in the document, so `tap` throws where no dialog is open.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { clearToast, shownToast, toast } from '../feedback/toast'
import { read, write } from '../requests/endpoints'
import { noConnection } from '../requests/failures'
import { askFromMain } from '../requests/mainRequests'
import { fakeHost } from './fakeHost'
import { endSession } from '../session/sessionEnd'
import { tellOfEdit } from './stillness'
import { useLastChoice } from './useLastChoice'
import { MAY_BE_DONE, NOT_ALL_SENT, SEND_AGAIN, type WriteHow } from './writes'

const SAVE = write<{ id: number }, number>('/usecase/trial/save')
const CHECK = read<{ id: number }>('/query/trial/check')

/** The requests that have gone out, each waiting for its answer. */
let sent: ((body: object) => void)[]
/**
 * With 0 ms it only runs what is due now and lets settled promises go on.
 */
const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms)
const answer = (place: number, body: object = { success: true, data: 1 }) => (sent[place]!(body), pass())
const tap = (button: 'confirm' | 'cancel') => (document.querySelector<HTMLElement>(`.dialog-${button}`)!.click(), pass())

function page(how: WriteHow<number> = {}) {
  const host = fakeHost((path, input) => askFromMain(path === SAVE.path ? SAVE : CHECK, input))
  const [changed, done] = [vi.fn(), vi.fn()]
  // Later spreads win: options of a single save replace those of the page, and either may replace
  // the two mocks.
  return { host, changed, done, save: (more?: WriteHow<number>, id = 1) => host.write(SAVE, { id }, { changed, done, ...how, ...more }) }
}

/**
 * Takes the promise of a save that has already begun. The clock must move before the await, as the
 * save resolves only once its answer is given up.
 */
async function overdue(saving: Promise<void>) {
  await pass(15_000)
  await saving
}

beforeEach(() => {
  vi.useFakeTimers()
  sent = []
  vi.stubGlobal('fetch', (address: string, { signal }: RequestInit) => new Promise((resolve, reject) => {
    // The operation log goes out in between.
    if (!address.includes('/trial/')) return resolve(new Response('{ "success": true }'))
    sent.push(body => resolve(new Response(JSON.stringify(body))))
    signal!.addEventListener('abort', reject)
  }))
})
// Neither hook empties the tries that outlive a page. A test with `doubtOutlivesPage` therefore
// needs a subject about which no earlier test has left a doubt.
afterEach(() => {
  clearToast()
  vi.useRealTimers()
})

// The refusal is told in its own words. The success has no data, so `needsData` turns it into a
// failure without a reason, and the text of `failure` is shown instead.
it.each([
  ['a refusal', { success: false, code: 1, msg: '已关闭' }, '已关闭'],
  ['a success without the data that it needs', { success: true, data: null }, '保存失败'],
])('%s is told, and what it was about loads anew', async (_, body, told) => {
  const { save, changed, done } = page({ needsData: true, failure: '保存失败' })
  void save()
  await answer(0, body)
  expect([shownToast()?.text, changed.mock.calls.length, done.mock.calls]).toEqual([told, 1, []])
})

it('whoever was in another app when a refusal came can still read it', async () => {
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  const { save } = page()
  void save()
  await answer(0, { success: false, code: 1, msg: '已关闭' })
  await vi.advanceTimersByTimeAsync(60_000)
  // The document has to be visible again before the event tells of it. The minute in hiding costs
  // the message nothing: after one visible second 1,000 ms are left, and after another it is gone.
  hidden.mockRestore()
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.advanceTimersByTimeAsync(1_000)
  expect(shownToast()).toEqual({ text: '已关闭', leftMs: 1_000 })
  await vi.advanceTimersByTimeAsync(1_000)
  expect(shownToast()).toBeUndefined()
})

it('whoever sends again no longer reads why the last one failed', async () => {
  const { save } = page()
  void save()
  await answer(0, { success: false, code: 1, msg: '已关闭' })
  void save()
  // The second request is still unanswered, so it is the sending itself that removes the old
  // message.
  expect(shownToast()).toBeUndefined()
  await answer(1)
})

it('a write without an answer is in doubt, and goes again only when the user insists', async () => {
  const { save, changed, done } = page()
  await overdue(save())
  expect([shownToast()?.text, changed.mock.calls.length]).toEqual([MAY_BE_DONE, 1])

  void save()
  await tap('cancel')
  expect(sent).toHaveLength(1)
  void save()
  await tap('confirm')
  await answer(1)
  // The first try succeeds after the second one has been settled, so `done` must not run again.
  await answer(0)
  expect(done).toHaveBeenCalledOnce()
})

it.each<[string, WriteHow<number>, string, string?]>([
  ['takes back that the connection has failed', {}, ''],
  ['takes back what its screen has said of that', { unsure: () => toast('可能已提交') }, ''],
  ['leaves what has been said since', {}, '已复制', '已复制'],
])('a late success %s', async (_, how, saidSince, shown) => {
  await overdue(page(how).save())
  toast(saidSince)
  // The message is withdrawn when the late answer comes. The withdrawal is fetched after `unsure`
  // has run, so it covers a text that `unsure` has put there, but not one that was said later.
  await answer(0)
  expect(shownToast()?.text).toBe(shown)
})

it('a success that comes during the question counts, and nothing more is sent', async () => {
  const { save, done } = page()
  await overdue(save())
  void save()
  await answer(0)
  // The doubts are looked at again after the confirmation. The first try has succeeded by then, so
  // the write stops before it sends.
  await tap('confirm')
  expect([sent.length, done.mock.calls.length]).toEqual([1, 1])
})

// In the second case the first try has been overtaken when its answer comes. Its `done` runs all
// the same because it locks nothing; for other writes an overtaken success brings at most a
// message.
it.each([
  ['while the question about the next one is open', async () => { await answer(0); await tap('cancel') }, 1],
  ['while the next one is under way', async () => { await tap('confirm'); await answer(0); await answer(1) }, 2],
])('a late success settles only what it answers: %s', async (_, unfold, times) => {
  const { save } = page()
  const [first, next] = [vi.fn(), vi.fn()]
  await overdue(save({ done: first, locksNothing: true }))
  void save({ done: next, locksNothing: true }, 2)
  await unfold()
  expect([sent.length, first.mock.calls.length, next.mock.calls.length]).toEqual([times, 1, times - 1])
})

it('a doubt that outlives its page is asked about on the next one, until the logout, and keeps nothing of the body', async () => {
  const how = { subject: '单据', doubtOutlivesPage: true }
  const asks = () => document.body.textContent.includes(SEND_AGAIN)
  // It counts from the start: the frame of its page may be closed before the answer is overdue.
  void page(how).save({}, 47_110_001)
  await pass()
  void page(how).save({}, 47_110_002)
  await pass()
  // The two bodies differ and the question still comes, as a doubt is about path and subject.
  // 4711000 begins both ids; it is not in the storage because only a hash of the body is kept.
  expect([sent.length, asks(), JSON.stringify({ ...localStorage }).includes('4711000')]).toEqual([1, true, false])
  await tap('cancel')

  endSession()
  void page(how).save({}, 47_110_002)
  await pass()
  expect([sent.length, asks()]).toEqual([2, false])
})

it('a full storage stops no write', async () => {
  const storing = vi.spyOn(localStorage, 'setItem').mockImplementation(() => { throw new DOMException('', 'QuotaExceededError') })
  const { save, done } = page({ subject: '订单', doubtOutlivesPage: true })
  void save()
  await answer(0)
  storing.mockRestore()
  expect(done).toHaveBeenCalledOnce()
})

it('whoever went on after the question hears of that try by itself, and is not asked about it later', async () => {
  const how = { subject: '退款', doubtOutlivesPage: true }
  // Two hosts stand for a page that was closed and opened again. They share the lasting doubt, but
  // each try counts as the newest of its own page, so both `done` run.
  const [left, opened] = [page(how), page(how)]
  await overdue(left.save())
  void opened.save()
  await tap('confirm')
  await answer(0)
  await answer(1)
  expect([left.done.mock.calls.length, opened.done.mock.calls.length]).toEqual([1, 1])

  const later = page(how)
  void later.save({}, 2)
  await answer(2)
  expect(later.done).toHaveBeenCalledOnce()
})

it('a late success leaves the doubt about what was sent after it', async () => {
  const how = { subject: '邮寄', doubtOutlivesPage: true }
  const { save } = page(how)
  await overdue(save({}, 3))
  const second = save({}, 4)
  await tap('confirm')
  await overdue(second)
  await answer(0)
  // The same subject from another page must still raise the question, for the second try has no
  // answer. Cancelling it leaves the count at two.
  void page(how).save({}, 4)
  await tap('cancel')
  expect(sent).toHaveLength(2)
})

it('a late answer ends no doubt but its own', async () => {
  const how = { subject: '退款', doubtOutlivesPage: true }
  const { save } = page(how)
  await overdue(save({}, 1))
  void save({}, 2)
  await tap('confirm')
  await answer(1)
  // This one goes without a question, as the success of the second try has ended the doubt about
  // the first. It stays unanswered, and the late answer to the first must not clear it.
  void save({}, 3)
  await pass()
  await answer(0)
  void page(how).save({}, 3)
  await tap('cancel')
  expect(sent).toHaveLength(3)
})

describe('a page with a form', () => {
  function form(how: WriteHow<number>) {
    const shown = page(how)
    const { layer } = shown.host
    layer.innerHTML = '<button class="way-out"></button><input type="checkbox">'
    const [back, box] = [layer.querySelector('button')!, layer.querySelector('input')!]
    // Tells whether the form can be used: while it is held still, the click changes nothing and
    // the old state comes back.
    return { ...shown, back, box, tick: () => (box.click(), box.checked) }
  }

  it.each([
    ['its answer', 0, {}],
    ['its loss', 15_000, {}],
    ['nothing, beside one step of many', 0, { locksNothing: true }],
  ])('is held still until %s', async (_, ms, how) => {
    const left = vi.fn()
    const { back, tick, save } = form(how)
    back.addEventListener('click', left)
    void save()
    await pass()
    expect(tick()).toBe('locksNothing' in how)
    back.click()
    expect(left).toHaveBeenCalledOnce()
    await pass(ms)
    if (!ms) await answer(0)
    // A form that was held still is ticked now for the first time, giving true. One that was never
    // held had been ticked above, so this click clears it again.
    expect(tick()).toBe(!('locksNothing' in how))
    if (ms) await answer(0)
  })

  // The expected text is the last one shown. Where the form closes over changes, `done` says 保存成功
  // first and the hint about unsent changes then replaces it.
  it.each<[string, WriteHow<number>, boolean, string, closes: boolean]>([
    ['a new record closes', {}, false, '保存成功', true],
    ['a new record closes over his changes, and he reads that they stay behind', {}, true, NOT_ALL_SENT, true],
    ['an edit closes', { repeatable: true }, false, '保存成功', true],
    ['an edit with changes stays open, and he reads that they wait', { repeatable: true }, true, NOT_ALL_SENT, false],
    ['a cancel closes over his changes too', { repeatable: true, settles: true }, true, NOT_ALL_SENT, true],
  ])('after a late success %s', async (_, how, isTouched, told, closes) => {
    const { host, save, tick } = form(how)
    await overdue(save({ done: () => (toast('保存成功'), host.back()) }))
    if (isTouched) tick()
    await answer(0)
    expect([shownToast()?.text, !host.isOnTop()]).toEqual([told, closes])
  })

  it.each(['at once', 'late, while it goes again'])('an edit closes if its success comes %s, though its field is only left as it goes', async when => {
    const { box, save, done } = form({ repeatable: true })
    // Holding the page still leaves the field, and this blur counts as an edit. The edits are
    // counted only after that, so `done` gets false; counted earlier, the form would stay open.
    box.addEventListener('blur', () => tellOfEdit(box))
    if (when !== 'at once') await overdue(save())
    // On some phones, the tap that sends the form doesn't leave the field.
    box.focus()
    void save()
    await pass()
    for (const place of sent.keys()) await answer(place)
    expect(done.mock.calls).toEqual([[1, false]])
  })

  it.each<[string, WriteHow<number>, string?]>([
    ['an edit, and says so,', {}, NOT_ALL_SENT],
    ['a step that only leads on', { leadsOn: true }],
  ])('%s stays open if a picture has arrived since it was sent', async (_, how, told) => {
    const { box, save, done } = form({ repeatable: true, ...how })
    void save()
    await pass()
    // An edit that no tap has made, so it arrives although the page is held still.
    tellOfEdit(box)
    await answer(0)
    expect([shownToast()?.text, done.mock.calls]).toEqual([told, []])
  })

  it('a late success leaves the end to what was sent after it', async () => {
    const { save, done, tick } = form({ repeatable: true })
    await overdue(save())
    tick()
    void save({}, 2)
    await answer(0)
    expect(done).not.toHaveBeenCalled()
    await answer(1, { success: true, data: 2 })
    // The count of edits is kept for each body. The tick came before the second body was sent, so
    // for that one nothing has changed since.
    expect(done.mock.calls).toEqual([[2, false]])
  })
})

it.each<[string, WriteHow<number>, WriteHow<number>, late?: object]>([
  ['that does no harm twice', { repeatable: true }, {}],
  ['about another row', { subject: 1 }, { subject: 2 }],
  ['whose first try was refused after all', {}, {}, { success: false, code: 1, msg: '已关闭' }],
])('a write %s goes without a question', async (_, how, second, late) => {
  const { save, done } = page(how)
  await overdue(save())
  if (late) await answer(0, late)
  void save(second)
  await answer(1)
  expect(done).toHaveBeenCalledOnce()
})

// `done` can't be relied on to tell anything once its page is gone, so the write says 提交成功 itself.
it.each<[string, WriteHow<number>, string?]>([
  ['is told of the success', {}, '提交成功'],
  ['hears nothing of a step that only leads on', { leadsOn: true }],
])('whoever leaves before the answer %s', async (_, how, told) => {
  const { host, save } = page(how)
  void save()
  host.back()
  await answer(0)
  expect(shownToast()?.text).toBe(told)
})

it('a read without an answer has failed after 15 s', async () => {
  const reading = page().host.ask(CHECK, { id: 1 })
  await pass(15_000)
  expect(await reading).toMatchObject({ success: false, msg: noConnection })
})

it('of taps that lead on the last counts, and a double tap asks once', async () => {
  const { host } = page()
  const order = useLastChoice(async (host, id: number) => (await host.ask(CHECK, { id })).success && host.follow('Catalogue', { id }), host)
  void order.run(1)
  await pass(6_000)
  // The same choice is still under way after 6 s, so this tap sends nothing. The tap on 2 does,
  // and the answer about 1 then opens no page.
  void order.run(1)
  void order.run(2)
  await answer(0)
  await answer(1)
  expect([sent.length, host.opened, order.busy]).toEqual([2, [['Catalogue', { id: 2 }]], false])
})

it('takes a success whose data says no for a refusal', async () => {
  // The data is 1, and 1 > 1 is false: the success becomes a failure that keeps its message, and
  // `changed` still runs.
  const { save, changed, done } = page({ needsData: granted => granted > 1 })
  void save()
  await pass()
  await answer(0, { success: true, data: 1, msg: '额度不足' })
  expect([shownToast()?.text, changed.mock.calls.length, done.mock.calls]).toEqual(['额度不足', 1, []])
})
