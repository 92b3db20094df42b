/*
 * Decides which buttons a customer's page offers, in its bar and behind "更多操作". Both lists pass
 * through `offered`, which drops what the server's menu codes or an offer's own `when` rule out,
 * then marks what a closed customer disables. The result depends on the `Situation` alone.
 */
import type { PostName } from '@/core/session/roles'
import type { IconName } from '@/kit/icons'
import { may } from '../posts'

/** What the server's menu grants under "Other". */
export const CustomerMenuCode = {
  提交首营: '1010',
  代客下单: '1080',
  更多操作: '1060',
  关闭客户: '1020',
  启用客户: '1070',
  客户转移: '1030',
  进货产品: '1040',
  客户订单: '1050',
  绑定医护助理: '1090',
} as const

/**
 * '创建坐诊' has no menu code; the salesman's post decides on it instead.
 */
export type ActionLabel = keyof typeof CustomerMenuCode | '创建坐诊'

export interface Situation {
  codes: readonly string[]
  post?: PostName
  isEnable: boolean
  isPlaceOrder: boolean
  hasAssistant: boolean
}

/**
 * Without `when`, the menu code alone decides.
 */
interface Offer {
  label: ActionLabel
  icon: IconName
  when?: (situation: Situation) => boolean
  /** It stays in sight while he is closed, and does nothing. */
  needsOpen?: boolean
}

const inBar: Offer[] = [
  { label: '创建坐诊', icon: 'calendar', when: ({ post }) => may(post, 'planVisits'), needsOpen: true },
  { label: '提交首营', icon: 'file', needsOpen: true },
  { label: '代客下单', icon: 'cart', when: ({ isEnable, isPlaceOrder }) => isEnable && isPlaceOrder },
  { label: '更多操作', icon: 'more' },
]

const underMore: Offer[] = [
  { label: '关闭客户', icon: 'lock', when: ({ isEnable }) => isEnable },
  { label: '启用客户', icon: 'check', when: ({ isEnable }) => !isEnable },
  { label: '客户转移', icon: 'users' },
  { label: '进货产品', icon: 'chart' },
  { label: '客户订单', icon: 'order' },
  { label: '绑定医护助理', icon: 'medical', when: ({ hasAssistant }) => !hasAssistant },
]

/**
 * For a closed customer with all codes, '提交首营' stays but is disabled through `needsOpen`, while
 * '代客下单' disappears because its `when` asks for `isEnable`. The order of the offers is kept.
 */
const offered = (offers: Offer[], situation: Situation) =>
  offers
    .filter(({ label, when }) => (label === '创建坐诊' || situation.codes.includes(CustomerMenuCode[label])) && (when?.(situation) ?? true))
    .map(({ label, icon, needsOpen }) => ({ label, icon, disabled: !!needsOpen && !situation.isEnable }))

export const barActions = (situation: Situation) => offered(inBar, situation)
export const moreActions = (situation: Situation) => offered(underMore, situation)
