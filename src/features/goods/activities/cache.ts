import dayjs from 'dayjs'
import { toast } from '@/core/feedback/toast'
import type { ApiResult } from '@/core/requests/results'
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
export const WITHOUT_ACTIVITIES = '活动信息加载失败，显示的价格可能不准确'

/** The load that was begun last, while it is under way or has failed; and a first one, for whoever has not come by the category screen. */
let wanted: { areaId?: string; loading?: Promise<boolean> } | undefined = {}

beforeSessionEnds(() => {
  wanted = {}
  keep([])
})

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
  const load: typeof wanted = (wanted = { areaId })
  load.loading = host.ask(goodsEndpoints.QUERY_SYSTEM_MATCH_ACTIVITY, { areaId, time: Date.now() }).then(answer => {
    load.loading = undefined
    if (!answer.success || load !== wanted) return false
    wanted = undefined
    keep((answer.data ?? []).filter(activity => activity.activityInfo))
    return true
  })
  return load.loading
}

/** The rows of some goods, once the cache can make activities of them: a load that failed goes again. Without either, the user is told. */
export async function withAreaActivities(host: Pick<Host, 'ask' | 'isOnTop'>, asked: Promise<ApiResult<ActivityRow[] | null>>) {
  if (wanted && !wanted.loading) void loadAreaActivities(host, wanted.areaId)
  while (wanted?.loading) await wanted.loading
  const isMissing = !!wanted
  const rows = await asked
  if ((isMissing || !rows.success) && host.isOnTop()) toast(WITHOUT_ACTIVITIES)
  return (rows.success && rows.data) || []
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
