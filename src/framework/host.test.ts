/*
 * Runs the framework host on the real page stack, with a recording shell standing in for the
 * phone, to see what stays in the sub-app and what is sent to the main app. Shell, token and
 * routes are set once, while the stack and the recorded messages start afresh before each test,
 * with /PaySuccess open.
 */
import { beforeEach, expect, test } from 'vitest'
import { reactive } from 'vue'
import type { FrameworkMessage } from '@/core/bridge/frameworkMessages'
import { frameworkPages, openRoute, registerRoutes } from '@/core/pages/frameworkPages'
import { auth } from '@/core/session/session'
import { setShell } from '@/shell/current'
import { recordingShell } from '@/shell/recording'
import { createFrameworkHost } from './host'

const load = async () => ({ default: {} })
const phone = recordingShell()
let sent: FrameworkMessage[] = []

setShell(phone)
phone.on('framework', message => sent.push(message as FrameworkMessage))
auth.setToken('token')
// Home has a name but no path, which is what makes `follow` send it to the main app.
registerRoutes([{ name: 'Home', load }, { name: 'OrderDetails', path: '/OrderDetails', load }, { path: '/PaySuccess', load }, { path: '/notfound', load }])

const host = () => createFrameworkHost(frameworkPages.top.value!)

beforeEach(() => {
  frameworkPages.clear()
  openRoute('/PaySuccess')
  // Emptied after the page is opened, so that a test sees only messages of its own.
  sent = []
})

test.each([
  ['OrderDetails', {}, '/OrderDetails', undefined],
  ['OrderDetails', { app: 'main' } as const, '/PaySuccess', 'OrderDetails'],
  ['Home', {}, '/PaySuccess', 'Home'],
])('%s with %j opens where the screen is', (screen, how, onTop, inMainApp) => {
  host().follow(screen, { id: 1 }, how)
  expect(frameworkPages.top.value?.href).toBe(onTop)
  expect(sent.map(({ params }) => params.url)).toEqual(inMainApp ? [inMainApp] : [])
})

test('what a screen announces crosses to the main app as plain data', () => {
  const order = reactive({ id: 1, lines: [{ goods: 7 }] })
  host().announce('refreshOrderDetail', order)
  // `structuredClone` throws on a reactive proxy, so getting through it proves that the payload
  // was unwrapped.
  expect(structuredClone(sent)).toMatchObject([{ action: 'emit', params: { eventName: 'refreshOrderDetail', id: 1, lines: [{ goods: 7 }] } }])
})

test('a page that is no longer on top closes nothing', () => {
  const late = host()
  openRoute('/OrderDetails')
  late.back()
  expect(frameworkPages.entries).toHaveLength(2)
})
