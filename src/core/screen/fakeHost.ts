import { watchEffect } from 'vue'
import { createPageStack } from '../pages/stack'
import { pageHost } from '../pages/pageHost'
import { pathIn } from '../requests/endpoints'
import { failed, type ApiResult } from '../requests/results'
import type { Host } from './host'

type Server = (path: string, input?: object) => ApiResult | Promise<ApiResult>

/** For tests: the host of a page that is on top, with a layer to put controls into and a server of the test's own. It remembers where it was sent. */
export function fakeHost(server: Server = () => failed(), app: Host['app'] = 'main') {
  const pages = createPageStack()
  const page = pages.push({ href: 'Test', screen: { load: async () => ({ default: {} }) } })
  const layer = document.body.appendChild(document.createElement('section'))
  layer.dataset.page = String(page.id)
  watchEffect(() => void layer.classList.toggle('sending', page.writes > 0), { flush: 'sync' })
  const opened: unknown[][] = []
  const announced: unknown[][] = []
  const host = pageHost(pages, page, {
    app,
    ask: async (endpoint, input) => server(pathIn(app, endpoint), input),
    follow: (...target) => opened.push(target),
    goHome: (...target) => opened.push(['Home', ...target]),
    openPicker: (_picker, _params, settle) => settle(undefined),
    back: () => pages.remove(page),
    announce: (...event) => announced.push(event),
  })
  return { ...host, layer, opened, announced }
}
