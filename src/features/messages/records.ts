/** The two kinds that the salesman reads; the platform has others, which are not for him. */
export const MessagesType = { service: 1, policy: 3 } as const
export type MessagesType = (typeof MessagesType)[keyof typeof MessagesType]

/** What kind of record a message is about. */
export const LinkType = {
  unspecified: 0,
  order: 1,
  customer: 16,
  orderTask: 17,
  accountOpening: 18,
  accountClosing: 19,
  purchaseAuthorisation: 20,
  customerTransfer: 21,
  registration: 22,
  orderChange: 23,
  purchaseFiling: 25,
  entrustLetter: 26,
  customerChange: 28,
  chainBinding: 29,
  assistantBinding: 31,
  assistantUnbinding: 32,
  assistantRegularisation: 33,
  commercialBinding: 35,
  plainNotice: 366,
} as const

/** A message as the server hands it out. Whether it was read is known on this phone only. */
export interface SalesmanMessage {
  id: string
  messagesType: number
  /** The event that raised it. */
  messagesTriggerType: number
  title: string
  content: string
  CreateTime: string
  linkType: number
  isJump: boolean
  /** The record's id, or the address of a lucky-draw page. */
  jumpParameter: string | null
  isRead?: boolean
}

export interface MessageTypeList {
  list: SalesmanMessage[]
  messagesType: MessagesType
  count: number
  unreadCount: number
}

/** Everyone who has logged in on this phone, by user id: the service messages, then the policy messages. */
export type MessageDocument = Record<string, MessageTypeList[]>
