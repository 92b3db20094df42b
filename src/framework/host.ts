/*
 * Builds the host through which one page of the sub-app navigates, asks and announces. Screens
 * open on the sub-app's own stack or by leaving the frame for the main app, and an announced event
 * goes to both the local bus and the main app.
 */
import { $sendMsgToOldSys, $toOldSys } from '@/core/bridge/frameworkMessages'
import { findRoute, frameworkPages, goBack, leaveFrame, openOverlay, openRoute } from '@/core/pages/frameworkPages'
import { pageHost } from '@/core/pages/pageHost'
import type { PageEntry } from '@/core/pages/stack'
import { askFromFramework } from '@/core/requests/frameworkRequests'
import { bus } from '@/core/screen/bus'

/** The sub-app, as one of its pages sees it. */
export const createFrameworkHost = (page: PageEntry) =>
  pageHost(frameworkPages, page, {
    app: 'framework',
    ask: askFromFramework,

    follow(screen, params, how = {}) {
      const row = findRoute(screen)
      // A screen without any row is not elsewhere: its name is then opened as a route here.
      const isElsewhere = row && !row.path
      if (isElsewhere || how.app === 'main') void leaveFrame(() => $toOldSys(row?.name ?? screen, params, { closing: how.closing, fresh: how.fresh }))
      else openRoute(row?.path ?? screen, params, how)
    },
    goHome: (activeTab = 0, params) => void leaveFrame(() => $toOldSys('Home', params, { activeTab })),
    openPicker: openOverlay,
    // An overlay removes just itself, and `pages` and `refresh` have no effect on it.
    back: ({ refresh, pages } = {}) => (page.overlay ? frameworkPages.remove(page) : goBack(pages, refresh)),
    announce(event, payload) {
      bus.emit(event, payload)
      // `eventName` follows the spread, so a payload field of that name cannot replace it.
      $sendMsgToOldSys({ ...(payload as object), eventName: event }, 'emit')
    },
  })
