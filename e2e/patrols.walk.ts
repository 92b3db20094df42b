/*
 * Walks the patrols from a plan through signing in, entering patients and signing out to the daily
 * report, and then the patients' cards with their binding and rechecks. The helpers build on one
 * another: enter logs in and picks a list, openNewPlan adds a plan, startPatrol signs in to it,
 * while findUnreported turns to a patrol that is there from the start. The walks delay, fail or
 * lose answers at chosen moments, and then compare the screen with the requests that the platform
 * received.
 */
import { expect } from 'vitest'
import { cardId } from '../platform/stores/screenings'
import { ownTaskNamed } from '../platform/stores/tasks'
import { inDays } from '../platform/times'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { pickTimes, sign, tab } from './fieldwork'
import { isDead, pickPhoto, toast } from './steps'
import { walk, type Phone } from './walk'

const PLANS = '/usecase/expandbusiness/taskplanning'
const PLAN_READS = '/query/expandbusiness/taskplanning'
const PATIENTS = '/usecase/expandbusiness/patientpolling'
const PATIENT_READS = '/query/expandbusiness/patientpolling'
const task = ownTaskNamed('王建国', '核心门店巡检')

async function enter(phone: Phone, way: '巡检计划' | '我的复诊患者') {
  await phone.login('13800000002')
  // A notice greets him.
  await phone.top.getByRole('dialog').waitFor()
  // Closes the notice. It must be on show first, or the step back would leave something else.
  await phone.page.goBack()
  await phone.top.getByRole('button', { name: '巡检管理' }).tap()
  await phone.top.getByRole('button', { name: way }).tap()
}

async function chooseCustomer({ top, button }: Phone, name: string) {
  await top.getByText('巡检客户', { exact: true }).tap()
  await top.getByText('选择客户', { exact: true }).waitFor()
  // The full-width bracket is shut out so that a customer whose name goes on with one does not
  // match as well: 康宁诊所 is found, 康宁诊所（ is not.
  await top.getByRole('checkbox', { name: new RegExp(`${name}(?!（)`) }).check()
  await button('确定').tap()
}

/** Plans one for today under his task, and opens it. */
async function openNewPlan(phone: Phone) {
  await enter(phone, '巡检计划')
  await phone.card('2 / 10次').getByRole('button', { name: '任务计划' }).tap()
  await chooseCustomer(phone, '康宁诊所')
  await pickTimes(phone, '巡检开始时间', '巡检结束时间')
  await phone.button('创建').tap()
  await tab(phone, '我的计划')
  await phone.card('康宁诊所').getByRole('heading').tap()
  await phone.top.getByText('创建时间').waitFor()
}

async function startPatrol(phone: Phone) {
  await openNewPlan(phone)
  await phone.button('去签到').tap()
  await sign(phone, '签到')
  // This button takes the place of the sign-in one, so the patrol is known to be running when the
  // helper returns.
  await phone.button('去签退').waitFor()
}

/** Yesterday's patrol, which awaits its report. */
async function findUnreported(phone: Phone) {
  await enter(phone, '巡检计划')
  await tab(phone, '我的计划')
  await tab(phone, '自定义')
  await phone.button('确定').tap()
  return phone.card('南湖街道卫生院')
}

async function enterPatient({ top, button }: Phone, name: string) {
  await button('创建巡检患者').tap()
  await top.getByLabel('患者姓名').fill(name)
  await top.getByRole('radio', { name: '男' }).tap()
  await top.getByLabel('患者年龄').fill('46')
  await top.getByLabel('联系电话').fill('13700001234')
}

async function enterTest({ top, button }: Phone, ph: string, result: string) {
  await top.getByLabel('HP数值').fill(ph)
  await top.getByRole('radio', { name: result }).tap()
  await button('胃胀、消化不良、餐后加重').tap()
}

async function addVoucher({ top, button }: Phone, name: string) {
  // The two vouchers have buttons of the same name, so the search is kept to one group.
  const place = top.getByRole('group', { name })
  await pickPhoto(button('添加照片', place))
  // The delete button shows that the picture has been taken in; a form sent earlier could lack it.
  await button('删除第1张图片', place).waitFor()
}

walk('a patrol from its plan to its daily report counts its patients, and counts for its task', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await startPatrol(phone)
  // One positive and one negative patient, so that the report has to tell them apart.
  for (const [name, result, advice] of [['赵一', '阳性', '幽门螺杆菌四联疗...'], ['钱二', '阴性', '暂无用药建议']] as const) {
    await enterPatient(phone, name)
    await button('口臭').tap()
    await button('下一步').tap()
    await enterTest(phone, '180', result)
    await button('下一步').tap()
    await top.getByText(advice).waitFor()
    await phone.tapTwice(button('完成巡检'))
    await phone.card(name).getByText(result, { exact: true }).waitFor()
  }
  const posted = await platform.requests(PATIENTS)
  // The match covers the length of the list too: two patients were finished with a double tap
  // each, and there are two posts, not four.
  expect(posted.map(({ body }) => body)).toMatchObject([{ patientName: '赵一', gender: '1', symptomIdList: ['107'], ph: '180' }, { inspectResult: '2' }])

  await button('去签退').tap()
  await sign(phone, '签退')
  await top.getByText('已完成', { exact: true }).waitFor()
  expect(await button('创建巡检患者').count()).toBe(0)
  await button('填写日报').tap()
  // The count comes from the server after the form is on show, so it is polled rather than read
  // once.
  await expect.poll(() => top.getByLabel('巡检患者总数').inputValue()).toBe('2')
  await button('提交报告').tap()
  await toast(phone, '请上传耗材使用照片')
  await pickPhoto(button('添加照片'))
  await button('查看第1张图片').waitFor()
  await button('提交报告').tap()
  await button('查看日报').tap()
  await button('查看第1张图片').waitFor()
  // Two patients, one of them positive, make the locked fields read 2, 1, 0 and 2.
  expect(await top.locator('input:disabled').evaluateAll(all => all.map(one => (one as HTMLInputElement).value))).toEqual(['2', '1', '0', '2'])

  await page.goBack()
  await button('查看日报').waitFor()
  await page.goBack()
  await tab(phone, '我的任务')
  // The plan was made from the card that read 2 / 10次; the finished patrol has raised it by one.
  await phone.card('3 / 10次').getByRole('heading').tap()
  await top.getByText('共拜访1家').waitFor()
  await platform.fault({ path: '/query/performance/task/medicalize-detail-daysigns', status: 500, times: 1 })
  await button('展开整月').tap()
  await top.getByRole('button', { name: '未拜访' }).first().tap()
  await button('点击重试').waitFor()
  // The visit shown before belongs to another day, and must not stay on under the day whose read
  // has failed.
  expect(await top.getByText('康宁诊所').count()).toBe(0)
})

walk('who leaves a new plan before its answer, and makes it again, is asked', async ({ phone }) => {
  await enter(phone, '巡检计划')
  await tab(phone, '我的计划')
  let sent = 0
  // Counts each request and leaves it without an answer, so the first plan is still undecided when
  // the second is made.
  await phone.page.route(`**${PLANS}`, () => void sent++)
  const make = async () => {
    await phone.button('+创建个人计划').tap()
    await chooseCustomer(phone, '康宁诊所')
    await pickTimes(phone, '巡检开始时间', '巡检结束时间')
    await phone.button('创建').tap()
  }
  await make()
  await phone.page.goBack()
  await make()
  await phone.answer('取消')
  // Cancelling at the question has kept the second plan from being sent.
  expect(sent).toBe(1)
})

walk('a task plan that is edited from its detail stays one; deleted there, its detail is gone', async ({ phone, platform }) => {
  const { top, button } = phone
  await openNewPlan(phone)
  await button('编辑巡检信息').tap()
  await chooseCustomer(phone, '南湖街道卫生院')
  // Another customer clears both times, so the plan cannot be sent until they are picked again.
  await top.getByText('请选择巡检开始时间').waitFor()
  await top.getByText('请选择巡检结束时间').waitFor()
  expect(await button('创建').isDisabled()).toBe(true)
  await pickTimes(phone, '巡检开始时间', '巡检结束时间')
  // Choosing the same customer once more keeps the times: the button works without a new pick.
  await chooseCustomer(phone, '南湖街道卫生院')
  await button('创建').tap()
  await top.getByRole('heading', { name: '南湖街道卫生院' }).waitFor()
  const underTask = { planType: '1', taskId: task.taskId, executiveTaskId: task.id }
  // One edit request, still carrying the plan type and both ids of the task. An edit that dropped
  // them would turn the plan into a personal one.
  expect(await platform.requests(`${PLANS}/edit-task-plan`)).toMatchObject([{ body: { ...underTask, taskType: '2' } }])
  expect((await platform.requests(`${PLAN_READS}/polling-customer-list`)).at(-1)!.query).toMatchObject(underTask)

  await button('编辑巡检信息').tap()
  await button('删除').tap()
  await top.getByText('暂无数据～').waitFor()
  await button('+创建个人计划').tap()
  await top.getByText('巡检客户', { exact: true }).tap()
  await top.getByRole('searchbox').fill('老街')
  await top.getByRole('searchbox').press('Enter')
  await top.getByText('共 1 家客户').waitFor()
  // Forced, because Playwright would otherwise wait for the entry to become ready for a tap. The
  // tap must choose nothing.
  await top.getByText('老街便民药店').tap({ force: true })
  expect(await button('确定').isDisabled()).toBe(true)
})

walk('a plan whose deletion lost its answer leaves no buttons in its detail', async ({ phone }) => {
  const { page, top, button } = phone
  await openNewPlan(phone)
  await tab(phone, '下单信息')
  await button('编辑巡检信息').tap()
  // The request reaches the server and is carried out, and then the app is told that the
  // connection failed.
  await page.route('**/del-task-plan', route => route.fetch().then(() => route.abort()))
  await button('删除').tap()
  await toast(phone, '计划不存在')
  await page.goBack()
  await top.getByText('计划不存在').waitFor()
  expect(await isDead(button('去签到'))).toBe(true)
})

walk('the wizard keeps what was entered through failed symptoms, failed advice and a lost answer', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await startPatrol(phone)
  // Each read fails once: the symptoms in the first step, the advice in the last.
  await platform.fault(...['symptom-list', 'medication-guide'].map(name => ({ path: `${PATIENT_READS}/${name}`, status: 500, times: 1 })))
  await enterPatient(phone, '赵一')
  await button('下一步').tap()
  await toast(phone, '请选择症状')
  await button('点击重试').tap()
  await button('胃痛').tap()
  await button('下一步').tap()
  await enterTest(phone, '-', '阳性')
  await button('下一步').tap()
  // A lone dash gets as far as the field but does not count as a value.
  await top.getByText('请输入HP值').waitFor()
  await top.getByLabel('HP数值').fill('120')
  await button('上一步').tap()
  expect(await top.getByLabel('患者姓名').inputValue()).toBe('赵一')
  await button('下一步').tap()
  // The first and second steps both have a button 下一步. Waiting for 上一步 makes sure the next tap
  // falls on the second.
  await button('上一步').waitFor()
  await button('下一步').tap()
  await button('点击重试').waitFor()
  // Failed advice must not look like a result without advice, which has a text of its own.
  expect(await top.getByText('暂无用药建议').count()).toBe(0)
  await button('点击重试').tap()
  await tab(phone, '抑酸护胃方案')
  await top.getByText('铝碳酸镁咀嚼片').waitFor()

  // Without the stylesheets the picture cannot be made, which gives a failed save that can be
  // tried again.
  await page.route('**/*.css', route => route.abort())
  await button('下载到本地相册').tap()
  await toast(phone, '保存失败，请重试')
  await page.unroute('**/*.css')
  // Begins to listen before the tap, since a download that starts at once could be missed.
  const downloading = page.waitForEvent('download')
  await button('下载到本地相册').tap()
  expect((await downloading).suggestedFilename()).toBe('inspectionReport.png')

  // The first post is to arrive while its answer gets lost. The second tap therefore asks before
  // sending, and after the cancel the platform still knows of a single post.
  await phone.loseAnswers(PATIENTS, { times: 1 })
  await button('完成巡检').tap()
  await toast(phone, '可能已经提交')
  await button('完成巡检').tap()
  await phone.answer('取消')
  expect(await platform.requests(PATIENTS)).toMatchObject([{ body: { ph: '120', symptomIdList: ['101'] } }])
  await page.goBack()
  // The patient is in the list although the app never saw the answer.
  await phone.card('赵一').waitFor()
})

walk('a card is bound with a number and both vouchers, and the log never holds the number', async ({ phone, platform }) => {
  const { top, button } = phone
  const NUMBER = '12345678901234567X'
  await (await findUnreported(phone)).getByRole('heading').tap()
  await phone.card('梁海峰').getByRole('heading').tap()
  await top.getByText('患者巡检详情').waitFor()
  await button('绑定复检卡').tap()
  // Sixteen of the eighteen characters, so the number must be refused before the vouchers matter.
  await top.getByPlaceholder('请输入身份证号码').fill(NUMBER.slice(0, 16))
  await button('确定').tap()
  await top.getByText('请填写正确的身份证号').waitFor()
  await top.getByPlaceholder('请输入身份证号码').fill(NUMBER)
  await addVoucher(phone, '支付凭证')
  await button('确定').tap()
  await toast(phone, '请上传拿药凭证')
  await addVoucher(phone, '拿药凭证')
  await button('确定').tap()
  await button('拿药凭证（查看）').waitFor()
  expect(await button('绑定复检卡').count()).toBe(0)
  expect(await platform.requests(`${PATIENTS}/bind-card`)).toMatchObject([{ body: { reCheckCardId: cardId(13), card: NUMBER } }])

  const log = async () => JSON.stringify(await platform.requests('/api/log-record/add-burial-log'))
  // The log is sent some time after the tap. Once the card's id is in it the binding has been
  // logged, and only then does the missing number prove anything.
  await expect.poll(log, { timeout: 15_000 }).toContain(cardId(13))
  expect(await log()).not.toContain(NUMBER)
})

walk('what was just bound or tested is not shown as still to do, when the reads after it fail', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const fail = (...names: string[]) => platform.fault(...names.map(name => ({ path: `${PATIENT_READS}/${name}`, status: 500, times: 1 })))
  await (await findUnreported(phone)).getByRole('heading').tap()
  await phone.card('梁海峰').getByRole('heading').tap()
  await button('下载到本地相册').waitFor()
  await button('绑定复检卡').tap()
  await top.getByPlaceholder('请输入身份证号码').fill('330106196405121013')
  for (const name of ['拿药凭证', '支付凭证']) await addVoucher(phone, name)
  // The list is asked for after the binding, and again when it is uncovered.
  await fail('detail', 'patient-list', 'patient-list')
  await button('确定').tap()
  await button('点击重试').waitFor()
  expect(await button('绑定复检卡').count()).toBe(0)
  await page.goBack()
  await button('填写日报').waitFor()
  // The list could not be read anew and still shows the old card, so its button may stay but must
  // not work.
  expect(await isDead(button('绑定复检卡').first())).toBe(true)
  await button(/重试/).tap()
  await phone.card('梁海峰').getByText('已绑定复检卡').waitFor()

  await page.evaluate(() => window._go('MyPatientList'))
  await top.getByText('我的复检患者').waitFor()
  await phone.card('梁海峰').getByRole('heading').tap()
  await button('新增巡检').tap()
  await enterTest(phone, '31', '阴性')
  await button('下一步').tap()
  // Set this late because the same read had to succeed when the card was opened.
  await fail('recheck-card-info')
  await button('完成巡检').tap()
  await button('点击重试').waitFor()
  // Until the history has been read, the card does not know of the test just sent, and a further
  // one must wait.
  expect(await isDead(button('新增巡检'))).toBe(true)
  await button('点击重试').tap()
  await phone.card('阴性').waitFor()
})

walk("the day's counts that come late leave what was typed", async ({ phone, platform }) => {
  const { page, top, button } = phone
  let release = () => {}
  // Holds back the day's counts until release is called. The executor runs at once, so release is
  // already the real one when the walk gets to it.
  const released = new Promise<void>(resolve => (release = resolve))
  await page.route('**/statistical*', async route => (await released, route.continue()))
  await button('填写日报', await findUnreported(phone)).tap()
  await top.getByLabel('耗材使用数量').fill('9')
  release()
  await expect.poll(() => top.getByLabel('巡检患者总数').inputValue()).toBe('4')
  await pickPhoto(button('添加照片'))
  await button('查看第1张图片').waitFor()
  await button('提交报告').tap()
  await toast(phone, '日报填写成功')
  // The late 4 has filled its own field, and the typed 9 has gone out unchanged.
  expect(await platform.requests(`${PLANS}/daily`)).toMatchObject([{ body: { patientCount: '4', bindReCheckCardCount: '0', consumableCount: '9' } }])
})

walk("a recheck joins its card's history, and the list's count follows without a reload", async ({ phone, platform }) => {
  const { page, top, button } = phone
  // Listens before entering, because the list is asked for as soon as it opens.
  const asking = page.waitForRequest(/recheck-patient-list/)
  await enter(phone, '我的复诊患者')
  expect(new URL((await asking).url()).search).toContain('Pagesize=10')
  await top.getByRole('searchbox').fill('林秀英')
  await top.getByRole('searchbox').press('Enter')
  await toast(phone, '刷新成功')
  await phone.card('复检次数：1').getByRole('heading').tap()
  const lists = (await platform.requests(`${PATIENT_READS}/recheck-patient-list`)).length
  await button('新增巡检').tap()
  await enterTest(phone, '31', '阴性')
  // The card already knows its patient, so a recheck starts at the test.
  expect(await top.getByText('填写基本信息').count()).toBe(0)
  await button('下一步').tap()
  await top.getByRole('button', { name: '查看报告' }).tap()
  await top.getByRole('dialog').getByText(inDays(0)).waitFor()
  // This step back closes the report's dialog; the wizard stays open for the button below.
  await page.goBack()
  await button('完成巡检').tap()
  await phone.card('阴性').getByText('查看详情').waitFor()
  expect((await platform.requests(`${PATIENTS}/recheck-patient-info`)).map(({ body }) => body)).toEqual([
    { reCheckCardId: cardId(2), checkoutEquipment: '1', ph: '31', inspectResult: '2', diagnosticResult: '胃胀、消化不良、餐后加重' },
  ])
  await page.goBack()
  await phone.card('复检次数：2').waitFor()
  // The count went from 1 to 2 with no further request for the list, so the app has changed the
  // card in place.
  expect(await platform.requests(`${PATIENT_READS}/recheck-patient-list`)).toHaveLength(lists)

  // The card is left before it has loaded anew.
  await phone.card('复检次数：2').getByRole('heading').tap()
  await button('新增巡检').tap()
  await enterTest(phone, '12', '阴性')
  await button('下一步').tap()
  // Keeps the card's new read on its way for a second and a half, so the walk can leave first. The
  // list must still go from 2 to 3.
  await platform.fault({ path: `${PATIENT_READS}/recheck-card-info`, delay: 1_500 })
  await button('完成巡检').tap()
  await top.getByText('检测历史记录').waitFor()
  await page.goBack()
  await phone.card('复检次数：3').waitFor()
})

walk('on a phone the report waits for its detail; an album that refuses says so, and WeChat gets the picture', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await enter(phone, '我的复诊患者')
  await platform.fault({ path: `${PATIENT_READS}/detail`, status: 500, times: 1 })
  await phone.card('罗玉梅').getByRole('heading').tap()
  await top.getByText('查看详情').tap()
  await button('点击重试').waitFor()
  expect(await button('下载到本地相册').count()).toBe(0)
  await button('点击重试').tap()

  // Put into the running page without a reload, so the app has to look for the shell when the
  // button is tapped. The image module reports success; the failure shown next therefore comes
  // from the step after it, the album.
  await page.evaluate(`window.phoneShell = (${recordingShell})()
    phoneShell.modules.imageSaver = { saveImage: (_, answer) => answer({ status: true }) }
    phoneShell.modules.wxPlus = { shareImage: (_, answer) => answer({}) }`)
  await button('下载到本地相册').tap()
  await toast(phone, '保存失败，请重试')
  expect(await page.getByRole('progressbar').count()).toBe(0)
  await button('分享图片到微信').tap()
  const path = 'fs://img/inspectionReport.png'
  // Base64 of a PNG begins with iVBOR, so a real picture was handed over. The file's path is the
  // folder and the name joined, and both the album and WeChat must get that same path. Other calls
  // may stand between these, and their order is not checked.
  await expect.poll(() => page.evaluate(() => (window.phoneShell as RecordingShell).asked), { timeout: 15_000 }).toEqual(expect.arrayContaining([
    ['imageSaver.saveImage', { base64: expect.stringMatching(/^iVBOR/), folder: 'fs://img/', name: 'inspectionReport.png' }],
    ['saveToAlbum', path, 'demo'],
    ['wxPlus.shareImage', { scene: 'session', thumb: path, contentUrl: path }],
  ]))
})
