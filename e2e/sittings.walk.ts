/*
 * Follows sittings at customers' stores and the therapy plans they count towards, from planning
 * through signing and reporting to the superior's verdict. `enter` switches the one phone between
 * accounts, and `otherPhone` is used where both people have to be present at once. Many walks slow
 * down, fail or swallow an answer on purpose, to see that the app neither offers a finished step
 * again nor shows stale data. Dates are computed from today, so the walks must hold on any day of
 * the month.
 */
import dayjs from 'dayjs'
import { expect } from 'vitest'
import { customerNamed } from '../platform/stores/customers'
import { planId } from '../platform/stores/plans'
import { therapyPlanId } from '../platform/stores/therapies'
import { inDays } from '../platform/times'
import { openList, openRequest } from './approving'
import { pickTimes, sign, tab } from './fieldwork'
import { isDead, otherPhone, pickPhoto, toast } from './steps'
import { walk, type Phone } from './walk'

const [SUPERIOR, MANAGER, ASSISTANT] = ['13800000003', '13800000005', '13800000006']
const PLANS = '/usecase/expandbusiness/taskplanning'
const THERAPY = '/query/expandbusiness/therapy-penetration'
const REPORT = '/usecase/expandbusiness/therapy-penetration/digestion-filling'
const SAVE_THERAPY = '/usecase/person/therapy-penetration/set'
const VERDICT = '/usecase/expandbusiness/therapy-penetration/store-verification/set-pass-status'
const NEW_STORE = '城东社区卫生服务站'

/** Logs in, in place of whoever was. At his first login the superior is greeted by a notice, which the back button closes. */
async function enter(phone: Phone, account: string, entry: string, isGreeted = account === SUPERIOR) {
  // Clearing the storage before the page is loaded makes the app start without the former login.
  await phone.page.evaluate(() => localStorage.clear())
  await phone.page.goto('/')
  await phone.login(account)
  if (isGreeted) {
    await phone.top.getByRole('dialog').waitFor()
    await phone.page.goBack()
  }
  await phone.top.getByRole('button', { name: entry }).first().tap()
}

/**
 * Fills in the customer and the times of a plan form that is already open. The caller submits it,
 * since the button is 确定 in some places and 创建计划 in others.
 */
async function planToday(phone: Phone, customer: string) {
  await phone.top.getByText('坐诊客户', { exact: true }).tap()
  await phone.card(customer).tap()
  await pickTimes(phone, '坐诊开始时间', '坐诊结束时间')
}

/** In place of the platform's rows. Tells which pages were asked for. */
async function answerInPages({ page }: Phone, path: string, rows: object[]) {
  // The returned array goes on filling as requests come in, so callers compare it at the end. The
  // route has to be set before the screen that reads the rows is opened.
  const asked: number[] = []
  await page.route(`**/${path}*`, route => {
    const pageIndex = Number(new URL(route.request().url()).searchParams.get('pageIndex'))
    asked.push(pageIndex)
    // Pages count from 1 and hold ten rows: of 23, page 3 gets the rows from index 20 to 22.
    // `count` stays 23 on each page, which tells the app when to stop.
    return route.fulfill({ json: { success: true, code: 0, count: rows.length, data: rows.slice((pageIndex - 1) * 10, pageIndex * 10) } })
  })
  return asked
}

async function showAllPlans(phone: Phone) {
  await tab(phone, '我的计划')
  await tab(phone, '自定义')
  await phone.button('查询').tap()
}

walk("a sitting from a customer's detail is ready at once and made once; a second one on that day is refused", async ({ phone, platform }) => {
  const { page, top, button } = phone
  await enter(phone, MANAGER, '我的客户')
  await top.getByText('康宁诊所', { exact: true }).tap()
  await button('创建坐诊').tap()
  // The form is submitted as it opens, with customer and times filled in. The double tap must
  // still make one plan.
  await phone.tapTwice(button('确定'))
  await button('创建坐诊').waitFor()
  // `toEqual` also fails on a surplus field. The end is the last minute of today, while the start
  // is checked for its form alone.
  expect((await platform.requests(PLANS)).map(({ body }) => body)).toEqual([{
    customerId: customerNamed('康宁诊所').id, customerName: '康宁诊所', id: '', taskId: '0', planType: '2', taskType: '1',
    startTime: expect.stringMatching(/^\d{4}\/\d\d\/\d\d \d\d:\d\d$/), endTime: dayjs().format('YYYY/MM/DD 23:59'),
  }])

  await page.reload()
  await button('消化坐诊').tap()
  await tab(phone, '我的计划')
  await phone.card('康宁诊所').getByText('个人计划').waitFor()
  await button('创建计划').tap()
  await planToday(phone, NEW_STORE)
  await button('确定').tap()
  await toast(phone, '当天已有坐诊计划')
  // After the refusal the form must still hold the chosen store and be ready for another try.
  await top.getByText(NEW_STORE).waitFor()
  expect(await button('确定').isEnabled()).toBe(true)
})

walk('a plan that is made under "自定义" shows at once, before any day was asked for', async ({ phone }) => {
  await enter(phone, MANAGER, '消化坐诊')
  await tab(phone, '我的计划')
  await tab(phone, '自定义')
  // No dates have been entered and 查询 has not been tapped, so the new plan must make the list load
  // by itself.
  await phone.button('创建计划').tap()
  await planToday(phone, NEW_STORE)
  await phone.button('确定').tap()
  await toast(phone, '创建成功')
  await phone.button('去签到', phone.card(NEW_STORE)).first().waitFor()
})

walk.for([0, 1_000])('the first sitting at a store sets its position; signed from the detail, neither that nor the row offers the sign-in again, with reads %i ms late', async (lag, { phone, platform }) => {
  // The lag is set before the login, so that it covers the reads of the whole walk. The second
  // run, at 1,000 ms, leaves stale rows and buttons on the screen long enough to be noticed.
  await platform.lag(lag)
  const { page, top, button } = phone
  await enter(phone, MANAGER, '消化坐诊')
  await tab(phone, '我的计划')
  await button('创建计划').tap()
  await planToday(phone, NEW_STORE)
  await button('确定').tap()
  await phone.card(NEW_STORE).getByRole('heading').tap()
  await top.getByText('坐诊时间').waitFor()
  await button('去签到').tap()
  await page.getByText('由于您第一次在此门店坐诊，请先设置签到位置').waitFor()
  await phone.answer('确认')
  await button('定位准确，确认定位').tap()
  await phone.answer('确认')
  await top.getByText('文三路18号').waitFor()
  // Late, or their toast would take the place of the sign's before it is seen.
  const failure = { status: 500, delay: 2_000 }
  // Reads go to the query side, so failing them leaves the sign itself, sent below `PLANS`,
  // untouched.
  const read = '/query/expandbusiness/taskplanning'
  // The list is asked for after the sign, and again when it is uncovered.
  await platform.fault({ path: `${read}/temporaryjob-detail`, ...failure }, { path: `${read}/list`, ...failure, times: 2 })
  await sign(phone, '签到')
  await button('点击重试').tap()
  await top.getByText('未签退').waitFor()
  // One request although the detail's read failed after the sign: the retry loads the detail again
  // and does not sign again.
  expect(await platform.requests(`${PLANS}/signin`)).toMatchObject([{ body: { medicalizeId: planId(1_001), signType: '1' } }])

  await page.goBack()
  // Both failures of the list are used up by now, so this read is answered and the row can change
  // to 去签退.
  await button('点击重试').tap()
  await button('去签退', phone.card(NEW_STORE)).waitFor()
  expect(await button('去签到').count()).toBe(0)
})

walk('a sitting that is signed and reported counts for its task and for the therapy plan', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await enter(phone, MANAGER, '消化坐诊')
  // Starting from the task's card ties the plan to the task. Its count of 2 has to become 3 once
  // the sitting is signed and reported.
  await phone.card('2 / 8次').getByRole('button', { name: '任务计划' }).tap()
  await planToday(phone, '康宁诊所')
  await button('创建计划').tap()
  await tab(phone, '我的计划')
  await button('去签到').tap()
  await sign(phone, '签到')
  await button('去签退').tap()
  // Hits the report form that opens after the sign-out. It is retried there after goods and a
  // quantity have been entered, and the later steps need those to be kept.
  await platform.fault({ path: `${THERAPY}/therapy-config-infos`, status: 500, times: 1 })
  await sign(phone, '签退')
  await phone.answer('去填报')

  await button('选择商品').tap()
  await top.getByRole('checkbox').first().check()
  await button('确认选择').tap()
  await top.getByPlaceholder('请填写').fill('0')
  await button('点击重试').tap()
  await top.getByText('幽门螺杆菌四联疗法').tap()
  await pickPhoto(button('添加照片'))
  await button('提交').tap()
  await toast(phone, '实际消化量需大于0')
  // The zero is caught on the screen, so no report has been sent so far.
  expect(await platform.requests(REPORT)).toEqual([])
  // `first()` is needed now, as choosing a therapy may add a second field with the same
  // placeholder.
  await top.getByPlaceholder('请填写').first().fill('3')
  await button('提交').tap()
  await toast(phone, '消化填报成功')
  expect(await platform.requests(REPORT)).toMatchObject([{
    body: { planCommodities: [{ commodityName: expect.stringMatching(/./), count: '3' }], planTherapies: [{ count: '1' }], planImages: [expect.any(String)] },
  }])

  await phone.card('康宁诊所').getByText('任务计划').waitFor()
  // Nothing is left to do for this sitting, so its card must have no buttons.
  await expect.poll(() => phone.card('康宁诊所').locator('button').count()).toBe(0)
  await tab(phone, '我的任务')
  await phone.card('3 / 8次').waitFor()
  await page.goBack()
  await button('疗法打透').tap()
  await tab(phone, '进行中')
  await phone.card(/4\/10 天.*13\/60 张/).waitFor()
})

walk('a task plan that is deleted by way of its detail is gone with its detail', async ({ phone, platform }) => {
  await enter(phone, MANAGER, '消化坐诊')
  await showAllPlans(phone)
  await phone.card('去签到').getByRole('heading').tap()
  await phone.button('编辑坐诊信息').tap()
  await phone.top.getByText('本月消化坐诊').waitFor()
  await phone.tapTwice(phone.button('删除'))
  await toast(phone, '删除成功')
  // 查询 belongs to the list, so seeing it means that both the edit form and the detail beneath it
  // have closed.
  await phone.button('查询').waitFor()
  await phone.card('去签到').waitFor({ state: 'detached' })
  expect(await platform.requests(`${PLANS}/del-task-plan`)).toMatchObject([{ body: { id: planId(5) } }])
  // The detail was read once, on opening. A second read would ask for a plan that no longer
  // exists.
  expect(await platform.requests('/query/expandbusiness/taskplanning/temporaryjob-detail')).toHaveLength(1)
})

walk('a deletion without an answer leaves nothing to edit', async ({ phone }) => {
  await enter(phone, MANAGER, '消化坐诊')
  await showAllPlans(phone)
  await phone.button('编辑').tap()
  await phone.top.getByText('本月消化坐诊').waitFor()
  // The app gets no answer to the deletion and has to find out for itself that the plan is gone.
  await phone.loseAnswers(`${PLANS}/del-task-plan`)
  await phone.button('删除').tap()
  await phone.top.getByText('计划不存在').waitFor()
  expect(await isDead(phone.button('创建计划'))).toBe(true)
})

walk("a sitting's 23 orders come as he scrolls", async ({ phone }) => {
  const orders = Array.from({ length: 23 }, (_, place) => ({ orderId: `${place}`, customerName: '康宁诊所', orderNo: `DD${place + 1}`, paidAmount: 10 }))
  const pages = await answerInPages(phone, 'taskplanning/order-list', orders)
  await enter(phone, MANAGER, '消化坐诊')
  await showAllPlans(phone)
  await phone.card('消化填报').getByRole('heading').tap()
  await tab(phone, '下单信息')
  // DD1 is also the beginning of DD10, which is on the first page too, hence `first()`.
  await phone.card('DD1').first().waitFor()
  await expect.poll(async () => {
    // Each round scrolls to the last card present, which makes the app load the next page, until
    // all 23 are there.
    await phone.card('DD').last().scrollIntoViewIfNeeded()
    return phone.card('DD').count()
  }, { timeout: 10_000 }).toBe(23)
  // Each page was asked for once and in order, however often the scrolling was repeated.
  expect(pages).toEqual([1, 2, 3])
})

walk('under 23 records the verdict is shown when it lacks something; without an answer it is neither failed nor offered again', async ({ phone }) => {
  const { top, button } = phone
  const records = Array.from({ length: 23 }, (_, place) => ({ planDate: `第${place + 1}天`, count: 1 }))
  const isInSight = async (words: string) => {
    const { y } = (await top.getByText(words).first().boundingBox())!
    // In sight means below the top of the tabs and above the submit button, as an element's box
    // alone does not tell whether it is covered or scrolled away.
    return y > (await top.getByRole('tablist').boundingBox())!.y && y < (await button('提交核查结果').boundingBox())!.y
  }
  await answerInPages(phone, 'details-prescription-infos', records)
  await enter(phone, SUPERIOR, '到店核查')
  await button('到店核查', phone.card('儿童咳喘贴敷疗法')).tap()
  // Ten records are there at first. Each tap adds a page, to 20 and then to 23, after which the
  // button must be gone.
  for (const last of [20, 23]) {
    await button('点击查看更多').tap()
    await top.getByText(`第${last}天`).waitFor()
  }
  expect(await button('点击查看更多').count()).toBe(0)
  await button('提交核查结果').tap()
  // Submitting without the number of prescriptions has to bring its field into view. This is
  // polled because scrolling takes time.
  await expect.poll(() => isInSight('实际处方数：')).toBe(true)

  await top.getByPlaceholder('请填写').fill('6')
  await phone.loseAnswers(VERDICT)
  // The handler never answers, so this read stays open and the app cannot learn from it whether
  // the verdict arrived.
  await phone.page.route('**/verification-infos*', () => {})
  await button('提交核查结果').tap()
  await toast(phone, '可能已经提交')
  await button('返回').tap()
  await top.getByRole('tab', { name: '待核查' }).waitFor()
  expect(await isDead(phone.card('儿童咳喘贴敷疗法'))).toBe(true)
})

walk('a result that has gone is not offered again while its plan is slow to come', async ({ phone }) => {
  await enter(phone, MANAGER, '疗法打透')
  await tab(phone, '已结束')
  await phone.top.getByText('脾胃调理疗法').tap()
  await phone.top.getByText('疗法打透任务').waitFor()
  // Set after the detail has loaded, so that it holds up the reads that follow the submission. The
  // button must be dead without waiting for them.
  await phone.page.route(/therapy-penetration\/(details|infos)\?/, () => {})
  await phone.button('提交打透结果').tap()
  await toast(phone, '提交成功')
  expect(await isDead(phone.button('提交打透结果').first())).toBe(true)
  await phone.button('返回').tap()
  await phone.button('创建').waitFor()
  expect(await isDead(phone.button('提交打透结果').first())).toBe(true)
})

walk('without a task the screen opens on the plans, once', async ({ phone }) => {
  await enter(phone, ASSISTANT, '消化坐诊')
  await phone.button('创建计划').waitFor()
  await tab(phone, '我的任务')
  // The tab has to stay open once chosen. Being sent to the plans a second time would hide this
  // text.
  await phone.top.getByText('您还没有消化坐诊任务').waitFor()
  await phone.top.getByText('去任务中心看看').waitFor()
})

walk("of two days of a task the second counts, whichever answers last; a day that fails says so", async ({ phone, platform }) => {
  const { page, top, button } = phone
  const DAY = '/query/performance/task/medicalize-detail-daysigns'
  async function tapDay(days: number) {
    const day = top.getByRole('button', { name: inDays(days) })
    // The calendar may show another month than the day's. On the 2nd, the day before yesterday
    // needs 上个月, and yesterday, the 1st, then needs 下个月. Comparing the dates as text works because
    // they are written year first.
    if (!(await day.count())) await button(inDays(days) < dayjs().format('YYYY-MM-01') ? '上个月' : '下个月').tap()
    await day.tap()
  }
  await enter(phone, MANAGER, '消化坐诊')
  await top.getByText('本月消化坐诊').tap()
  await top.getByText('未签到').waitFor()
  await button('展开整月').tap()

  await platform.fault({ path: DAY, delay: 1_500, times: 1 })
  // The wait is set up before the tap, or a quick answer could be missed. It is awaited after the
  // second tap, because a check made before the late answer arrived would prove nothing.
  const late = page.waitForResponse(response => response.url().includes(`date=${inDays(-2)}`))
  await tapDay(-2)
  await tapDay(-1)
  await late
  await top.getByText(`${inDays(-1)}消化情况:`).waitFor()
  const goods = top.getByRole('table').first().locator('tbody tr')
  // The goods come ten at a time: 10, 20 and then 25.
  for (const rows of [10, 20]) {
    await expect.poll(() => goods.count()).toBe(rows)
    await button('点击查看更多').tap()
  }
  await expect.poll(() => goods.count()).toBe(25)

  await platform.fault({ path: DAY, status: 500, times: 1 })
  await tapDay(-2)
  await button('点击重试').waitFor()
  // Neither the former day's goods nor 未签到 may stand in for a day that could not be read.
  expect(await top.getByText(/消化情况:|未签到/).count()).toBe(0)
  await button('点击重试').tap()
  // This day has 2 rows where the one before had 25, so the count tells whose goods are shown.
  await expect.poll(() => goods.count()).toBe(2)
})

walk('a therapy plan waits for the superior, comes back with his reason, and waits again', async ({ phone, platform }) => {
  const { top, button } = phone
  await enter(phone, MANAGER, '疗法打透')
  await button('创建').tap()
  await button('提交申请').tap()
  await top.getByText('请选择计划开始时间').waitFor()
  await top.getByPlaceholder('请选择客户').tap()
  await top.getByRole('checkbox', { name: /康宁诊所/ }).check()
  await button('确定').tap()
  await pickTimes(phone, '计划开始时间', '计划结束时间')
  await top.getByPlaceholder('请输入拜访天数').fill('7')
  await top.getByPlaceholder('请输入处方总数').fill('33')

  // After a 502 it is unknown whether the plan was saved. The app says so and asks for
  // confirmation before it sends the plan again.
  await platform.fault({ path: SAVE_THERAPY, status: 502, times: 1 })
  await button('提交申请').tap()
  await toast(phone, '可能已经提交')
  await button('提交申请').tap()
  await phone.answer('确认')
  await phone.card('33 张').getByText('待审核').waitFor()

  await phone.card('33 张').getByRole('heading').tap()
  await top.getByText('疗法打透任务').waitFor()
  // The superior works on a phone of his own, so the manager's detail stays open and has to catch
  // up on the return.
  const superior = await otherPhone(phone)
  await openList(superior, '疗法打透审批', SUPERIOR)
  await openRequest(superior, '康宁诊所')
  await superior.button('驳回').tap()
  await superior.top.getByRole('textbox').fill('目标太低')
  await superior.button(/^确[定认]/).tap()
  // The tap returns before the rejection has reached the platform. Going back earlier could show
  // the plan as still waiting.
  await expect.poll(() => platform.requests('/usecase/person/therapy-penetration/submit-audit')).toHaveLength(1)

  await button('返回').tap()
  await button('编辑提交', phone.card('“目标太低”')).tap()
  await button('提交申请').tap()
  await toast(phone, '创建成功')
  await phone.card('33 张').getByText('待审核').waitFor()
  // The corrected plan carries the id it already had, so it is changed and not made a second time.
  // `at(-1)` passes over the earlier submissions.
  expect((await platform.requests(SAVE_THERAPY)).at(-1)!.body).toMatchObject({ id: therapyPlanId(1_001), taskDays: '7', startDate: inDays(0) })
})

walk('a result is failed at the store, sent again and passed', async ({ phone, platform }) => {
  const { top, button } = phone
  const plan = phone.card('脾胃调理疗法')
  async function handIn(text: string) {
    await button(text, plan).tap()
    await plan.getByText('待核查').waitFor()
    // The superior's notice appears at his first login only. On the second round `enter` must not
    // wait for it, or the walk would hang.
    await enter(phone, SUPERIOR, '到店核查', text !== '重新提交')
    await button('到店核查', plan).tap()
  }
  await enter(phone, MANAGER, '疗法打透')
  await tab(phone, '已结束')
  await handIn('提交打透结果')
  await top.getByRole('radio', { name: '不通过' }).check()
  await button('提交核查结果').tap()
  await toast(phone, '请填写不通过原因')
  await top.getByPlaceholder('请输入不通过原因').fill('没有找到处方')
  await button('提交核查结果').tap()
  await top.getByRole('tab', { name: '已核查' }).waitFor()
  // With a verdict given, the plan has to leave the list of those still to be checked.
  await plan.waitFor({ state: 'detached' })

  await enter(phone, MANAGER, '疗法打透')
  await tab(phone, '已结束')
  await plan.getByRole('img', { name: '核查不通过' }).waitFor()
  await plan.getByText('“没有找到处方”').waitFor()
  await handIn('重新提交')
  await top.getByPlaceholder('请填写').fill('6')
  await phone.tapTwice(button('提交核查结果'))
  await tab(phone, '已核查')
  await plan.getByRole('img', { name: '核查通过' }).tap()
  await tab(phone, '坐诊处方统计')
  // Both checks stay on record, the later one without a picture and the earlier one with its
  // reason.
  await phone.card('第 2 次核查').getByText('暂无图片').waitFor()
  await phone.card('第 1 次核查').getByText('没有找到处方').waitFor()
  // Each round sends two requests, the first without `isPass` and the second with the verdict. The
  // attempt without a reason and the second tap of the pair add none, or there would be more than
  // four.
  expect((await platform.requests(VERDICT)).map(({ body }) => (body as { isPass?: string }).isPass)).toEqual([undefined, 'false', undefined, 'true'])
})
