import type { Host, OpenHow } from '@/core/screen/host'
import { outsideAddress } from '@/core/outside/outsideAddress'
import type { Params } from '@/core/pages/screens'
import { auth } from '@/core/session/session'
import { toast } from '@/core/feedback/toast'
import { MessagesType, type SalesmanMessage } from './records'
import { changeMsgReadStatus } from './store'

type Target = [screen: string, params: Params, how?: OpenHow]
type Link = (message: SalesmanMessage) => Target | undefined

const order: Link = ({ jumpParameter: id }) => ['OrderDetails', { id }]
const customer: Link = ({ jumpParameter: Id }) => ['CustomerInfo', { Id }]
/** A request that has been decided, or waits for somebody else: it opens for reading. */
const request = (screen: string): Link => ({ jumpParameter: id }) => [screen, { id, approvaled: true }]

/** Where a message leads, by its `linkType`. The others lead nowhere. */
const messageTypeMapUrl: Partial<Record<number, Link>> = {
  0: message => (message.isJump ? order(message) : undefined),
  1: order,
  16: customer,
  17: ({ jumpParameter: id }) => ['MissionCenterDetail', { id, tab: 'myMission', type: 'order' }],
  18: message => ['ManagerJoinDetails', { navTitle: '审批详情', data: message, Index: 0, id: message.jumpParameter, approvaled: true }],
  19: request('QuitCustomer'),
  20: request('AuthApprovalDetails'),
  21: request('TranlateCustomer'),
  22: request('ApprovalDetails'),
  23: order,
  25: ({ jumpParameter: id }) => ['ApplyBuyGoodsList', { id }],
  26: ({ jumpParameter: id }) => ['ApprovalDetail', { id }],
  28: customer,
  29: ({ jumpParameter: id }) => ['ChainStoreBindDetails', { id, approvaled: true }, { app: 'framework' }],
  31: request('MedicalAssistantBindDetail'),
  32: request('MedicalAssistantUnbindDetail'),
  33: request('MedicalAssistantRegularDetail'),
  35: request('BusinessBindDetail'),
}

/** Whether the message says "去看看". A tap follows it either way. */
export const invitesToLook = ({ messagesType, linkType, isJump }: SalesmanMessage) =>
  linkType < 1000 && (messagesType === MessagesType.policy || (isJump && linkType !== 20 && linkType !== 366))

/**
 * A tap on a message: it is read from now on, and what it is about opens. Pages of the lucky draw are shown by
 * `showPage`, in a sheet over the screen.
 */
export function lookMsg(message: SalesmanMessage, host: Host, showPage: (address: string) => void) {
  changeMsgReadStatus(message.id, message.messagesType)
  if (message.jumpParameter?.includes('luckydraw')) {
    const page = luckyDrawPage(message.jumpParameter)
    return page ? showPage(page) : toast('链接无法打开')
  }
  const target = messageTypeMapUrl[message.linkType]?.(message)
  if (target) host.open(...target)
}

/** The draw asks who plays; what the address says already is left as it is. */
function luckyDrawPage(address: string): string | undefined {
  const player = { CustomerId: auth.getLuckyDrawUserId(), DivisionId: auth.getDivisionId() }
  const missing = Object.entries(player).filter(([name]) => !address.includes(name))
  return outsideAddress(address, Object.fromEntries(missing))
}
