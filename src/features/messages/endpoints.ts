import { endpoints } from '@/core/requests/endpoints'

export const messagesEndpoints = endpoints({
  SALESMAN_MESSAGE_LIST: '/query/system/system-messages-person/salesman-message-page-list',
})
