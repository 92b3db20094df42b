/*
 * Checks where links lead: to a screen, to a tab of the home screen or to a page outside. The host
 * is cut down to two mocks, so the tests read a navigation from the arguments of `follow` and
 * `announce`. Pages outside don't pass through the host; they are read from what a recording shell
 * was asked to open. The mocks are shared, and their calls are cleared after each test, as the
 * assertions compare the whole list of calls.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { setShell } from '@/shell/current'
import { recordingShell } from '@/shell/recording'
import type { Host } from '../screen/host'
import { _getTurnUrl, _jump, _jumpTo, type ContentLink } from './links'
import { auth } from '../session/session'

const open = vi.fn()
const announce = vi.fn()
const host = { follow: open, announce } as unknown as Host

afterEach(() => {
  vi.clearAllMocks()
  setShell()
})

const noFilter = { category: null, keyword: '', isHasStock: false, isHasActivity: false, brandId: null }

// The third and fourth rows show the value in lower case. "ProductList/DtoProductList" is no key
// of the code table, so it is its own target: the whole text picks the way to read the value, and
// the part before the "/" is the screen. "感冒" alone is no JSON, so parsing throws and the empty
// filter is used.
it.each([
  ['Goods', 'ABC', ['ProductDetails', { goodsId: 'abc' }]],
  ['GoodsList', '阿莫西林', ['ProductList', { keyword: '阿莫西林' }]],
  ['Category', 'A1', ['ProductList', { category: 'a1' }]],
  ['ProductList/DtoProductList', '{"keyword":"感冒"}', ['ProductList', { keyword: '感冒' }]],
  ['DtoProductList', '感冒', ['ProductList', noFilter]],
  ['OrderDetails', '7', ['OrderDetails', { id: '7' }]],
  ['NewGoodsCollect', '', ['NewGoodsCollect', {}]],
])('the page code %s with %j opens %j', (code, value, opened) => {
  _jump(host, code, value)
  expect(open.mock.calls).toEqual([opened])
})

it('leads to the tab of the home screen that stands for the list of regular goods', () => {
  _jump(host, 'AlwaysBuysList', '7')
  // An empty code gives an empty screen name, and `_jump` returns before it touches the host. So
  // one announcement remains from two calls.
  _jump(host, '')
  expect(announce.mock.calls).toEqual([['homeChangeTab', { activeTab: 2 }]])
  expect(open).not.toHaveBeenCalled()
})

// The number may come as text: "21" is converted before it is compared. 4 and 23 are not in the
// table and give an empty name.
it.each([[6, 'MyOrder'], ['21', 'CustomerInfo'], [4, ''], [23, '']])('the link number %j stands for "%s"', (linkType, screen) => {
  expect(_getTurnUrl(linkType)).toBe(screen)
})

const FROM_PAYMENT = 11

// Type 1 passes the link's own id, even though an item id is there. In the third row the empty
// item id falls through to the activity's id. The special lists get no `type`, just the number of
// the hot zone.
it.each<[Partial<ContentLink>, unknown[]]>([
  [{ innerLinkType: 1, moreLinkItemId: 'goods' }, ['ProductList', { type: FROM_PAYMENT, sourceId: 'link' }]],
  [{ innerLinkType: 2, moreLinkItemId: 'goods' }, ['ProductDetails', { type: FROM_PAYMENT, sourceId: 'goods' }]],
  [{ innerLinkType: 7, moreLinkItemId: '', secKillActivityId: 'sale' }, ['SecKillActivity', { type: FROM_PAYMENT, sourceId: 'sale' }]],
  [{ innerLinkType: 4, moreLinkItemSpecialType: 5 }, ['HotZone', { hotType: 5 }]],
])('the inner link %j opens %j', (link, opened) => {
  _jumpTo(host, { id: 'link', linkType: 1, ...link }, FROM_PAYMENT)
  expect(open.mock.calls).toEqual([opened])
})

it('opens a page outside, which learns who is looking where it asks', () => {
  const phone = recordingShell()
  setShell(phone)
  auth.setLuckyDrawUserId('li')
  auth.setDivisionId('9')
  const link = { id: 'link', linkType: 2, outLinkValue: 'https://a.cn/#/draw' }

  _jumpTo(host, link, FROM_PAYMENT)
  _jumpTo(host, { ...link, externalLinkType: 1 }, FROM_PAYMENT)
  // This address is refused before anything is opened, so three calls leave two pages in the list
  // below.
  _jumpTo(host, { ...link, outLinkValue: 'javascript:alert(1)' }, FROM_PAYMENT)

  const shown = phone.asked.filter(([name]) => name.startsWith('open')).map(([, page]) => (page as { params: { url: string } }).params.url)
  expect(shown).toEqual(['https://a.cn/#/draw', 'https://a.cn/#/draw?CustomerId=li&DivisionId=9'])
})
