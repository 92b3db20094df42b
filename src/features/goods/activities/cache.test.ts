/*
 * Tests how goods get their activities: loading an area's activities into a shared cache, joining
 * rows with them, looking them up, and attaching them to a page of goods. The cache outlives a
 * single test, so it is filled again before each one with one running and one ended activity. Fake
 * hosts stand in for the server and tell the requests apart by their path.
 */
import { beforeEach, expect, test } from 'vitest'
import { clearToast, shownToast } from '@/core/feedback/toast'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { endSession } from '@/core/session/sessionEnd'
import { attachGoodsActivity } from './attach'
import { activityOf, cnf, loadAreaActivities, WITHOUT_ACTIVITIES } from './cache'
import { flter, get1, getActivityWithGoodsId } from './lookups'

/**
 * The start lies in the past for both, so the end alone decides whether an activity is running.
 */
const during = (endTime: string) => ({ activityType: 8, discountType: 51, startTime: '2020-01-01 00:00:00', endTime })
const running = { id: 'a', activityInfo: during('2999-01-01 00:00:00'), rule: [{ id: 'r1', ladder: [{ limitValue: 5 }] }, { id: 'r2' }] }
const ended = { id: 'old', activityInfo: during('2021-01-01 00:00:00') }

// The promise is returned, so vitest waits for the load before it starts the test.
beforeEach(() => loadAreaActivities(fakeHost(() => succeeded([running, ended])), 'area'))

test('a row is joined with its running activity and its sub-activity', () => {
  const row = { id: 'row', activityId: 'a', subActivityId: 'r1', discount: 8 }
  expect(activityOf(row)).toMatchObject({ id: 'a', activityType: 8, discount: 8, subActivity: running.rule[0] })
  // The row names an activity type of its own, but its activity has ended, so nothing is joined.
  expect(activityOf({ activityId: 'old', activityType: 1 })).toBeUndefined()
})

test('a load that fails, or is not wanted, leaves the cache as it was', async () => {
  expect(await loadAreaActivities(fakeHost(), 'other')).toBe(false)
  // The server would answer here, yet the call for the cart yields false and the empty list does
  // not replace the cache. The page's name is kept in lower case.
  expect(await loadAreaActivities(fakeHost(() => succeeded([])), 'other', 'MyCart')).toBe(false)
  expect(cnf).toMatchObject({ entryPage: 'mycart', allActivity: [running, ended] })
})

test('goods wait for the activities; where these fail the user is told, and the next page asks again', async () => {
  const other = { ...running, id: 'b' }
  // One answer for each load, in order: the first fails, the second succeeds. No third is
  // provided, so the third page has to live on what the second one loaded.
  const loads: ApiResult[] = [failed(), succeeded([other])]
  // The delay lets the goods' rows arrive before the activities, so the join really has to wait.
  const host = fakeHost(path =>
    path.endsWith('activity-infos') ? new Promise(resolve => setTimeout(resolve, 5, loads.shift())) : succeeded([{ commodityId: 1, activityId: 'b' }]))
  async function nextPage() {
    clearToast()
    const [goods] = await attachGoodsActivity(host, [{ id: '1' }], { areaId: 'other' })
    return [goods!._metaActivity?.id, shownToast()?.text]
  }
  // Not awaited, so the first page meets a load under way. It must share that failing load: one of
  // its own would take the second answer and find 'b'.
  void loadAreaActivities(host, 'other')
  expect([await nextPage(), await nextPage(), await nextPage()]).toEqual([[undefined, WITHOUT_ACTIVITIES], ['b', undefined], ['b', undefined]])
})

test('goods that are listed before any area was looked at have their activities too', async () => {
  // Drops what beforeEach has loaded, so the goods themselves must bring the activities in.
  endSession()
  const host = fakeHost(path => succeeded(path.endsWith('activity-infos') ? [running] : [{ commodityId: 1, activityId: 'a' }]))
  expect(await attachGoodsActivity(host, [{ id: '1' }], {})).toMatchObject([{ _metaActivity: { id: 'a' } }])
})

test('lookups find activities, sub-activities and values in them', async () => {
  // The result is keyed by the ids asked for: the double 'a' appears once, while the ended and the
  // unknown are left out. 'r2' is the id of a rule, so it yields the activity around it with that
  // rule as `subActivity`.
  expect(get1(['a', 'a', 'old', 'r2', 'none'])).toEqual({ a: running, r2: { ...running, subActivity: { id: 'r2' } } })
  // False lets ended activities in. The third argument is the time to judge by: at the very moment
  // of its end, 'a' no longer counts.
  expect([get1('old', false), get1('a', true, new Date(2999, 0, 1).getTime()), get1(null)]).toEqual([{ old: ended }, {}, undefined])
  // 'r2' exists but has no ladder, and 'r3' does not exist; both give the fallback.
  expect(['r1', 'r2', 'r3'].map(id => flter('a', 'rule', [{ id, nextField: 'ladder' }], 'none'))).toEqual([[{ limitValue: 5 }], 'none', 'none'])

  // The fake sends the requested id back as `subActivityId`, which shows that the answer for the
  // last goods, 'g2', is the one kept.
  const host = fakeHost((_, body) => succeeded({ activityInfos: [{ activityId: 'a' }], subActivityId: (body as { commodityId: string }).commodityId }))
  expect(await getActivityWithGoodsId(host, ['g1', 'g2'])).toMatchObject({ activities: [{ id: 'a' }], subActivityId: 'g2' })
})

test('a page of goods gets what is known of them, and comes without it too', async () => {
  const goods = [{ id: '1' }, { id: '2', otcFlag: 2 }]
  // The server's ids are numbers and those of the goods are texts, so they match just because both
  // are compared as text. Goods 2 gets no label and keeps its own `otcFlag`.
  const host = fakeHost(path => succeeded([path.includes('label') ? { commodityId: 1, otcFlag: 1 } : { commodityId: 2, activityId: 'a' }]))
  expect(await attachGoodsActivity(host, goods, { areaId: 'area' }))
    .toMatchObject([{ otcFlag: 1, _metaActivity: undefined }, { otcFlag: 2, _metaActivity: { id: 'a' } }])
  // toEqual ignores keys that are undefined, so the empty `_metaActivity` does not count as a
  // difference.
  expect(await attachGoodsActivity(fakeHost(() => failed()), goods, { areaId: 'area' })).toEqual(goods)
  // These labels never arrive, so this step takes the full second that attachGoodsActivity waits
  // for them.
  const withoutLabels = fakeHost(path => (path.includes('label') ? new Promise(() => {}) : succeeded([])))
  expect(await attachGoodsActivity(withoutLabels, goods, { areaId: 'area' })).toEqual(goods)
})
