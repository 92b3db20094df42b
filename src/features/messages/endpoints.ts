/*
 * Declares the paged read of the salesman's messages, whose answer may be null instead of a list.
 */
import { read } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { SalesmanMessage } from './records'

export const messagesEndpoints = {
  SALESMAN_MESSAGE_LIST: read<PageRequest, SalesmanMessage[] | null>('/query/system/system-messages-person/salesman-message-page-list'),
}
