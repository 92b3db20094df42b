import type { Tone } from '@/kit/texts/KvnTag.vue'

/** How a task that the salesman holds stands: its `taskCompleteStatus`. */
export const TaskStatus = { running: 1, completed: 2, missed: 3, offered: 4, stopped: 77 } as const

/** The server sends the first three. */
export const statusEnum: Record<number, { text: string; tone: Tone }> = {
  [TaskStatus.running]: { text: '进行中', tone: 'warn' },
  [TaskStatus.completed]: { text: '已完成', tone: 'good' },
  [TaskStatus.missed]: { text: '未完成', tone: 'plain' },
  [TaskStatus.offered]: { text: '待领取', tone: 'brand' },
  [TaskStatus.stopped]: { text: '已停止', tone: 'bad' },
}

export const taskStatusTabs = [TaskStatus.running, TaskStatus.completed, TaskStatus.missed].map((value: number) => ({ text: statusEnum[value]!.text, value }))

/** Which customers a task admits: its `customerScopes`. */
export const scopeNames: Record<number, string> = { 1: '不限', 2: '手动指定客户', 3: '按条件指定客户', 4: '核心客户' }

/** The least time between signing in and out; none when 0 or absent. */
export interface Stay {
  duration?: number | null
  /** 1 minutes, else hours. */
  durationUnit?: number | null
}

export const isInMinutes = ({ durationUnit }: Stay) => Number(durationUnit) === 1

/** "30分钟", or with a gap "30 分钟"; empty where there is no least time. */
export const durationText = (stay: Stay, gap = '') => (Number(stay.duration) ? `${stay.duration}${gap}${isInMinutes(stay) ? '分钟' : '小时'}` : '')

/** One step of a visit. */
export interface SignRecord {
  id?: string | number
  /** 1 signs in, 2 signs out. */
  signInType: number
  createTime?: string | null
  /** Empty where the step was not done. */
  signInAddress?: string | null
  signInImageUrl?: string | null
}

/** A customer of one day, with the steps of each visit there. */
export interface VisitedCustomer {
  customerName: string
  visits: SignRecord[][]
}

/** "09月05日" of a day, however it is written; empty without one. */
export function monthAndDay(date?: string | null) {
  const [, month, day] = date?.match(/\d+/g) ?? []
  return day ? `${month}月${day}日` : ''
}
