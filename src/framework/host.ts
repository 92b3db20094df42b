import { bus } from '@/core/bus'
import { $sendMsgToOldSys, $toOldSys } from '@/core/frameworkMessages'
import type { Host } from '@/core/host'
import { findRoute, frameworkPages, go, openOverlay, push, replace } from '@/core/pages/frameworkPages'
import { listen, type PageEntry } from '@/core/pages/stack'
import { $del, $get, $post, $put } from '@/core/requests/frameworkRequests'

/** The sub-app, as one of its pages sees it. */
export function createFrameworkHost(page: PageEntry): Host {
  const isOnTop = () => frameworkPages.top.value === page

  return {
    app: 'framework',
    get: $get,
    post: $post,
    put: $put,
    del: (endpoint, query) => $del(endpoint, query),

    open(screen, params, how = {}) {
      const row = findRoute(screen)
      if (row && !row.path) return $toOldSys(screen, params)
      const to = { path: row?.path ?? screen, query: params }
      if (how.replace) replace(to)
      else push(to)
    },

    choose: (picker, params = {}) => new Promise(resolve => openOverlay(picker, params, answer => resolve(answer as never))),
    answer(value) {
      page.settle?.(value)
      frameworkPages.remove(page)
    },
    back({ refresh, pages = 1 } = {}) {
      if (!isOnTop()) return
      if (page.overlay) frameworkPages.remove(page)
      else go(-pages, refresh)
    },

    announce(event, payload) {
      bus.emit(event, payload)
      $sendMsgToOldSys({ ...(payload as object), eventName: event }, 'emit')
    },
    on: bus.on,
    onReshow: reload => listen(page, 'beforeReshow', reload),
  }
}
