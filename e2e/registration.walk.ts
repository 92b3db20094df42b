/*
 * Walks a salesman through getting stores registered: finding and authorising one, creating one,
 * adding a branch room, joining a group, and the older road of adding and correcting customers.
 * Each walk takes its gestures from handsOn, which finds controls by their visible texts, and logs
 * in before it opens a screen. The outcome is read from what the page says, from the stack of
 * screens, and from the requests the platform has recorded. Faults, held routes and lost answers
 * are set up before the step that sends the request concerned, or they would miss it.
 */
import type { Locator, Route } from 'playwright-core'
import { expect } from 'vitest'
import { areaNamed, olderAreaId } from '../platform/stores/areas'
import { customerId } from '../platform/stores/customers'
import { openRequest } from './approving'
import { pickPhoto, typeInVain } from './steps'
import { walk, type Phone } from './walk'

const ACCOUNT = '/query/person/customer/account'
const REGISTER = '/usecase/person/customer/account/register'
const CREATE = '/usecase/person/customer/create-customer'
const AREAS = '/query/basics/areas/list'
/**
 * A prefix: the walks append the call, such as CreateCustomer.
 */
const OLDER = '/api_customers/EmployeeCustomer'

/** What a salesman does on these screens. */
function handsOn({ page, top, button }: Phone) {
  // A locator is looked up anew at each use, so this one serves whichever sheet is open at the
  // time.
  const sheet = top.getByRole('dialog')
  return {
    button,
    // Screens beneath stay in the document, so a name can occur more than once; last takes the
    // match latest in document order.
    tap: (name: string | RegExp) => button(name).last().tap(),
    // Waits until the text is visible and throws when it doesn't come, so a call is a check in
    // itself. It looks in the whole page, not just in top.
    sees: (text: string) => page.getByText(text).last().waitFor(),
    type: (placeholder: string, text: string) => top.getByPlaceholder(placeholder).fill(text),
    // Lists the stacked screens in document order. It reads once without waiting, hence the
    // polling where a change of screen may still be under way.
    screens: () => page.locator('[data-screen]').evaluateAll(pages => pages.map(page => (page as HTMLElement).dataset.screen)),

    async open(screen: string, params = {}) {
      // The void keeps evaluate from waiting for what _go returns; the line below waits for the
      // screen instead. It fails if two screens of that name are stacked.
      await page.evaluate(([screen, params]) => void window._go(screen, params), [screen, params] as const)
      await page.locator(`[data-screen=${screen}]`).waitFor()
    },
    async search(text: string) {
      await top.getByRole('searchbox').fill(text)
      await top.getByRole('searchbox').press('Enter')
    },
    /** In the sheet of that row. */
    async choose(row: string, option: string, confirm = '确定') {
      // The row's name has to start the button's name, after an optional asterisk: 客户类型 finds both
      // "客户类型 诊所" and "* 客户类型". The row goes into the pattern unescaped.
      await button(new RegExp(`^\\*?\\s*${row}`)).first().tap()
      await sheet.getByText(option, { exact: true }).tap()
      await sheet.getByRole('button', { name: confirm }).tap()
    },
    async upload(place: Locator) {
      const pictures = top.getByRole('button', { name: /^删除/ })
      // An uploaded picture brings a delete button. nth counts from zero, so with two pictures
      // before, nth(2) is the third and appears only once the new one is there. Without this wait
      // the next step could overtake the upload.
      const before = await pictures.count()
      await pickPhoto(place, 'a.png')
      await pictures.nth(before).waitFor()
    },
    // A paper may have several places to upload to, some of them hidden; this takes the last
    // visible one.
    placeOf: (paper: string) => top.getByRole('group', { name: `${paper}照片` }).getByText('点击上传').filter({ visible: true }).last(),
  }
}

walk('a store of another division is found, authorised once, and given a further account', async ({ phone, platform }) => {
  const { open, search, sees, tap, type, button, screens } = handsOn(phone)
  await phone.login()
  await open('NewCustomerReg')
  await search('锦江同')
  await sees('输入得关键字不能少于4个字')
  await search('锦江同仁')
  await sees('不可授权客户')
  // One request for two searches: the three characters of the first were refused on the phone, the
  // four of the second were sent.
  expect(await platform.requests('/query/person/Customer/Customer/Authorized/Customer-Info-list')).toHaveLength(1)

  await tap(/锦江同仁诊所/)
  await sees('注册地址')
  // Two quick taps may lead to one authorisation only, which the count of requests below confirms.
  await phone.tapTwice(button('授权'))
  await sees('请务必将客户加入专销组，否则客户不能下单')
  expect(await platform.requests('/usecase/person/customer/set-division-customerrel')).toHaveLength(1)
  await expect.poll(screens).toEqual(['Home', 'RegisterSuccess'])

  await tap('查看/创建门店号')
  await tap('创建账号')
  // Fails the first check of the number; the second press of the same button gets through.
  await platform.fault({ path: ACCOUNT, status: 500 })
  await type('请输入客户需要注册的手机号', '13700000000')
  await tap('开始校验')
  await sees('连接失败')
  expect(await phone.top.getByText('创建账号').count()).toBe(0)
  await tap('开始校验')
  await tap('确认')
  await expect.poll(screens).toEqual(['Home', 'ViewStoreAccount'])
  await sees('13700000000')
})

walk('an authorisation whose answer was lost leads on to the account and the group as soon as the store can be read', async ({ phone, platform }) => {
  const { open, sees, tap, button, screens } = handsOn(phone)
  await phone.login()
  await open('NewCustomerReg', { searchName: '锦江同仁诊所' })
  await tap(/锦江同仁诊所/)
  await sees('注册地址')
  await phone.loseAnswers('/set-division-customerrel')
  // With the answer lost and the reading of the store failing too, the page can't know that the
  // authorisation went through, so it offers a retry. Opening the store again reads it
  // successfully and leads straight on to RegisterSuccess.
  await platform.fault({ path: '/query/person/customer/select-customer-info', status: 502, times: 1 })
  await tap('授权')
  await button('点击重试').waitFor()
  await phone.page.goBack()
  await tap(/锦江同仁诊所/)
  await sees('请务必将客户加入专销组，否则客户不能下单')
  expect(await phone.page.getByText('连接失败').count()).toBe(0)
  expect(await screens()).toEqual(['Home', 'RegisterSuccess'])
})

walk('a clinic is created once in the district where it stands, though its first try fails, and joins a group', async ({ phone, platform }) => {
  const { page, top } = phone
  const { open, sees, tap, type, choose, upload, placeOf, screens, search } = handsOn(phone)
  // Fixes the position before the form opens, so that the form fills in 徐州市鼓楼区 by itself. Other
  // cities have a 鼓楼区 as well, so the area is checked with its city.
  await page.route('**/outside/map/here', route => route.fulfill({ json: { point: { lng: 117.1922, lat: 34.2944 } } }))
  await phone.login()
  await open('NewCustomerReg', { searchName: '彭城仁心诊所' })
  await sees('未查询到该门店信息')
  await tap('创建新门店')
  await choose('客户类型', '诊所')
  await choose('经营性质', '非营利性')
  // The space is typed on purpose: the request checked below carries the name without it.
  await type('医疗机构执业许可证上的名称', '彭城 仁心诊所')
  await top.getByRole('button', { name: /收货地址.*徐州市鼓楼区/ }).waitFor()
  // The area is repeated in the typed address; what is sent is 中山北路18号 alone.
  await type('乡镇、街道', '徐州市鼓楼区中山北路18号')
  await type('请输入（区分字母大小写）', 'PDY001')
  await tap('下一步')
  await sees('请上传医疗机构许可证件照')
  await upload(placeOf('医疗机构执业许可证'))
  await choose('客户类型', '诊所')
  await choose('是否经营食品', '无，食品经营许可证')
  await choose('是否有中医类诊疗科目', '没有，中医类诊疗科目')
  await tap('下一步')

  await type('请输入客户需要注册的手机号', '13711112222')
  await tap('开始校验')
  await type('请输入联系人姓名', '彭医生')
  await tap('发送验证码')
  await top.getByRole('button', { name: /^重新获取\(\d+s\)$/ }).waitFor()
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  // The message holds three runs of digits: 4001234567, 123456 and 5. Pasting has to pick the
  // middle one, as the walk types no code itself.
  await page.evaluate(() => navigator.clipboard.writeText('客服4001234567：验证码123456，5分钟内有效'))
  await top.getByPlaceholder('请输入短信验证码').focus()
  await tap('粘贴')
  // The delay leaves a second in which the form is tried while the account is being registered.
  // The account then succeeds and the store fails, so the second press must send CREATE again but
  // not REGISTER.
  await platform.fault({ path: REGISTER, delay: 1_000 }, { path: CREATE, code: 10_001, msg: '系统繁忙' })
  await tap('注册并绑定门店')
  await typeInVain(top.getByPlaceholder('请输入联系人姓名'))
  await sees('系统繁忙')
  await tap('注册并绑定门店')
  await sees('请选择一个专销组加入')
  await expect.poll(screens).toEqual(['Home', 'SuccessDoorNotJoin'])
  expect(await platform.requests(REGISTER)).toHaveLength(1)
  const areaId = areaNamed('徐州市鼓楼区').id
  // Index 1 is the second try; the refused first one is recorded too.
  expect((await platform.requests(CREATE))[1]?.body)
    .toMatchObject({ customerName: '彭城仁心诊所', areaId, receivingAddressName: '中山北路18号', receivingPhone: '13711112222' })

  await search('新客户组')
  // The brackets hold the number of members: 0 here, and 1 when the group is looked at again at
  // the end.
  await phone.card('新客户组(0)').getByRole('button').tap()
  await page.getByRole('button', { name: '确认', exact: true }).tap()
  await sees('加入专销组成功')
  await expect.poll(screens).toEqual(['Home'])
  // Asks for 999 at once so that the new store, or a second copy of it, isn't left on a later
  // page.
  const mine = await page.evaluate(() => window.getAction('/query/person/customer/customer-info', { pageSize: 999 }))
  expect((mine.data as { customerName: string }[]).filter(({ customerName }) => customerName === '彭城仁心诊所')).toHaveLength(1)
  await open('SelectControlGroup', { customerId: '1' })
  await sees('新客户组(1)')
})

walk('a drugstore hears of a blocked licence while it is typed, and of a duplicate, which leads to the branch room', async ({ phone, platform }) => {
  const { page, top } = phone
  const { open, sees, tap, type, choose, button } = handsOn(phone)
  // The chosen type may register and the chain may not, so a refusal further down can only stem
  // from the licence number.
  const types = [{ name: '单体药店', value: 8, isRegister: true }, { name: '连锁药店', value: 16, isRegister: false }]
  await page.route('**/division-customer-types', route => route.fulfill({ json: { success: true, code: 0, data: types } }))
  await phone.login()
  await open('RegisterDoor')
  await choose('客户类型', '单体药店')
  const licence = top.getByLabel('药品经营许可证证号')
  await licence.fill('1C123')
  // count reads at once and doesn't wait for a message that might still come.
  expect(await page.getByText('暂不允许注册').count()).toBe(0)
  await licence.fill('辽C123')
  await sees('【药品连锁药店类客户】暂不允许注册')

  await choose('二类医疗器械', '有，二类医疗器械证')
  await tap('6826物理治疗设备')
  await tap('6815注射穿刺器械')
  await tap('确定')
  // Opens the sheet again and confirms without a tap: both categories must still be chosen. They
  // are shown as 6815, 6826, though 6826 was tapped first.
  await choose('二类医疗器械', '有，二类医疗器械证')
  await tap('确定')
  await button(/6815注射穿刺器械,6826物理治疗设备$/).waitFor()

  await type('营业执照上的名称', '康宁诊所')
  // Takes the focus away from the name, which filling alone doesn't do; the duplicate is reported
  // after that.
  await licence.focus()
  await sees('因与已注册门店中,机构名称重复')
  await tap('点此跳转')
  await tap('康宁诊所')
  await sees('已认证')
  await tap('下一步')
  await tap(/收货地址/)
  await sees('北京市')
  // Lookups by name are left out. Fetching a list of areas a second time would raise the count
  // above three.
  expect((await platform.requests(AREAS)).filter(({ query }) => !query.name)).toHaveLength(3)
})

walk('after a lost answer the salesman hears that his store may be filed, and his manager sees its licence', async ({ phone, platform }) => {
  const { page, top } = phone
  const { open, sees, tap, type, choose, upload, placeOf } = handsOn(phone)
  await phone.login()
  await open('RegisterDoor')
  await choose('客户类型', '卫生院')
  await type('医疗机构执业许可证上的名称', '康宁街道卫生院')
  await type('乡镇、街道', '康宁路1号')
  await type('请输入（区分字母大小写）', 'PDY003')
  await upload(placeOf('医疗机构执业许可证'))
  await choose('是否经营食品', '无，食品经营许可证')
  await choose('是否有中医类诊疗科目', '没有，中医类诊疗科目')
  await top.getByRole('button', { name: /收货地址.*西湖区/ }).waitFor()

  // What is corrected while the check is slow goes on as corrected.
  const held = new Promise<Route>(resolve => void page.route('**/create-customer-check', resolve, { times: 1 }))
  await tap('下一步')
  // The handler is resolve itself, so the check stays unanswered until continue is called on this
  // route. With times: 1 the check of the second press isn't held.
  const check = await held
  await top.getByPlaceholder('乡镇、街道').tap()
  await type('乡镇、街道', '康宁路2号')
  await check.continue()
  await tap('下一步')
  await type('请输入客户需要注册的手机号', '13700000000')
  await tap('开始校验')
  // The platform receives and records the request, but the phone doesn't learn of it. The next
  // press must therefore warn before it sends anything.
  await phone.loseAnswers(CREATE, { times: 1 })
  await tap('确认')
  await sees('连接失败')
  await tap('确认')
  await sees('上次提交可能已经成功')
  await phone.answer('取消')
  // toMatchObject wants arrays of equal length, so this also proves that the cancelled second try
  // was not sent.
  expect(await platform.requests(CREATE)).toMatchObject([{ body: { receivingAddressName: '康宁路2号' } }])

  // The manager uses the same page, so what is stored for the salesman is cleared and the page
  // loaded afresh before the second login.
  await page.evaluate(() => localStorage.clear())
  await page.goto('/')
  await phone.login('13800000002')
  await open('MyApproval', { data: 'KHZC' })
  await openRequest(phone, '康宁街道卫生院')
  await tap('通过')
  await sees('PDY003')
})

walk('areas that get no answer are asked for again', async ({ phone }) => {
  const { open, sees, tap } = handsOn(phone)
  // Has to come before the page sets its timers, as only timers set afterwards follow the
  // installed clock.
  await phone.page.clock.install()
  await phone.login()
  // The first request for this level gets no answer at all; the retry is let through.
  const held = new Promise(resolve => void phone.page.route(`**${AREAS}?level=2`, resolve, { times: 1 }))
  await open('ReginsMoreRoom', { step: 'TwoStep', id: customerId(7) })
  await held
  await tap(/收货地址/)
  // Makes the page give up without a real wait of 15 seconds. The request must be out by then,
  // hence the await of held.
  await phone.page.clock.fastForward(15_000)
  await tap(/点击重试/)
  await sees('东城区')
})

walk('a branch room is registered with a new account, and not while its area is unknown', async ({ phone, platform }) => {
  const { page, top } = phone
  const { open, sees, tap, type, choose, upload, placeOf, screens } = handsOn(phone)
  await phone.login()
  await open('ReginsMoreRoom', { searchName: '惠民诊所' })
  await tap('下一步')
  await sees('请选择主门店!')
  await tap('惠民诊所')
  await sees('已认证')
  await tap('下一步')

  await type('请填请输入机构名称写', '惠民诊所口腔分室')
  await type('乡镇、街道', '南湖路60号')
  await upload(placeOf('医疗机构执业许可证'))
  await upload(placeOf('采购人员'))
  // The same paper twice: the request must carry two pictures in LegalPerson and one in each of
  // the other lists.
  await upload(placeOf('采购人员'))
  await upload(placeOf('采购委托书'))
  await choose('收货地址', '朝阳区', '确认')
  await sees('北京市北京市朝阳区')
  // The new choice can't be looked up. The earlier 朝阳区 must not be sent in its place, so the next
  // step is refused until 海淀区 has been chosen successfully.
  await platform.fault({ path: '/query/basics/areas/area-info-list', status: 500 })
  await choose('收货地址', '海淀区', '确认')
  await sees('连接失败')
  await tap('下一步')
  await sees('请选择收货地址信息')
  await choose('收货地址', '海淀区', '确认')
  await sees('北京市北京市海淀区')
  await tap('下一步')

  await type('请输入客户电话', '13733334444')
  await tap('下一步')
  await sees('手机号未注册，请前往注册')
  await type('请输入联系人姓名', '惠医生')
  await tap('发送验证码')
  await top.getByRole('button', { name: /\d+ s后重新发送/ }).waitFor()
  await type('请输入短信验证码', '123456')
  await tap('下一步')
  await tap('确认提交')
  await page.getByRole('button', { name: '确定', exact: true }).tap()
  await sees('注：审核通过后，请务必将客户加入专销组')
  await page.goBack()
  await expect.poll(screens).toEqual(['Home'])

  const { id } = areaNamed('海淀区')
  const picture = expect.stringContaining('/')
  expect((await platform.requests('/usecase/person/customer-mult-part/reginroom')).map(({ body }) => body)).toMatchObject([{
    Info: { AreaId: id, ReceivingAreaId: id, phone: '13733334444', contact: '惠医生' },
    yljgxkzNo: { ImgList: [picture] },
    LegalPerson: { ImgList: [picture, picture] },
    NoLegalPerson: { ImgList: [picture] },
  }])
})

walk('a new store applies not to join a group, or is put into one later', async ({ phone, platform }) => {
  const { top } = phone
  const { open, sees, tap, type, screens } = handsOn(phone)
  // Hides the imported function of the same name within this walk.
  const customerId = '8200000000000000022'
  await phone.login()
  await open('SuccessDoorNotJoin', { DoorId: customerId })
  await tap('暂不加入专销组')
  await type('请填写暂不加入专销组的原因', '附近没有合适的组')
  await tap('确认')
  await sees('申请成功')
  await expect.poll(screens).toEqual(['Home'])

  await open('SelectControlGroup', { customerId })
  await tap('确认加入')
  await sees('请选择和要加入的组')
  await top.getByText('百姓缘大药房杭州城西...(3)').tap()
  // The search removes the chosen group from view, yet the choice holds: confirming still sends
  // its id.
  await top.getByRole('searchbox').fill('康宁诊所')
  await top.getByText('百姓缘大药房杭州城西').waitFor({ state: 'detached' })
  await tap('确认加入')
  await sees('加入成功')
  expect(await platform.requests('/usecase/commodity/variety-control/controlgroup'))
    .toMatchObject([{ body: { CustomerId: customerId, ControlGroupId: '8600000000000000003' } }])
})

walk('on the older road a late position leaves a typed address alone, and the added store waits in the list', async ({ phone, platform }) => {
  const { page, top } = phone
  const { open, sees, tap, type, choose, upload, screens } = handsOn(phone)
  let locate = () => {}
  // The executor runs at once, so locate is the real resolver before the route can be asked. The
  // position is then held back until the address has been typed.
  const typed = new Promise<void>(resolve => (locate = resolve))
  await page.route('**/outside/map/here', route => typed.then(() => route.continue()))
  await phone.login()
  await open('Registered')
  await tap('添加客户')
  await type('请输入客户电话', '13700000000')
  await tap('下一步')
  await type('请输入收货详细地址', '后门仓库')
  locate()
  await top.getByLabel('客户名称').fill('周氏诊所')
  await choose('客户类型', '诊所')
  // Twice, as the question must come again after it was cancelled, and the form must stay open
  // both times.
  for (let press = 0; press < 2; press++) {
    await page.goBack()
    await sees('取消添加客户？')
    await page.getByRole('button', { name: '取消', exact: true }).tap()
  }
  await tap('下一步')

  await upload(top.getByText('上传医疗机构执业许可证'))
  await top.getByLabel('证件号').first().fill('PDY002')
  await top.getByRole('button', { name: /有效期/ }).first().tap()
  await tap('确认')
  await tap('提交审核')
  await sees('等待处理')
  await page.goBack()
  await expect.poll(screens).toEqual(['Home', 'Registered'])
  await sees('周氏诊所')
  // The older calls take an area id of their own, derived from the area.
  const AreaId = olderAreaId(areaNamed('西湖区'))
  expect(await platform.requests(`${OLDER}/CreateCustomer`))
    .toMatchObject([{ body: { AreaId, ReceivingAreaId: AreaId, ReceivingAddressName: '后门仓库', CustomerType: '2' } }])
})

walk('a rejected store is corrected only once all of it is known', async ({ phone, platform }) => {
  const { open, sees, tap, button, screens } = handsOn(phone)
  await phone.login()
  // The store opens without its address, so no correction may be offered until the retry has read
  // it.
  await platform.fault({ path: `${OLDER}/GetCustomerReceivingAddress`, status: 500 })
  await open('Registered')
  await tap(/文一社区诊所/)
  await button(/点击重试/).waitFor()
  expect(await button('去修改').count()).toBe(0)
  await tap(/点击重试/)
  await tap('去修改')
  await tap('保存并提交审核')
  await expect.poll(screens).toEqual(['Home', 'Registered', 'RegisterCustomerInfo'])
  await sees('审核状态')
  expect(await phone.top.getByText('审核失败').count()).toBe(0)
  // Nothing was changed in the form, so these values are the stored ones and must come back
  // intact.
  expect(await platform.requests(`${OLDER}/UpdateintentionCustomer`))
    .toMatchObject([{ body: { ReceivingPhone: '13900000002', MedicalEstablishmentDate: '2031-06-30' } }])
})

walk('a correction whose answer was lost is not asked for again', async ({ phone }) => {
  const { open, sees, tap, button } = handsOn(phone)
  await phone.login()
  await open('Registered')
  await tap(/文一社区诊所/)
  await tap('去修改')
  await phone.loseAnswers(`${OLDER}/UpdateintentionCustomer`)
  await tap('保存并提交审核')
  await sees('连接失败')
  await phone.page.goBack()
  await phone.top.getByText('审核状态').waitFor()
  expect(await button('去修改').count()).toBe(0)
})

walk('a correction that succeeds late closes its form, whatever was changed since, as it can’t be sent again', async ({ phone }) => {
  const { open, sees, tap, screens } = handsOn(phone)
  await phone.login()
  await open('Registered')
  await tap(/文一社区诊所/)
  await tap('去修改')
  const held = new Promise<Route>(resolve => void phone.page.route(`**${OLDER}/UpdateintentionCustomer`, resolve))
  await tap('保存并提交审核')
  const request = await held
  // The page gives up by itself while the request is still held; continue then lets it succeed
  // late.
  await sees('连接失败')
  await phone.top.getByRole('textbox').first().fill('文一诊所')
  await request.continue()
  await sees('之后如有修改，尚未提交')
  await expect.poll(screens).toEqual(['Home', 'Registered', 'RegisterCustomerInfo'])
})
