/*
 * Gives a main app page its host: pageHost is handed the main page stack, the page itself and the
 * ways to move on. A request to open a screen goes either to the stack by name or over the
 * framework bridge by path.
 */
import { $openNewSys, frameworkIsOpen } from '@/core/bridge/frameworkBridge'
import { _back, _goHome, _remove, canGoBack, findScreen, goToNamed, mainPages } from '@/core/pages/mainPages'
import { pageHost } from '@/core/pages/pageHost'
import type { PageEntry } from '@/core/pages/stack'
import { askFromMain } from '@/core/requests/mainRequests'
import { bus } from '@/core/screen/bus'

/** The main app, as one of its pages sees it. */
export const createMainHost = (page: PageEntry) =>
  pageHost(mainPages, page, {
    app: 'main',
    ask: askFromMain,
    isCovered: frameworkIsOpen,

    follow(screen, params, how = {}) {
      const row = findScreen(screen)
      // The bridge needs a path, and a row that also has a name takes it only when how.app is
      // 'framework'. An unknown screen goes on under the name it was asked by.
      if (!row?.path || (row.name && how.app !== 'framework')) return void goToNamed(row?.name ?? screen, params, how)
      $openNewSys(row.path, params)
      // goToNamed is handed how itself; on the bridge's way, replace and closing are carried out
      // here.
      if (how.replace && canGoBack.value) mainPages.remove(page)
      how.closing?.forEach(_remove)
    },
    goHome: (activeTab = 0, params) => void _goHome(activeTab, params),
    openPicker: (picker, params, settle) => void goToNamed(picker, params, { settle }),
    back: ({ refresh, pages } = {}) => _back(refresh, pages),
    announce: bus.emit,
  })
