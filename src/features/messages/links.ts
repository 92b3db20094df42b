import type { Host } from '@/core/screen/host'
import { viewerAddress } from '@/core/outside/outsideAddress'
import { toast } from '@/core/feedback/toast'
import { LinkType, MessagesType, type SalesmanMessage } from './records'
import { changeMsgReadStatus } from './store'

type Link = (host: Host, id: string, message: SalesmanMessage) => unknown

const order: Link = (host, id) => host.open('OrderDetails', { id })
const customer: Link = (host, Id) => host.open('CustomerInfo', { Id })
/** A request that has been decided, or waits for somebody else: it opens for reading. */
const decided = (id: string) => ({ id, approvaled: true })

/** Where a message leads, by its `linkType`. The others lead nowhere. */
const messageTypeMapUrl: Partial<Record<number, Link>> = {
  [LinkType.unspecified]: (host, id, message) => message.isJump && order(host, id, message),
  [LinkType.order]: order,
  [LinkType.customer]: customer,
  [LinkType.orderTask]: (host, id) => host.open('MissionCenterDetail', { id, tab: 'myMission', type: 'order' }),
  [LinkType.accountOpening]: (host, id) => host.open('ManagerJoinDetails', decided(id)),
  [LinkType.accountClosing]: (host, id) => host.open('QuitCustomer', decided(id)),
  [LinkType.purchaseAuthorisation]: (host, id) => host.open('AuthApprovalDetails', decided(id)),
  [LinkType.customerTransfer]: (host, id) => host.open('TranlateCustomer', decided(id)),
  [LinkType.registration]: (host, id) => host.open('ApprovalDetails', decided(id)),
  [LinkType.orderChange]: order,
  [LinkType.purchaseFiling]: (host, id) => host.open('ApplyBuyGoodsList', { id }),
  [LinkType.entrustLetter]: (host, id) => host.open('ApprovalDetail', { id }),
  [LinkType.customerChange]: customer,
  [LinkType.chainBinding]: (host, id) => host.open('ChainStoreBindDetails', decided(id), { app: 'framework' }),
  [LinkType.assistantBinding]: (host, id) => host.open('MedicalAssistantBindDetail', decided(id)),
  [LinkType.assistantUnbinding]: (host, id) => host.open('MedicalAssistantUnbindDetail', decided(id)),
  [LinkType.assistantRegularisation]: (host, id) => host.open('MedicalAssistantRegularDetail', decided(id)),
  [LinkType.commercialBinding]: (host, id) => host.open('BusinessBindDetail', decided(id)),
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
  messageTypeMapUrl[message.linkType]?.(host, message.jumpParameter ?? '', message)
}
