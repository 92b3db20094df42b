/*
 * Checks how the answers of the two payment apps become one form of result, and how payment pages
 * open in a browser. `answerWith` installs both modules with the same fixed answer, and the
 * recording shell keeps the orders they were given. Until it is called, the shell has neither
 * module, which one test relies on.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { clearToast, shownToast } from '@/core/feedback/toast'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import { aliPay, openPaymentPage, wxPay } from './payment'

const order = { appid: 'app', prepayid: 'pre', partnerid: 'mch', noncestr: 'n', timestamp: 't', package: 'p', sign: 's' }
let phone: RecordingShell
const orders = () => phone.asked.filter(([name]) => name.endsWith('.payOrder'))

/** What the payment apps answer to an order. */
function answerWith(result: unknown, error?: unknown) {
  const payOrder = (_: unknown, answer: (result: unknown, error: unknown) => void) => answer(result, error)
  Object.assign(phone.modules, { aliPayPlus: { payOrder }, wxPayPlus: { payOrder } })
}

beforeEach(() => {
  phone = recordingShell()
  setShell(phone)
})

it.each([
  ['9000', true, '支付成功 '],
  ['6001', false, '用户中途取消支付操作'],
  ['7000', false, '未知错误'],
])('Alipay answers %s', async (code, IsSuccess, Msg) => {
  answerWith({ code })
  // `Data` carries the app's own code unchanged, and the space at the end of the success message
  // is part of what is compared.
  expect(await aliPay('signed')).toEqual({ IsSuccess, Data: code, Msg })
  expect(orders()).toEqual([['aliPayPlus.payOrder', { orderInfo: 'signed' }]])
})

it.each([
  [{ status: true }, undefined, { IsSuccess: true, Data: true, Msg: '支付成功' }],
  // The message says more than the code.
  [{}, { msg: 'ORDERPAID', code: -1 }, { IsSuccess: false, Data: 'ORDERPAID', Msg: '商户订单已支付' }],
  [{ status: false }, { code: -2 }, { IsSuccess: false, Data: -2, Msg: '用户取消支付', isCancelled: true }],
  [undefined, undefined, { IsSuccess: false, Data: undefined, Msg: '未知错误' }],
])('WeChat answers %o, %o', async (result, error, answer) => {
  answerWith(result, error)
  expect(await wxPay(JSON.stringify(order))).toEqual(answer)
  // The order comes as JSON with the names of the server and reaches the module under other ones:
  // `prepayid` as `orderId`, `partnerid` as `mchId`.
  const given = { apiKey: 'app', orderId: 'pre', mchId: 'mch', nonceStr: 'n', timeStamp: 't', package: 'p', sign: 's' }
  expect(orders()).toEqual([['wxPayPlus.payOrder', given]])
})

it('starts nothing without the module, or with parameters that cannot be read', async () => {
  expect(await aliPay('signed')).toEqual({ IsSuccess: false, Data: -1, Msg: '模块aliPayPlus加载失败！ ' })
  expect(await wxPay(order)).toEqual({ IsSuccess: false, Data: -1, Msg: '模块wxPayPlus加载失败！ ' })
  answerWith({ status: true })
  // Now the modules are there, so it is the text that stops the payment. The outcome is undefined,
  // not a failure with a message as above.
  expect([await wxPay('abc'), await wxPay('')]).toEqual([undefined, undefined])
  expect(orders()).toEqual([])
})

it('a browser pays on web pages, and says that a link to the payment app needs the phone', () => {
  setShell()
  // Any window will do as the answer: what counts is that it isn't null, which is how
  // `window.open` reports a blocked page.
  const open = vi.spyOn(window, 'open').mockReturnValueOnce(window)
  // The entries are evaluated from left to right, so the toast is read after the page was opened.
  expect([openPaymentPage('https://pay.example/1'), shownToast()]).toEqual([true, undefined])

  // Blocked for now: the browser offers to open it.
  open.mockReturnValueOnce(null)
  // Still true although nothing has opened yet, and the toast tells the user what to allow.
  expect([openPaymentPage('https://pay.example/1'), shownToast()?.text]).toEqual([true, '浏览器拦截了新页面，请允许打开新窗口'])

  // Not a web address, so a browser gets false and a toast.
  expect(openPaymentPage('alipays://platformapi/startapp?appId=1')).toBe(false)
  expect(shownToast()?.text).toBe('请在APP端运行')
  clearToast()
})
