/*
 * Checks the rules behind the zone page and the activity page as plain functions, without mounting
 * a component. Tables of cases cover what replaces the goods, when unmet conditions are mentioned,
 * what the clock strip says and how taps on the sort tabs build up a query. The last test covers
 * the order cycle and the period text of an activity.
 */
import { expect, test } from 'vitest'
import { nextOrder, periodText } from '../activity/rules'
import type { ActivityZone, ZoneQuery } from '../records'
import { tapped, type SortTab } from './sorting'
import { closedTexts, remindsOfConditions, stripOf } from './standing'

/**
 * The zone runs from March 10 to 20, so days 5, 15 and 25 fall before, within and after it.
 * `IsAccord` is false because null brings no reminder.
 */
const unmet: ActivityZone = { BeginTime: '2025-03-10 00:00:00', EndTime: '2025-03-20 00:00:00', IsAccord: false }

test.each<[ActivityZone, number, string | undefined, boolean, string | undefined]>([
  [{ ShowGoodsTime: 3, countdownType: 1 }, 5, '敬请期待', false, undefined],
  [{ ShowGoodsTime: 3, countdownType: 1, IsOpenPreActivity: true }, 5, undefined, false, '距活动开始仅剩'],
  [{ ShowGoodsTime: 3, countdownType: 2 }, 15, undefined, true, '距活动结束仅剩'],
  [{ ShowGoodsTime: 3, countdownType: 2, IsAccord: null }, 15, undefined, false, '距活动结束仅剩'],
  [{ ShowGoodsTime: 3, countdownType: 3, IsOpenPreActivity: true }, 25, '活动已结束', false, '活动已经结束'],
  [{ ShowGoodsTime: 2, countdownType: 2 }, 15, undefined, true, undefined],
  [{ ShowGoodsTime: 2, countdownType: 0 }, 15, undefined, true, undefined],
  [{ ShowGoodsTime: 1, countdownType: 0 }, 15, undefined, true, undefined],
  [{ ShowGoodsTime: 1, countdownType: 2, BeginTime: null, EndTime: null }, 25, undefined, false, undefined],
])('%j on March %i is closed by %s, reminds: %s, and counts %s', (own, day, ...expected) => {
  // A row's own fields come last and override the base. The last row nulls both times, so even day
  // 25 counts as neither early nor over.
  const zone = { ...unmet, ...own }
  // Months count from 0 in this constructor, so 2 is March.
  expect([closedTexts(zone, new Date(2025, 2, day).getTime())?.line, remindsOfConditions(zone), stripOf(zone)?.words]).toEqual(expected)
})

test.each<[SortTab[], Partial<ZoneQuery>, SortTab | undefined]>([
  [['price'], { IsPirceSort: 2, IsDefalutSort: '' }, 'price'],
  [['price', 'price'], { IsPirceSort: 1 }, 'price'],
  [['composite', 'price', 'price', 'price'], { IsPirceSort: 0, IsDefalutSort: true }, undefined],
  [['price', 'kind'], { IsPirceSort: 2, GoodsClassifyId: 'c' }, 'kind'],
  [['price', 'kind', 'price'], { IsPirceSort: 2 }, 'price'],
  [['price', 'composite'], { IsPirceSort: 0, IsDefalutSort: true, GoodsClassifyId: '' }, 'composite'],
  [['composite', 'composite'], { IsDefalutSort: false }, undefined],
  [['composite', 'kind', 'composite'], { IsDefalutSort: true }, 'composite'],
])('in a zone, %j asks for %j and lights %s', (taps, asked, expected) => {
  let query: ZoneQuery = { IsPirceSort: '', IsDefalutSort: '', GoodsClassifyId: 'c', IsChild: false, SeachKey: '' }
  let lit: SortTab | undefined
  for (const tab of taps) {
    const next = tapped(tab, lit, query)
    // Each tap has to see the query left by the one before: three taps on price ask for 2, then 1,
    // then 0, and the last puts the light out.
    query = { ...query, ...next.change }
    lit = next.lit
  }
  // The partial match lets a row name only the query fields that it is about.
  expect([query, lit]).toMatchObject([asked, expected])
})

test('an activity orders up, down and not at all, and names its period where it has one', () => {
  expect([nextOrder(null), nextOrder(1), nextOrder(2)]).toEqual([1, 2, null])
  const times = { BeginTime: 'a', EndTime: 'b', CountDownEndTime: 'd' }
  expect([{ Type: 3 }, { CountDownBeginTime: 'c' }, {}].map(own => periodText({ ...times, ...own }))).toEqual(['活动时间 a - b', '活动时间 c - d', undefined])
})
