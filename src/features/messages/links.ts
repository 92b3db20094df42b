import type { Host } from '@/core/screen/host'
import { viewerAddress } from '@/core/outside/outsideAddress'
import type { OpenHow, Params } from '@/core/pages/screens'
import { toast } from '@/core/feedback/toast'
import { LinkType, MessagesType, type SalesmanMessage } from './records'
import { changeMsgReadStatus } from './store'

type Target = [screen: string, params: Params, how?: OpenHow]
type Link = (message: SalesmanMessage) => Target | undefined

const order: Link = ({ jumpParameter: id }) => ['OrderDetails', { id }]
const customer: Link = ({ jumpParameter: Id }) => ['CustomerInfo', { Id }]
/** A request that has been decided, or waits for somebody else: it opens for reading. */
const request = (screen: string): Link => ({ jumpParameter: id }) => [screen, { id, approvaled: true }]

/** Where a message leads, by its `linkType`. The others lead nowhere. */
const messageTypeMapUrl: Partial<Record<number, Link>> = {
  [LinkType.unspecified]: message => (message.isJump ? order(message) : undefined),
  [LinkType.order]: order,
  [LinkType.customer]: customer,
  [LinkType.orderTask]: ({ jumpParameter: id }) => ['MissionCenterDetail', { id, tab: 'myMission', type: 'order' }],
  [LinkType.accountOpening]: message => ['ManagerJoinDetails', { navTitle: '审批详情', data: message, Index: 0, id: message.jumpParameter, approvaled: true }],
  [LinkType.accountClosing]: request('QuitCustomer'),
  [LinkType.purchaseAuthorisation]: request('AuthApprovalDetails'),
  [LinkType.customerTransfer]: request('TranlateCustomer'),
  [LinkType.registration]: request('ApprovalDetails'),
  [LinkType.orderChange]: order,
  [LinkType.purchaseFiling]: ({ jumpParameter: id }) => ['ApplyBuyGoodsList', { id }],
  [LinkType.entrustLetter]: ({ jumpParameter: id }) => ['ApprovalDetail', { id }],
  [LinkType.customerChange]: customer,
  [LinkType.chainBinding]: ({ jumpParameter: id }) => ['ChainStoreBindDetails', { id, approvaled: true }, { app: 'framework' }],
  [LinkType.assistantBinding]: request('MedicalAssistantBindDetail'),
  [LinkType.assistantUnbinding]: request('MedicalAssistantUnbindDetail'),
  [LinkType.assistantRegularisation]: request('MedicalAssistantRegularDetail'),
  [LinkType.commercialBinding]: request('BusinessBindDetail'),
}

const FIRST_SILENT_LINK_TYPE = 1000
const uninviting: number[] = [LinkType.purchaseAuthorisation, LinkType.plainNotice]

/** Whether the message says "去看看". A tap follows it either way. */
export const invitesToLook = ({ messagesType, linkType, isJump }: SalesmanMessage) =>
  linkType < FIRST_SILENT_LINK_TYPE && (messagesType === MessagesType.policy || (isJump && !uninviting.includes(linkType)))

/**
 * A tap on a message: it is read from now on, and what it is about opens. Pages of the lucky draw are shown by
 * `showPage`, in a sheet over the screen.
 */
export function lookMsg(message: SalesmanMessage, host: Host, showPage: (address: string) => void) {
  changeMsgReadStatus(message.id, message.messagesType)
  if (message.jumpParameter?.includes('luckydraw')) {
    const page = viewerAddress(message.jumpParameter)
    return page ? showPage(page) : toast('链接无法打开')
  }
  const target = messageTypeMapUrl[message.linkType]?.(message)
  if (target) host.follow(...target)
}
