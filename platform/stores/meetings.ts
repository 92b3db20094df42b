/*
 * Holds the meetings, seeded relative to today, and answers who takes part in them and how far
 * along they are. No state is stored: stateOf derives it from the clock at each call, so a meeting
 * starts and ends without anything being written. Requests get at a meeting through needMeeting,
 * which searches only what meetingsOf gives for that user.
 */
import dayjs from 'dayjs'
import { longId, records } from '../records'
import { Refusal } from '../service'
import { daysAgo, inDays, now, TIME } from '../times'
import { customerNamed } from './customers'
import { salesmanNamed, type Salesman } from './salesmen'
import { therapies } from './therapies'

export const MeetingState = { notStarted: 1, running: 2, ended: 3 } as const

export interface Meeting {
  id: string
  name: string
  city: string
  address: string
  longitude: number
  latitude: number
  startTime: string
  endTime: string
  createTime: string
  creatorId: string
  speakerId: string
  therapyId: string
  /** The creator among them. */
  salesmanIds: string[]
  attendances: { id: string; customerId: string }[]
}

/**
 * Both counters go up before they are used, so numbering starts at 1. Seeds and later additions
 * draw on the same ones, which keeps their ids apart.
 */
const lastNumber = records(() => ({ meeting: 0, attendance: 0 }))
export const nextMeetingId = () => longId(26, ++lastNumber.current.meeting)
export const attendanceOf = (customerId: string) => ({ id: longId(27, ++lastNumber.current.attendance), customerId })

/**
 * Cuts down to the full hour: at 10:40, -1 gives 09:00:00 today and 30 gives 16:00:00 tomorrow.
 */
const inHours = (hours: number) => dayjs().add(hours, 'hour').startOf('hour').format(TIME)

/**
 * The last two hold names parted by single spaces, so a name in them can't contain one itself.
 */
type Seed = [name: string, startTime: string, endTime: string, createdDaysAgo: number, managers: string, customers: string]

/** One in each state. */
const seeds = (): Seed[] => [
  ['儿童咳喘贴敷研讨会', `${inDays(5)} 14:00:00`, `${inDays(5)} 16:30:00`, 1, '李晓梅 刘洋', '康宁诊所 惠民诊所 同德诊所'],
  ['幽门螺杆菌诊疗沙龙', inHours(-1), inHours(30), 6, '李晓梅', '康宁诊所 益民大药房 和平里中医诊所 老街便民药店'],
  [
    '脾胃调理经验交流会', `${inDays(-12)} 09:00:00`, `${inDays(-12)} 11:30:00`, 20, '李晓梅 刘洋',
    '益民大药房 康宁诊所 惠民诊所 和平里中医诊所 南湖街道卫生院 城东社区卫生服务站 杏林中医诊所 永泰诊所 朝晖诊所 同德诊所 望江诊所 清波诊所',
  ],
]

/**
 * The creator is put in front of the managers, which keeps the rule for salesmanIds. The speaker
 * is not added there. Each seed takes the therapy at its own place, so the catalogue needs at
 * least as many as there are seeds.
 */
export const meetings = records(() =>
  seeds().map(([name, startTime, endTime, createdDaysAgo, managers, customers], place): Meeting => ({
    id: nextMeetingId(), name, startTime, endTime, createTime: daysAgo(createdDaysAgo),
    city: '杭州市', address: '浙江省杭州市西湖区文三路259号', longitude: 120.135, latitude: 30.282,
    creatorId: salesmanNamed('王建国').id, speakerId: salesmanNamed('孙丽华').id, therapyId: therapies[place]!.id,
    salesmanIds: `王建国 ${managers}`.split(' ').map(manager => salesmanNamed(manager).id),
    attendances: customers.split(' ').map(customer => attendanceOf(customerNamed(customer).id)),
  })),
)

/**
 * Compares the times as text, which works because they are written from the year down with fixed
 * widths. Both ends count as running.
 */
export const stateOf = ({ startTime, endTime }: Meeting) =>
  now() < startTime ? MeetingState.notStarted : now() > endTime ? MeetingState.ended : MeetingState.running

/** Those in which he takes part. */
export const meetingsOf = ({ id }: Salesman) => meetings.current.filter(({ salesmanIds, speakerId }) => salesmanIds.includes(id) || speakerId === id)

/**
 * Someone else's meeting is refused just like an unknown id. The comparison is strict, so an id of
 * another type finds nothing.
 */
export function needMeeting(id: unknown, user: Salesman): Meeting {
  const meeting = meetingsOf(user).find(one => one.id === id)
  if (!meeting) throw new Refusal('会议不存在')
  return meeting
}

export const attends = ({ attendances }: Meeting, customerId: string) => attendances.some(attendance => attendance.customerId === customerId)
