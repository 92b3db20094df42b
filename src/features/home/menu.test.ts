/*
 * Checks which entries a panel shows and what mark each one bears. Small builders fill in menus
 * and state, so that a case names only what matters to it. The cases run against the real
 * `menuConfig`, so changing its codes, labels or order can break them.
 */
import { describe, expect, it } from 'vitest'
import { badgeOf, shownEntries, type Menus, type MenuState, type PanelTitle } from './menu'

/**
 * One business service is always given unless a case overrides it, because `shownEntries` returns
 * nothing for any panel without one.
 */
const menus = (codes: Partial<Record<PanelTitle, string[]>>): Menus =>
  Object.fromEntries(Object.entries({ 业务服务: ['1003'], ...codes }).map(([title, list]) => [title, list.map(menuCode => ({ menuCode, menuName: '' }))]))
const state = (given: Partial<MenuState> = {}): MenuState => ({ counts: {}, isSubscribed: true, isReviewAccount: false, ...given })
const labels = (...given: Parameters<typeof shownEntries>) => shownEntries(...given).map(({ label }) => label)

describe('an entry shows', () => {
  it.each<[string, PanelTitle, string[], Partial<MenuState>, string[]]>([
    ['in the app’s order, whatever the server’s, and only where both know it', '业务服务', ['1006', '99999', '1001'], {}, ['注册客户', '我要下单']],
    ['with the leave to file purchases', '业务服务', ['10017'], {}, ['申购备案']],
    ['not without it', '业务服务', ['10017'], { isSubscribed: false }, []],
    ['to those who review the app, customer service left out', '内部协同', ['10018', '10013', '10048'], { isReviewAccount: true }, ['我的申请']],
    ['for each state of the mall’s orders, where there are no others', '订单跟踪', ['1019'], {}, ['待付款', '待发货', '待收货', '退款售后', '担保收款']],
    ['for each kind of order, where there are several', '订单跟踪', ['1019', '1029'], {}, ['商城订单', '快检订单']],
    ['for guaranteed orders, where there are any', '订单跟踪', ['1019', '1029'], { counts: { totalGuaranteeNum: 2 } }, ['商城订单', '快检订单', '担保收款']],
    ['for them alone too', '订单跟踪', [], { counts: { totalGuaranteeNum: 2 } }, ['担保收款']],
  ])('%s', (_, title, codes, given, shown) => {
    expect(labels(title, menus({ [title]: codes }), state(given))).toEqual(shown)
  })

  it('only to those who have any business service', () => {
    // The empty list replaces the default here, so even a listed report stays hidden.
    expect(labels('报表统计', menus({ 业务服务: [], 报表统计: ['10010'] }), state())).toEqual([])
  })
})

it('counts what waits up to 99, and only marks approvals', () => {
  const given = state({ counts: { awaitPayCount: 120, awaitReceivingCount: 99, afterSaleCount: 0, approvals: 3 } })
  const all = menus({ 订单跟踪: ['1019'], 内部协同: ['1008', '10018'] })
  // Approvals give "!" and the unknown chats nothing. As 1019 is the only order code, five state
  // entries follow: 120 becomes "99+", an unknown count stays blank, 99 is still shown in full,
  // and 0 and the unknown `guaranteeNum` are blank.
  const badges = (['内部协同', '订单跟踪'] as const).flatMap(title => shownEntries(title, all, given)).map(entry => badgeOf(entry, given))
  expect(badges).toEqual(['!', '', '99+', '', '99', '', ''])
})
