/*
 * Drives the main app's requests through a stubbed `fetch` with fake timers, and checks what is
 * sent, how answers become results and toasts, and how a lost session ends. `beforeEach` sets up
 * token, stub, storage and page anew for each test, and `leave` stands for what happens when the
 * session ends. Tests about order keep the resolvers of their requests and answer them by hand.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { clearToast } from '../feedback/toast'
import { auth } from '../session/session'
import { whenSessionEnds } from '../session/sessionEnd'
import { getAction, postAction, putAction } from './mainRequests'

const sent = vi.fn<typeof fetch>()
const leave = vi.fn()

/** What the server answers next. */
const answer = (body: unknown, status = 200) =>
  sent.mockImplementation(async () => new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }))

const told = () => document.querySelector('.toast')?.textContent

beforeEach(() => {
  clearToast()
  vi.useFakeTimers()
  vi.stubGlobal('fetch', sent)
  sent.mockReset()
  leave.mockReset()
  whenSessionEnds(leave)
  localStorage.clear()
  auth.setToken('t1')
  document.body.replaceChildren()
})
afterEach(() => void vi.useRealTimers())

describe('what goes out', () => {
  it('reads without empty parameters, asks once for the same thing, and leaves the caller’s record alone', async () => {
    answer({ success: true, code: 0, data: 7 })
    const params = { name: '', page: 0, flag: false, ids: [1, null, 2], none: undefined }
    const answers = await Promise.all([getAction('/query/order/list', params), getAction('/query/order/list', params)])
    expect(answers.map(({ data }) => data)).toEqual([7, 7])
    expect(sent).toHaveBeenCalledOnce()
    expect(sent.mock.lastCall).toMatchObject([
      '/query/order/list?page=0&flag=false&ids=1&ids=2',
      { method: 'GET', headers: { Authorization: 'Bearer t1' } },
    ])
    // Pruning has to work on a copy, since screens may go on using the record they passed.
    expect(params).toEqual({ name: '', page: 0, flag: false, ids: [1, null, 2], none: undefined })

    // Sharing lasts only while a request is on its way. The first answer has come, so the same
    // read goes out again.
    await getAction('/query/order/list', params)
    expect(sent).toHaveBeenCalledTimes(2)
  })

  it.each([
    ['a record as a form', postAction, { id: 1, rows: [{ n: 2 }] }, 'application/x-www-form-urlencoded', 'id=1&rows%5B0%5D%5Bn%5D=2'],
    ['a bare list as JSON', postAction, ['1002'], 'application/json;charset=utf-8', '["1002"]'],
    ['every PUT as JSON', putAction, { id: 1 }, 'application/json;charset=utf-8', '{"id":1}'],
  ])('writes %s', async (_, request, body, type, text) => {
    answer({ success: true })
    await request('/usecase/order/submit', body)
    // The form writes nested members with brackets, `rows[0][n]=2`, which are percent-encoded
    // here. A list has no names for form fields and goes as JSON even by POST.
    expect(sent.mock.lastCall![1]).toMatchObject({ body: text, headers: { 'Content-Type': type } })
  })

  it('shows the session’s token to no outside host', async () => {
    answer({ success: true })
    await postAction('https://storage.example/upload', new FormData())
    expect(sent.mock.lastCall![1]!.headers).not.toHaveProperty('Authorization')
  })

  it('reads anew after a write, whatever is still on its way from before', async () => {
    // The resolvers stand in the order of sending: 0 is the first read, 1 the write, 2 the read
    // after the write.
    const answers: ((answer: Response) => void)[] = []
    sent.mockImplementation(() => new Promise(resolve => answers.push(resolve)))
    const give = (place: number, data: string) => answers[place]!(new Response(JSON.stringify({ success: true, data })))

    const before = getAction('/query/order/detail')
    const write = postAction('/usecase/order/cancel')
    give(1, '')
    await write
    // The first read is still unanswered here. If this one joined it, there would be no third
    // resolver, and the screen would show the order as it was before the cancelling.
    const after = getAction('/query/order/detail')
    give(0, '待付款')
    give(2, '已取消')
    expect([(await before).data, (await after).data]).toEqual(['待付款', '已取消'])
  })

  it('does not hand on what was asked under another login', async () => {
    const answers: ((answer: Response) => void)[] = []
    sent.mockImplementation(() => new Promise(resolve => answers.push(resolve)))
    const before = getAction('/query/person/me')
    auth.setToken('t2')
    const after = getAction('/query/person/me')
    // Each request is answered with its own place, so the results 0 and 1 show that the read under
    // `t2` was sent separately and did not get the answer meant for `t1`.
    answers.forEach((give, user) => give(new Response(JSON.stringify({ success: true, data: user }))))
    expect([(await before).data, (await after).data]).toEqual([0, 1])
  })
})

describe('what comes back', () => {
  const offline = '连接失败，请检查你的网络设置。'
  const expired = '当前账号登录已过期，请重新登录'

  it.each<[what: string, status: number, body: unknown, result: object, toast?: string]>([
    ['a success', 200, { success: true, code: 0, data: 1 }, { success: true, data: 1 }],
    ['a refusal', 200, { success: false, code: 10001, msg: '库存不足' }, { success: false, msg: '库存不足' }, '库存不足'],
    ['a refusal without a reason', 200, { success: false, code: 1, msg: '' }, { success: false, msg: '' }, '服务出问题了'],
    ['a code that says nothing', 200, { success: false, code: 10030, msg: '无' }, { success: false, msg: '无' }],
    ['a code with a text of its own', 200, { success: false, code: 60001, msg: 'NPE' }, { success: false }, '服务器异常，请联系管理员！'],
    ['an error status', 500, { msg: 'x' }, { success: false, code: 500, msg: offline }, offline],
    ['no record', 200, 'OK', { success: false, msg: '未知的数据错误！' }, '未知的数据错误！'],
    ['a lost session by status', 401, '', { success: false, msg: expired }, expired],
    ['a lost session by code', 200, { success: false, code: '403', msg: 'x' }, { success: false, msg: expired }, expired],
    ['a refusal of the older gateway', 200, { IsSuccess: false, Msg: '已提交' }, { success: false, msg: '已提交', Msg: '已提交' }],
  ])('%s', async (_, status, body, result, toast) => {
    answer(body, status)
    // The result and the toast can differ. A refusal without a reason keeps `msg` empty while the
    // toast has a general text, and code 10030 or the older gateway's refusal returns its message
    // without any toast.
    expect(await getAction('/query/order/detail')).toMatchObject(result)
    expect(told()).toBe(toast)
  })

  it('completes without an answer', async () => {
    sent.mockRejectedValue(new TypeError('Failed to fetch'))
    // Compared in full: `lost` marks that no answer came, and `told` keeps `explain` from showing
    // a second toast.
    expect(await getAction('/query/order/detail')).toEqual({ success: false, code: 500, msg: offline, data: null, lost: true, told: true })
    expect(told()).toBe(offline)
  })

  it('waits longer for a read that was slow before', async () => {
    sent.mockImplementation((_, how) => new Promise((resolve, reject) => {
      how!.signal!.addEventListener('abort', reject)
      // The server needs 20 seconds, which is more than the usual limit of 15 but less than the 30
      // that a slow path gets.
      setTimeout(resolve, 20_000, new Response('{ "success": true }'))
    }))
    // The first read is aborted at 15 seconds, which marks its path as slow. The second may take
    // 30 and succeeds after 20. As 20 is still above the mark of 14, the path stays slow and the
    // third succeeds too.
    for (const success of [false, true, true]) {
      const reading = getAction('/query/order/list')
      await vi.advanceTimersByTimeAsync(20_000)
      expect(await reading).toMatchObject({ success })
    }
  })

  it('wraps the first-business platform’s records and shows what is wrong in each field', async () => {
    answer([{ id: 1 }])
    expect(await getAction('/PersonQuery/api/v1/x')).toEqual({ success: true, code: 0, msg: '', data: [{ id: 1 }] })
    answer({ error: { message: 'no', validationErrors: [{ message: '姓名必填' }, { message: '电话必填' }] } }, 400)
    // Status 400 doesn't hide the body here: these paths have a reader of their own, which joins
    // the messages of the fields, one to a line.
    expect(await getAction('/PersonQuery/api/v1/x')).toMatchObject({ success: false, msg: '姓名必填\n电话必填' })
    expect(told()).toBe('姓名必填\n电话必填')
  })
})

describe('a lost session', () => {
  it('ends once, a second after the first of several answers', async () => {
    answer('', 401)
    await Promise.all([getAction('/query/a/b'), getAction('/query/c/d'), postAction('/usecase/e/f')])
    // One millisecond short of the second, nothing may have happened yet. The next step goes well
    // past it, so that a second or third ending would be counted too.
    vi.advanceTimersByTime(999)
    expect(leave).not.toHaveBeenCalled()
    vi.advanceTimersByTime(1_000)
    expect(leave).toHaveBeenCalledOnce()
    expect(auth.getToken()).toBeUndefined()
  })

  it('does not end the next one by a late answer', async () => {
    answer('', 401)
    const late = getAction('/query/a/b')
    // The request went out under `t1` and is answered after the next login. Its 401 concerns the
    // old token, so it may neither end the session of `t2` nor show a toast.
    auth.setToken('t2')
    await late
    vi.runAllTimers()
    expect(leave).not.toHaveBeenCalled()
    expect(told()).toBeUndefined()
  })

  it('waits for the user when the account is used elsewhere', async () => {
    answer({ success: false, code: 10005, msg: '' })
    await Promise.all([getAction('/query/a/b'), getAction('/query/c/d')])
    // Running all timers shows that no delay ends this session, unlike after a 401. Two answers
    // open one dialog, and only its confirm button leads on to `leave`.
    vi.runAllTimers()
    expect(leave).not.toHaveBeenCalled()
    expect(document.querySelectorAll('.dialog')).toHaveLength(1)
    document.querySelector<HTMLElement>('.dialog-confirm')!.click()
    await vi.runAllTimersAsync()
    expect(leave).toHaveBeenCalledOnce()
  })
})
