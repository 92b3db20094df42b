import type { Host } from '@/core/screen/host'
import { goodsEndpoints } from '../endpoints'
import { activityOf, cnf, filterCurrentActivities } from './cache'
import { isForUnbought, type Activity } from './records'

/** Any script of the main app's page may look activities up. What it passes is not to be trusted. */
export const offerActivityLookups = (ask: Host['ask']) =>
  Object.assign(window, { cnf, get1, flter, getActivityWithGoodsId: (ids: unknown) => getActivityWithGoodsId({ ask }, ids) })

function idsIn(given: unknown) {
  const isId = typeof given === 'string' || typeof given === 'number'
  return isId || Array.isArray(given) ? [...new Set([given].flat().map(String))] : undefined
}

/** The cached entries by their ids: one as itself, several as a list. */
export function get1(ids: unknown, onlyCurrent = true, at = Date.now()): Record<string, Activity | Activity[]> | undefined {
  const found = idsIn(ids)?.flatMap(id => {
    const all = cnf.activityIdMapActivity.get(id) ?? []
    const entries = onlyCurrent ? filterCurrentActivities(all, at) : all
    return entries.length ? [[id, entries.length > 1 ? entries : entries[0]!] as const] : []
  })
  return found && Object.fromEntries(found)
}

const valueAt = (record: unknown, path: string) => path.split('.').reduce((value, key) => (value as Record<string, unknown> | undefined)?.[key], record)

type Condition = Record<string, unknown> & { nextField?: string }

/** A value inside a cached activity. If the path ends at a list, each condition picks an element and may lead on from it. */
export function flter(activityId: string, path: string, conditions: Condition[] = [], fallback?: unknown, onlyCurrent = false): unknown {
  let value = activityId ? valueAt(get1(activityId, onlyCurrent)?.[activityId], path) : undefined
  for (const { nextField, ...fields } of conditions) {
    if (!Array.isArray(value)) break
    const found: unknown = value.find(element => Object.entries(fields).every(([key, wanted]) => valueAt(element, key) === wanted))
    if (!nextField) return found ?? fallback
    value = valueAt(found, nextField)
    if (Array.isArray(value) && !value.length) break
  }
  return value ?? fallback
}

/** The running activities of goods, as the cart sees them. If there are several goods, the last one with activities decides. */
export async function getActivityWithGoodsId(host: Pick<Host, 'ask'>, goodsIds: unknown) {
  const asked = idsIn(goodsIds)?.map(commodityId => host.ask(goodsEndpoints.QUERY_COMMODITY_ACTIVITY, { commodityId, time: Date.now() + Math.random() }))
  if (!asked) return undefined
  const deciding = (await Promise.all(asked)).flatMap(answer => (answer.success && answer.data?.activityInfos?.length ? answer.data : [])).at(-1)
  const { activityInfos, activityId, commodityStock, subActivityId, allCommodityStock } = deciding ?? {}
  const running = (activityInfos ?? []).flatMap(row => activityOf(row) ?? [])
  const ordinary = running.filter(activity => !isForUnbought(activity))
  const activities = ordinary.length ? ordinary : running
  return { activities, activityId: activityId ?? '', commodityStock: commodityStock ?? '', subActivityId: subActivityId ?? '', allCommodityStock }
}
