/*
 * Gives a salesman a paged inbox of prepared messages and serves the lucky draw page that one of
 * them opens. `drafts` holds the texts by the salesman's place, `messages` turns them into full
 * records with ids and times, and the list route picks out the caller's. Times are counted back
 * from the moment the records are built, so the inbox looks recent whenever that happens.
 */
import dayjs from 'dayjs'
import { letterId } from '../stores/letters'
import { salesmen } from '../stores/salesmen'
import { records } from '../records'
import { need, page, paged, type Routes } from '../service'
import { TIME } from '../times'

interface Message {
  id: string
  /** Whose it is. */
  salesmanId: string
  /**
   * One of `SERVICE`, `SYSTEM` and `POLICY`.
   */
  messagesType: number
  /**
   * A value of `on`; it is independent of `linkType`, so messages raised by the same thing may
   * open different screens.
   */
  messagesTriggerType: number
  title: string
  content: string
  CreateTime: string
  linkType: number
  /**
   * Derived from `jumpParameter` when the record is built: true exactly when that isn't null.
   */
  isJump: boolean
  /**
   * What the opened screen needs: a record's id or, for the lucky draw, an address. Null goes with
   * messages that open nothing.
   */
  jumpParameter: string | null
}

const SERVICE = 1
const SYSTEM = 2
const POLICY = 3

/** What raised the message. */
const on = { order: 1, notice: 2, shipping: 3, payment: 4, customer: 14, request: 15, decision: 16, documents: 17, task: 18, activity: 19, afterSale: 23 }

/** What a tap on the message opens; the app knows the screens. */
const link = {
  order: 1, customer: 16, task: 17, opening: 18, closing: 19, authorisation: 20, transfer: 21, registration: 22, filing: 25, letter: 26,
  chainBinding: 29, assistantBinding: 31, businessBinding: 35, luckyDraw: 30, none: 1000,
}

/**
 * Serves two ends: the draft carries it as its parameter, and the list route compares against it
 * to know which message needs a full address. The path before the question mark must stay equal to
 * that of the page's route below.
 */
const LUCKY_DRAW = '/outside/luckydraw?activity=2024'

/**
 * The fields are told apart by position alone, and `messages` unpacks them in this order. Three
 * neighbours are plain numbers, so swapping type, trigger and link type would still compile.
 * `about` ends up as `jumpParameter`.
 */
type Draft = [hoursAgo: number, type: number, trigger: number, linkType: number, about: string | null, title: string, content: string]

/** By the salesman's place among the demo accounts. */
const drafts: Record<number, Draft[]> = {
  0: [
    [0.2, SERVICE, on.order, link.order, '8100000000000000001', '客户下单提醒', '康宁诊所提交了新订单，共 6 种商品，合计 ￥1,444.50，请提醒客户在 2 天内付款。'],
    [1.5, SERVICE, on.task, link.task, '8300000000000000001', '任务奖励到账', '“本月订单冲刺”又有订单计入，奖励已更新，点击查看完成情况。'],
    [3, SERVICE, on.documents, link.customer, '8200000000000000002', '客户资质即将到期', '仁济大药房（人民路店）的《药品经营许可证》将于 15 天后到期。到期后将无法下单，请尽快联系客户准备新证，并在“首营资料”中上传清晰的彩色扫描件；如已换证，请同时更新营业执照与药品经营质量管理规范认证信息，以免影响客户正常采购。'],
    [5, SERVICE, on.shipping, link.order, '8100000000000000002', '订单已发货', '城东社区卫生服务站的订单已由中心仓发出，预计明天 18:00 前送达。'],
    [8, SERVICE, on.activity, link.luckyDraw, LUCKY_DRAW, '开单抽好礼', '本月开单满 10 家即可参与抽奖，您还有 2 次抽奖机会，点击进入活动。'],
    [22, SERVICE, on.decision, link.registration, '8400000000000000001', '客户注册审核通过', '您提交的“和平里中医诊所”注册申请已通过，客户现在可以下单了。'],
    [25, SERVICE, on.payment, link.order, '8100000000000000003', '客户付款成功', '百姓缘大药房已支付订单 ￥3,053.69，仓库正在配货。'],
    [27, SERVICE, on.afterSale, link.order, '8100000000000000004', '退货申请待处理', '康宁诊所申请退回 2 盒布洛芬缓释胶囊，原因：外包装破损。'],
    [30, SERVICE, on.customer, link.customer, '8200000000000000003', '新客户分配', '南湖街道卫生院已分配给您维护，请在 3 天内完成首次拜访。'],
    [47, SERVICE, on.order, link.order, '8100000000000000005', '订单即将关闭', '仁济大药房（人民路店）有一笔 ￥93.00 的意向单还没有付款，将在 2 小时后自动关闭。'],
    [52, SERVICE, on.request, link.authorisation, '8700000000000000002', '采购授权申请已提交', '金桥诊所的采购授权申请已提交，等待审核。'],
    [70, SERVICE, on.decision, link.transfer, '8400000000000000003', '客户转移申请被驳回', '“惠民诊所”的转移申请未通过，原因：该客户近 30 天内有未完成订单。'],
    [75, SERVICE, on.shipping, link.order, '8100000000000000006', '订单部分发货', '和平里中医诊所的订单已发出 4 种商品，其余 1 种缺货，预计 3 天内补发。'],
    [96, SERVICE, on.notice, link.none, null, '系统维护通知', '系统将于本周日 00:00 至 04:00 维护，期间无法下单和查询，请提前安排。'],
    [100, SERVICE, on.documents, link.filing, '8200000000000000004', '限购商品备案已到期', '城东社区卫生服务站的复方制剂采购备案已到期，需要重新提交。'],
    [120, SERVICE, on.payment, link.order, '8100000000000000007', '退款到账提醒', '惠民诊所的退款 ￥128.00 已原路退回，预计 1 至 3 个工作日到账。'],
    [145, SERVICE, on.customer, link.customer, '8200000000000000011', '客户 30 天未下单', '百姓缘古墩路店已经 30 天没有下单，建议近期回访，了解库存和需求。'],
    [170, SERVICE, on.task, link.task, '8300000000000000002', '任务已完成', '“新客首单奖励”已经完成，奖励将随本月提成发放。'],
    [196, SERVICE, on.decision, link.chainBinding, '8400000000000000004', '连锁门店绑定成功', '仁济大药房（人民路店）已绑定到仁济连锁总部，可以使用总部的采购价格。'],
    [220, SERVICE, on.order, link.order, '8100000000000000008', '客户下单提醒', '益民大药房提交了新订单，共 6 种商品，合计 ￥1,680.50。'],
    [265, SERVICE, on.afterSale, link.order, '8100000000000000009', '破损赔付已完成', '百姓缘大药房的破损赔付 ￥86.40 已退回客户账户。'],
    [310, SERVICE, on.request, link.businessBinding, '8400000000000000005', '商业绑定申请已提交', '朝晖诊所的商业绑定申请已提交，等待审核。'],
    [360, SERVICE, on.shipping, link.order, '8100000000000000010', '订单已签收', '康宁诊所已签收订单，共 8 种商品。'],
    [500, SERVICE, on.documents, link.letter, letterId(1), '委托书被驳回', '城东社区卫生服务站的委托书未通过审核，请按驳回意见修改后重新提交。'],
    [9000, SERVICE, on.notice, link.none, null, '欢迎使用', '欢迎加入！客户、订单和审批的消息都会显示在这里。'],
    [6, SYSTEM, on.notice, link.none, null, '数据同步完成', '后台数据同步完成。'],
    [28, POLICY, on.notice, link.none, null, '关于调整感冒类药品返利的通知', '自下月 1 日起，感冒清热类商品返利由 3% 调整为 4%。\n本月已下单、尚未付款的订单仍按原政策执行。'],
    [200, POLICY, on.notice, link.none, null, '夏季促销政策', '肠胃类、清凉解暑类商品满 500 元减 30 元，活动截止到本月底，可与客户优惠券同时使用。'],
    [720, POLICY, on.notice, link.none, null, '独家品种管理办法更新', '独家品种连续 60 天没有销售的，系统将自动释放，请及时关注动销情况。'],
  ],
  1: [
    [0.5, SERVICE, on.request, link.registration, '8400000000000000011', '客户注册待审核', '李晓梅提交了“桃源里诊所”的注册申请，请及时审核。'],
    [4, SERVICE, on.request, link.opening, '8400000000000000012', '开户申请待审核', '新同事方晓彤申请开通业务账号，请核对身份信息后审核。'],
    [26, SERVICE, on.request, link.transfer, '8400000000000000013', '客户转移待审核', '刘洋申请将“望江诊所”转移给杨帆，请审核。'],
    [50, SERVICE, on.task, link.none, null, '片区周报已生成', '本片区上周拜访 46 家，完成率 92%，比前一周提高 5%。'],
    [28, POLICY, on.notice, link.none, null, '片区经理考核办法', '本季度起，拜访完成率占考核的 30%，新客户首单占 20%。'],
  ],
  2: [
    [2, SERVICE, on.request, link.closing, '8400000000000000021', '销户申请待审核', '王建国提交了邓超群的销户申请，请审核。'],
    [30, SERVICE, on.task, link.none, null, '省区月报已生成', '本省区上月销售额完成 104%，其中连锁药店增长最快。'],
  ],
  3: [[6, SERVICE, on.request, link.businessBinding, '8400000000000000031', '商业绑定待审核', '陈立新提交了鼓楼药店的商业绑定申请，请审核。']],
  4: [[3, SERVICE, on.customer, link.customer, '8200000000000000004', '客户库存提醒', '城东社区卫生服务站有 3 种商品库存超过 60 天，请协助客户消化。']],
  5: [[1, SERVICE, on.decision, link.assistantBinding, '8400000000000000051', '客户绑定已通过', '您与康宁诊所的绑定申请已通过，可以开始随访。']],
  6: [[20, SERVICE, on.payment, link.none, null, '对账单已生成', '上月对账单已生成，请在 5 日前完成核对。']],
}

/**
 * An id joins a fixed prefix, the place and a four-digit running number: place 1, second draft,
 * ends in 10002. Inserting a draft in the middle therefore shifts the ids after it, while adding
 * at the end leaves them alone. `Object.entries` yields the places as text, hence `Number(place)`,
 * and a place with no salesman in the store would throw on `.id`. Records keep the order of the
 * drafts; nothing sorts them by time here.
 */
const messages = records(() =>
  Object.entries(drafts).flatMap(([place, mine]) =>
    mine.map(([hoursAgo, messagesType, messagesTriggerType, linkType, jumpParameter, title, content], number): Message => ({
      id: `85000000000000${place}${String(number + 1).padStart(4, '0')}`,
      salesmanId: salesmen.current[Number(place)]!.id,
      messagesType,
      messagesTriggerType,
      title,
      content,
      CreateTime: timeOf(hoursAgo),
      linkType,
      isJump: jumpParameter !== null,
      jumpParameter,
    })),
  ),
)

/** Messages of earlier days came between 8 and 20 o'clock. */
function timeOf(hoursAgo: number) {
  // Working in minutes copes with fractions of an hour: 0.2 hours becomes 12 minutes and 1.5
  // becomes 90.
  const at = dayjs().subtract(hoursAgo * 60, 'minute')
  const day = at.startOf('day')
  // Messages of the current day keep their true time, since moving them into office hours could
  // place them in the future.
  const isToday = dayjs().isSame(day, 'day')
  // Halving the time since midnight squeezes 24 hours into 12, and adding that to 08:00 ends
  // before 20:00. A message at 22:00 has 22 hours behind it, so it shows 8 + 11 = 19:00; one at
  // 06:00 shows 11:00. A later moment never lands before an earlier one of the same day, so their
  // order holds.
  return (isToday ? at : day.add(8, 'hour').add(at.diff(day) / 2)).format(TIME)
}

/**
 * The draw page works in the browser alone: it takes `CustomerId` and `DivisionId` from its own
 * address and keeps the button disabled unless both are there. A click shows a fixed text and
 * disables the button, with no call back to the server.
 */
export const routes: Routes = {
  'GET /query/system/system-messages-person/salesman-message-page-list': ({ query, user, headers }) => {
    const { pageIndex, pageSize } = need(query, 'pageIndex', 'pageSize')
    // A call with no user matches no message and gets an empty list. The owner's id is stripped
    // from what goes out. The lucky draw path gets its host here because that is known only from
    // the request's headers; the spread makes a copy, so the stored message keeps the bare path
    // and can still be recognised on the next call.
    const mine = messages.current
      .filter(({ salesmanId }) => salesmanId === user?.id)
      .map(({ salesmanId: _, ...message }) => (message.jumpParameter === LUCKY_DRAW ? {
        ...message, jumpParameter: `http://${headers.host}${LUCKY_DRAW}`,
      } : message))
    return paged(mine, { pageIndex, pageSize })
  },

  'GET /outside/luckydraw': () =>
    page(`<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>开单抽好礼</title>
<style>body{margin:0;padding:48px 24px;font:16px/1.6 system-ui,sans-serif;text-align:center;color:#1b2430}
button{min-height:44px;padding:0 32px;border:0;border-radius:22px;background:#f0372b;color:#fff;font:inherit}button:disabled{opacity:.4}</style>
<h1>开单抽好礼</h1><p id="who"></p><button type="button">立即抽奖</button><p id="won" role="status"></p>
<script>
  const query = new URLSearchParams(location.search)
  const [who, division] = [query.get('CustomerId'), query.get('DivisionId')]
  document.getElementById('who').textContent = who && division ? '抽奖人 ' + who + '，事业部 ' + division : '缺少抽奖人信息'
  const button = document.querySelector('button')
  button.disabled = !who || !division
  button.onclick = () => { document.getElementById('won').textContent = '谢谢参与，下次再来'; button.disabled = true }
</script>`),
}
