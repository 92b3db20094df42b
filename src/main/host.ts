import { bus } from '@/core/screen/bus'
import type { Endpoint } from '@/core/requests/endpoints'
import type { Host } from '@/core/screen/host'
import { _back, _go, findScreen, mainPages } from '@/core/pages/mainPages'
import { listen, type PageEntry } from '@/core/pages/stack'
import { $openNewSys } from '@/core/bridge/frameworkBridge'
import { deleteAction, getAction, postAction, putAction } from '@/core/requests/mainRequests'

const path = (endpoint: Endpoint) => (typeof endpoint === 'string' ? endpoint : endpoint.main)

/** The main app, as one of its pages sees it. */
export function createMainHost(page: PageEntry): Host {
  const isOnTop = () => mainPages.top.value === page

  return {
    app: 'main',
    get: (endpoint, query) => getAction(path(endpoint), query),
    post: (endpoint, body) => postAction(path(endpoint), body),
    put: (endpoint, body) => putAction(path(endpoint), body),
    del: (endpoint, query) => deleteAction(path(endpoint), query),

    open(screen, params, how = {}) {
      const row = findScreen(screen)
      if (row?.path && (!row.name || how.app === 'framework')) $openNewSys(row.path, params)
      else void _go(row?.name ?? screen, params, how)
    },

    choose: (picker, params) =>
      new Promise(resolve => {
        void _go(picker, params, { settle: answer => resolve(answer as never) })
      }),
    answer(value) {
      page.settle?.(value)
      if (isOnTop()) _back()
    },
    back({ refresh, pages } = {}) {
      if (isOnTop()) _back(refresh, pages)
    },

    announce: bus.emit,
    on: bus.on,
    onReshow: reload => listen(page, 'beforeReshow', reload),
  }
}
