import dayjs from 'dayjs'
import type { Point } from '@/core/phone/map'
import { durationText, isInMinutes } from '../records'
import { visitWords, type CustomerItem, type RangeData, type SignInfo } from './records'

export const NO_FIX = '定位失败,请打开手机GPS定位后重新进入页面再试'
export const NO_ADDRESS = '位置获取失败，请检查网络后重试'
export const TOO_LATE = '已过签到时间'

export const isSignIn = ({ signType }: Pick<CustomerItem, 'signType'>) => Number(signType) === 1

export const isUsable = (fix?: Point): fix is Point => !!fix && fix.longitude > 0

/** What the clock says against the sign; empty where it may go. The window is that of `day`, on which the screen was opened. */
export function timeFault(item: Pick<CustomerItem, 'signType'>, info: SignInfo, day: string, now: Date): string {
  const isToCome = (time: dayjs.Dayjs) => time.isAfter(now)
  if (!isSignIn(item)) {
    const { duration, signTime } = info
    return duration && signTime && isToCome(dayjs(signTime).add(duration, isInMinutes(info) ? 'minute' : 'hour')) ? '暂无法签退' : ''
  }
  if (!info.signStartDateTime) return ''
  if (isToCome(dayjs(`${day} ${info.signStartDateTime}`))) return '未到签到时间'
  return !info.signEndDateTime || isToCome(dayjs(`${day} ${info.signEndDateTime}`)) ? '' : TOO_LATE
}

/** The time rule in words. */
export function tipsOf(item: CustomerItem, info: SignInfo): string[] {
  if (isSignIn(item)) return info.signStartDateTime ? [`*可签到时间： ${info.signStartDateTime} 至 ${info.signEndDateTime ?? ''}`] : []
  if (!durationText(info)) return []
  const stay = `单次${visitWords[item.type]}时长至少需 ${durationText(info)}`
  return info.signTime ? [stay, `今日签到时间 ${info.signTime.split(' ')[1] ?? ''}`] : [stay]
}

/** Within how many metres of the store he must be; 0 where he needn't, or as long as nobody knows whether he must. */
export const rangeOf = (info?: SignInfo, data?: RangeData | null) => (!info || info.isMustGo === false ? 0 : Number(data?.range) || 0)

/** Distances count to the centimetre. */
export const rangeFault = (range: number, metres: number) => (range && Number(metres.toFixed(2)) > range ? `已超出签到范围，需距离门店${range}米内` : '')
