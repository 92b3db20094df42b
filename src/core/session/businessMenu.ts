import { read } from '../requests/endpoints'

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

export const BUSINESS_MENU = read<{ version: string }, BusinessMenuGroup[] | null>('/query/system/business-menu')
