import dayjs from 'dayjs'
import type { Host } from '@/core/screen/host'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import { goodsEndpoints } from '../endpoints'
import { ActivityType, isForUnbought, type Activity, type ActivityDataDto, type ActivityRow } from './records'

/** The activities of the area that was loaded last. */
export const cnf = {
  entryPage: '',
  notQueryPages: ['login', 'changepassword', 'platform', 'storelist', 'linkurlpage', 'mycart'],
  allActivity: [] as Activity[],
  notPurchasedActivities: [] as Activity[],
  /** By the ids of activities, and of their sub-activities. */
  activityIdMapActivity: new Map<string, Activity[]>(),
}

const withSubActivities: number[] = [ActivityType.gift, ActivityType.tradeIn, ActivityType.group]
let loads = 0

beforeSessionEnds(() => keep([]))

function keep(activities: Activity[]) {
  const index = new Map(activities.map(activity => [activity.id, [activity]]))
  for (const activity of activities) {
    for (const subActivity of activity.rule ?? []) {
      const id = subActivity.id ?? ''
      const isIndexed = isForUnbought(activity) || (id && withSubActivities.includes(activity.activityInfo.activityType))
      if (isIndexed) index.set(id, [...(index.get(id) ?? []), { ...activity, subActivity }])
    }
  }
  Object.assign(cnf, { allActivity: activities, notPurchasedActivities: activities.filter(isForUnbought), activityIdMapActivity: index })
}

/** False when nothing was loaded: what the cache held stays then. */
export async function loadAreaActivities(host: Pick<Host, 'ask'>, areaId?: string, entryPage = ''): Promise<boolean> {
  if (entryPage) cnf.entryPage = entryPage.toLowerCase()
  if (cnf.notQueryPages.includes(entryPage.toLowerCase())) return false
  const turn = ++loads
  const answer = await host.ask(goodsEndpoints.QUERY_SYSTEM_MATCH_ACTIVITY, { areaId, time: Date.now() })
  if (!answer.success || turn !== loads) return false
  keep((answer.data ?? []).filter(activity => activity.activityInfo))
  return true
}

export const filterCurrentActivities = (entries: readonly Activity[], at = Date.now()) =>
  entries.filter(({ activityInfo: { startTime, endTime } }) => startTime && endTime && dayjs(startTime).isBefore(at) && dayjs(endTime).isAfter(at))

/** The goods' row joined with its activity; nothing unless that is running. */
export function activityOf(row?: ActivityRow): ActivityDataDto | undefined {
  const [activity] = filterCurrentActivities(cnf.activityIdMapActivity.get(row?.activityId ?? '') ?? [])
  if (!row?.activityId || !activity) return undefined
  const merged = { ...activity, ...row, id: activity.id }
  return {
    ...merged,
    activityType: merged.activityType || activity.activityInfo.activityType,
    subActivity: merged.subActivity ?? merged.rule?.find(({ id }) => id === row.subActivityId),
  }
}
