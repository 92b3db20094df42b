import { read } from '../requests/endpoints'
import { confirmed } from '../requests/results'
import type { Host } from '../screen/host'
import { settings } from '../settings'

/** One group of what the server lets the salesman open. */
export interface BusinessMenuGroup {
  /** Its title, by which it is known. */
  remark: string
  businessSyStemMenuOuts: MenuItem[] | null
}

export interface MenuItem {
  menuCode: string
  menuName: string
}

const BUSINESS_MENU = read<{ version: string }, BusinessMenuGroup[] | null>('/query/system/business-menu')

/** An answer without any groups counts as a failure, as the screens need them. */
export const readMenu = (ask: Host['ask']) => ask(BUSINESS_MENU, { version: settings.version }).then(confirmed)
