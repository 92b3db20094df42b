import { bus } from '@/core/screen/bus'
import { $sendMsgToOldSys, $toOldSys } from '@/core/bridge/frameworkMessages'
import type { Host } from '@/core/screen/host'
import { findRoute, frameworkPages, goBack, openOverlay, openRoute } from '@/core/pages/frameworkPages'
import { listen, type PageEntry } from '@/core/pages/stack'
import { $del, $get, $post, $put } from '@/core/requests/frameworkRequests'

/** The sub-app, as one of its pages sees it. */
export function createFrameworkHost(page: PageEntry): Host {
  return {
    app: 'framework',
    get: $get,
    post: $post,
    put: $put,
    del: $del,

    open(screen, params, how = {}) {
      const row = findRoute(screen)
      const isElsewhere = row && !row.path
      if (isElsewhere || how.app === 'main') $toOldSys(row?.name ?? screen, params)
      else openRoute(row?.path ?? screen, params, how)
    },

    choose: (picker, params = {}) => new Promise(resolve => openOverlay(picker, params, answer => resolve(answer as never))),
    answer(value) {
      page.settle?.(value)
      close()
    },
    back: close,

    announce(event, payload) {
      bus.emit(event, payload)
      $sendMsgToOldSys({ ...(payload as object), eventName: event }, 'emit')
    },
    on: bus.on,
    onReshow: reload => listen(page, 'beforeReshow', reload),
  }

  function close({ refresh, pages }: { refresh?: boolean; pages?: number } = {}) {
    if (frameworkPages.top.value !== page) return
    if (page.overlay) frameworkPages.remove(page)
    else goBack(pages, refresh)
  }
}
