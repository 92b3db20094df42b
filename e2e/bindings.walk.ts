/*
 * Walks through the binding of stores to head offices, commercial companies and digestion
 * managers, and through their unbinding. Each walk logs in, opens a screen directly or by its
 * button, and compares what the screen says with the requests that the platform received. Many of
 * them lose, hold or fail an answer on the way, to see that the screen then neither sends twice
 * nor shows what is no longer so.
 */
import type { Route } from 'playwright-core'
import { expect } from 'vitest'
import { customerNamed } from '../platform/stores/customers'
import { salesmanNamed } from '../platform/stores/salesmen'
import { pickPhoto, toast, typeInVain } from './steps'
import { walk } from './walk'

const idOf = (name: string) => customerNamed(name).id

walk('a head office applies for a branch with a picture, and has nothing to submit for a store whose details failed', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const [headOffice, branch] = [idOf('百姓缘大药房连锁有限公司'), idOf('百姓缘大药房（学院路店）')]
  await phone.login()
  await page.evaluate(Id => window._go('CustomerInfo', { Id, IsChain: true }), headOffice)
  await button('设置').tap()
  await button('确定').tap()
  await button('+ 添加分店').tap()
  await top.getByText('暂无搜索记录').waitFor()
  // Opening the search asks for nothing yet; only the tap on 搜索 does.
  expect(await platform.requests('/query/person/customer/can-bind')).toEqual([])
  await button('搜索').tap()
  await button(/学院路店/).tap()
  await pickPhoto(button('添加照片'), 'proof.png')
  await button('查看第1张图片').waitFor()
  // The list below has one entry and must match in length, so the second tap may not send another
  // application.
  await phone.tapTwice(button('提交审核'))
  await top.getByText('提交成功!').waitFor()
  expect(await platform.requests('/usecase/person/customer/chain/bind')).toMatchObject([
    { body: { applyStoreId: headOffice, bindingStoreId: branch, isMainStoreApply: 'true', chainStoreBindingFiles: [{ chainStoreBindingFileName: '证明文件' }] } },
  ])

  await button('返回').tap()
  await button('+ 添加分店').tap()
  await button('搜索').tap()
  // Set after the search, so that the branch is found and only its details fail.
  await platform.fault({ path: '/query/person/store/chain-list-details', status: 500 })
  await button(/杭州古/).tap()
  await button('点击重试').waitFor()
  // Without details there is nothing to apply with, so the button is missing rather than disabled.
  // Clearing the choice brings the results back.
  expect(await button('提交审核').count()).toBe(0)
  await button('清空').tap()
  await button(/杭州古/).waitFor()

  await button('关闭').tap()
  await button('返回').tap()
  await top.getByText('当前门店申请绑定分店:百姓缘大药房（学院路店）').waitFor()
})

walk('a branch leaves the tree when the answer to its unbinding is lost, and the detail when the answer comes late', async ({ phone, platform }) => {
  const UNBIND = '/usecase/person/customer/chain/unbind'
  const { page, top, button } = phone
  const [headOffice, lost, late] = ['仁济连锁总部', '仁济大药房（文三路店）', '仁济大药房（江城路店）']
  const unbind = async (name: string) => {
    await button(`解绑${name}`).tap()
    await phone.answer('确定')
  }
  await phone.login()
  await page.evaluate(Id => window._go('CustomerInfo', { Id, IsChain: true }), idOf(headOffice))
  await button('修改').tap()
  // The request still reaches the platform, as the last check of this walk counts it; only its
  // answer is lost. The branch must leave the tree all the same.
  await phone.loseAnswers(UNBIND, { times: 1 })
  await unbind(lost)
  await top.getByText(lost).waitFor({ state: 'detached' })

  const held: Route[] = []
  // Keeps the second unbinding in the browser until the walk lets it go on. The void keeps the
  // handler from returning the new length of the array.
  await page.route(`**${UNBIND}`, route => void held.push(route))
  await unbind(late)
  // Without this wait, going back could come before the request has been sent.
  await expect.poll(() => held).toHaveLength(1)
  await page.goBack()
  await button('修改').waitFor()
  // The detail still lists the branch, since the platform hasn't heard of the unbinding. Once it
  // goes on, the toast and the new list must reach this screen, though the tree that asked is
  // gone.
  await top.getByText(late).waitFor()
  await held[0]!.continue()
  await toast(phone, '解绑成功')
  await button('修改').waitFor()
  await top.getByText(late).waitFor({ state: 'detached' })
  // Both requests, in their order and without a repeat: the lost answer didn't lead to a second
  // try.
  expect(await platform.requests(UNBIND))
    .toMatchObject([lost, late].map(name => ({ body: { applyCustomerId: idOf(name), unbindingCustomerId: idOf(headOffice) } })))
})

walk('a branch whose unbinding is refused, as it was done before, leaves the tree', async ({ phone, platform }) => {
  const { page, button } = phone
  const unbind = async () => {
    await button('解绑仁济大药房（文三路店）').tap()
    await phone.answer('确定')
  }
  await phone.login()
  await page.evaluate(Id => window._go('CustomerInfo', { Id, IsChain: true }), idOf('仁济连锁总部'))
  await button('修改').tap()
  // The first try is done on the platform but its answer is lost, and with the fault below the app
  // can't look up the outcome either. So it reports a failed connection, and the branch stays to
  // be tapped again.
  await phone.loseAnswers('/customer/chain/unbind', { times: 1 })
  // The detail underneath asks there too.
  await platform.fault({ path: '/query/person/customer/mult-rel-customerid', status: 500, times: 2 })
  await unbind()
  await toast(phone, '连接失败')
  // The second try finds nothing left to unbind. That refusal has to count as success, or the
  // branch would stay in the tree for good.
  await unbind()
  await button('解绑仁济大药房（文三路店）').waitFor({ state: 'detached' })
})

walk('in the sub-app a store joins a head office, also after a reload, and can’t apply twice', async ({ phone }) => {
  const { page, topInFrame: top } = phone
  const button = (name: string | RegExp) => phone.button(name, top)
  // The sub-app runs in a frame of its own, the last one of the page. It is looked up at each
  // call, since its address changes with its screens.
  const address = () => page.frames().at(-1)!.url()
  await phone.login()
  await phone.button('门店连锁').tap()
  // Three characters are one too few for the search, and the four of 学院路店 below are just enough.
  await top.getByRole('searchbox').fill('学院路')
  await button('搜索').tap()
  await phone.frame.getByText('客户名称至少输入四个字！').waitFor()
  await top.getByRole('searchbox').fill('学院路店')
  await button('搜索').tap()
  await button(/学院路店/).tap()
  await button('下一步').tap()
  await expect.poll(address).toContain('ChainSetting')
  // The address of the next screen must not carry the store's phone number.
  expect(address()).not.toContain(customerNamed('百姓缘大药房（学院路店）').phone)
  // The wait for the navigation begins together with the reload, so it can't be missed. After it,
  // the screen has to know the chosen store without the steps that led there.
  await Promise.all([page.waitForEvent('framenavigated'), page.frames().at(-1)!.evaluate(() => location.reload())])

  await top.getByRole('radio', { name: /加入其他总店/ }).check()
  await button('确定').tap()
  await button('+ 添加总店').tap()
  await button('搜索').tap()
  await button('仁济连锁总部').tap()
  await button('提交审核').tap()
  await top.getByText('提交成功!').waitFor()
  await button('返回').tap()
  // The notice of the pending application now takes the place of the form, which rules out a
  // second one.
  await top.getByText('当前选择的门店正在申请绑定其他总店：仁济连锁总部').waitFor()
})

walk('a store is applied for at a commercial company, and a bound one is let go', async ({ phone, platform }) => {
  const { page, top, topInFrame, button } = phone
  const inSheet = topInFrame.getByRole('dialog')
  await phone.login()
  await button('商业绑定').tap()
  await topInFrame.getByRole('searchbox').fill('康达医药')
  await button('搜索', topInFrame).tap()
  await button(/康达医药/, topInFrame).tap()
  await button('添加', topInFrame).tap()
  await inSheet.getByRole('searchbox').fill('永泰诊所')
  await button('搜索', inSheet).tap()
  await button('永泰诊所', inSheet).tap()
  await button('确认添加', inSheet).tap()
  await button('提交审核', topInFrame).tap()
  // The frame closes by itself after the application, and only then is the request looked up.
  await page.locator('#newFrameWrap_id').waitFor({ state: 'hidden' })
  expect(await platform.requests('/usecase/person/commercial-binding/bind-post-audit')).toMatchObject([
    { body: { commercialCompanyId: idOf('浙江康达医药批发有限公司'), bindingStoreIds: [idOf('永泰诊所')] } },
  ])

  const tab = top.getByRole('tab', { name: '商业绑定' })
  await page.evaluate(Id => window._go('CustomerInfo', { Id }), idOf('济世堂药店'))
  await tab.tap()
  await button('查看更多').tap()
  // The list may hold several stores, each with its own button, so the right one is found through
  // its row.
  await button('解绑', top.getByRole('listitem').filter({ hasText: '济世堂药店' })).tap()
  await phone.answer('确认')
  await top.getByRole('tab', { name: '基本信息', selected: true }).waitFor()
  // That was the last binding. The tab goes with it, and the basic data are selected instead.
  expect(await tab.count()).toBe(0)
})

walk('a store whose unbinding has lost its answer is no longer offered, and their tab stays until it is known that none are left', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const tab = top.getByRole('tab', { name: '商业绑定' })
  await phone.login()
  await page.evaluate(Id => window._go('CustomerInfo', { Id }), idOf('济世堂药店'))
  await tab.tap()
  await button('查看更多').tap()
  await phone.loseAnswers('/commercial-binding/unbind')
  // With the answer lost and the list failing too, the app can't tell how many bindings are left.
  await platform.fault({ path: '/query/person/commercial-binding/customer-commercial-binding-info', status: 500 })
  await button('解绑', top.getByRole('listitem').filter({ hasText: '济世堂药店' })).tap()
  await phone.answer('确认')
  await button('点击重试').waitFor()
  // The tab is still selected, but the store can't be unbound again. Only the successful retry
  // shows that none are left, and then the tab goes.
  expect([await tab.getAttribute('aria-selected'), await button('解绑').count()]).toEqual(['true', 0])
  await button('点击重试').tap()
  await top.getByRole('tab', { name: '基本信息', selected: true }).waitFor()
  expect(await tab.count()).toBe(0)
})

walk('customers ticked for a digestion manager before and after a search are bound by one request', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const { id } = salesmanNamed('马春兰')
  await phone.login('13800000004')
  await page.evaluate(id => window._go('ChooseBindDigestionCustomer', { id, type: 1 }), id)
  await top.getByRole('checkbox', { name: /南湖街道卫生院/ }).check()
  await top.getByRole('searchbox').fill('月湖')
  await button('搜索').tap()
  // The search replaces the list in which the first customer was ticked. That tick must outlast
  // it, and the request below names both in the order of ticking.
  await top.getByRole('checkbox', { name: /月湖诊所/ }).check()
  await button('确定绑定').tap()
  await phone.answer('确认')
  await top.getByText('申请成功').waitFor()
  expect(await platform.requests('/usecase/person/digestionmanager/bind')).toMatchObject([
    { body: { salesmanId: id, customerIds: [idOf('南湖街道卫生院'), idOf('月湖诊所')] } },
  ])
})

walk('no customer can be ticked for a digestion manager while the application is on its way', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const boxOf = (name: string) => top.getByRole('checkbox', { name: new RegExp(name) })
  await phone.login('13800000004')
  await page.evaluate(id => window._go('ChooseBindDigestionCustomer', { id, type: 1 }), salesmanNamed('马春兰').id)
  await boxOf('南湖街道卫生院').check()
  // The delay has to outlast the tap on the second customer, which must fall within the
  // application.
  await platform.fault({ path: '/usecase/person/digestionmanager/bind', delay: 2_000 })
  await button('确定绑定').tap()
  await phone.answer('确认')
  await boxOf('益民大药房').tap()
  await page.getByText('正在提交，请稍候').waitFor()
  // Read after the notice has shown, so the tap has been dealt with and was turned down.
  expect(await boxOf('益民大药房').isChecked()).toBe(false)
  await top.getByText('申请成功').waitFor()
})

walk('no other branch can be chosen during a slow application, and who leaves before the result page hears of it', async ({ phone }) => {
  const { page, top, button } = phone
  await phone.login()
  await page.evaluate(Id => window._go('CustomerInfo', { Id, IsChain: true }), idOf('百姓缘大药房连锁有限公司'))
  for (const name of ['设置', '确定', '+ 添加分店', '搜索', /学院路店/]) await button(name).tap()
  // Resolves with the request itself once it is sent, and holds it until continue is called below.
  const held = new Promise<Route>(resolve => void page.route('**/customer/chain/bind', resolve, { times: 1 }))
  await button('提交审核').tap()
  const sending = await held
  await typeInVain(top.getByRole('searchbox'))
  // The first step back takes the dialog away, and the second leaves the screen. The wait between
  // them keeps the two from running into one.
  await page.goBack()
  await top.getByRole('dialog').waitFor({ state: 'detached' })
  await page.goBack()
  await sending.continue()
  // Looked for on the whole page, as the screen that sent the application is gone by now.
  await page.getByText('提交成功!', { exact: true }).waitFor()
})

walk('no store can be added to an application for a commercial binding that is on its way', async ({ phone }) => {
  const { page, topInFrame: top, button } = phone
  const inSheet = top.getByRole('dialog')
  async function add(name: string) {
    await button('添加', top).tap()
    await inSheet.getByRole('searchbox').fill(name)
    for (const step of ['搜索', name, '确认添加']) await button(step, inSheet).tap()
  }
  await phone.login()
  await button('商业绑定').tap()
  await top.getByRole('searchbox').fill('康达医药')
  await button('搜索', top).tap()
  await button(/康达医药/, top).tap()
  await add('永泰诊所')
  // The route is set before the tap, so the application can't slip through. While it is held, the
  // search field must take no text, and so no further store can be looked up.
  const held = new Promise<Route>(resolve => void page.route('**/bind-post-audit', resolve))
  await button('提交审核', top).tap()
  const sending = await held
  await typeInVain(top.getByRole('searchbox').first())
  await sending.continue()
  await phone.frame.getByText('提交成功').waitFor()
})
