/*
 * Takes the guarantee of a credit-sale order through a fixed row of posts, each of which signs in
 * its turn. One counter, signed, holds the progress: posts before it have signed, the post at it
 * is next, and a refusal stops the row there. Lists and details derive each status from these two
 * fields. To sign, a salesman first gets an address with a ticket, and the page behind it changes
 * the guarantee and sends him back to the route he gave.
 */
import Big from 'big.js'
import { billPdf } from '../delivery/outboundBill'
import { plainPage } from '../outsidePages'
import { longId, records } from '../records'
import { fail, need, ok, originOf, paged, Refusal, type Routes } from '../service'
import { holderOf } from '../stores/requests'
import type { Salesman } from '../stores/salesmen'
import { daysAgo } from '../times'

const Status = { waiting: 1, guaranteed: 2, refused: 3 } as const

/** Those who guarantee a credit-sale order, in their order, with their shares in percent. The division head has no account. */
const posts = [['推广经理', 40], ['省区经理', 30], ['大区经理', 20], ['事业部总', 10]] as const

interface Guarantee {
  id: string
  customerName: string
  guaranteeAmount: number
  orderNo: string
  createTime: string
  /** How many have signed. */
  signed: number
  /** Why the next one would not. */
  refusal?: string
  /** What the real-name check finds. */
  messages?: string[]
}

/**
 * The particulars replace the defaults set below, so an entry without them waits for its second
 * post.
 */
const seeds: [customerName: string, guaranteeAmount: number, particulars?: Partial<Guarantee>][] = [
  ['康宁诊所', 12_345.678],
  ['仁济大药房（人民路店）', 2_860],
  ['城东社区卫生服务站', 986.5],
  ['惠民诊所', 4_200, { messages: ['大区经理-赵卫东：手机号码与身份证不是同一人'] }],
  ['益民大药房', 8_800, { signed: posts.length }],
  ['永泰诊所', 30_000, { refusal: '客户上一笔货款尚未结清' }],
]

/**
 * Each guarantee starts with signed at 1, the first post having signed already.
 */
const guarantees = records(() =>
  seeds.map(([customerName, guaranteeAmount, particulars], place): Guarantee => {
    const createTime = daysAgo(place + 1)
    // The place makes the number unique even where two dates agree: the third entry ends in
    // 800003.
    const orderNo = `DD${createTime.slice(0, 10).replaceAll('-', '')}80000${place + 1}`
    return { id: longId(86, place + 1), customerName, guaranteeAmount, orderNo, createTime, signed: 1, ...particulars }
  }))

/** The signings that are open at the e-signature service, by the ticket in their address. */
const tickets = records(() => new Map<string, { guarantee: Guarantee; place: number; route: string }>())

/** -1 for somebody who guarantees nothing. */
const placeOf = (user: Salesman) => posts.findIndex(([post]) => post !== '事业部总' && holderOf(post).id === user.id)

/**
 * With signed at 2 and a refusal, places 0 and 1 are guaranteed, place 2 has refused and place 3
 * still waits. A refusal doesn't undo earlier signatures.
 */
const stepOf = ({ signed, refusal }: Guarantee, place: number) =>
  place < signed ? Status.guaranteed : place === signed && refusal ? Status.refused : Status.waiting

/**
 * For somebody without a post, place is -1 and never equals signed, which starts at 1.
 */
const isTurnOf = ({ signed, refusal }: Guarantee, place: number) => place === signed && !refusal

/** It is in none of his tabs before it has come to him. */
const tabOf = (guarantee: Guarantee, place: number) =>
  place < 0 || place > guarantee.signed ? undefined : guarantee.refusal ? Status.refused : stepOf(guarantee, place)

function needGuarantee(id: string, user: Salesman): Guarantee {
  const guarantee = guarantees.current.find(one => one.id === id)
  // An unknown id and a caller without a post get the same answer. Those who call this may then
  // rely on his place being 0 or more.
  if (!guarantee || placeOf(user) < 0) throw new Refusal('担保单不存在')
  return guarantee
}

function needSigning(fields: unknown, user: Salesman) {
  const { orderId, level, route } = need(fields, 'route', 'orderId', 'level', 'appScheme')
  const guarantee = needGuarantee(orderId, user)
  const place = placeOf(user)
  // Levels count from 1 and places from 0, so place 1 must send level 2. The level has to fit the
  // caller's own post, and it must be that post's turn.
  if (Number(level) !== place + 1 || !isTurnOf(guarantee, place)) throw new Refusal('当前不需要您担保')
  if (!/^https?:\/\//.test(route)) throw new Refusal('回调地址不正确')
  return { guarantee, place, route }
}

export const routes: Routes = {
  'GET /query/balance/whitebar/guarantee-list': ({ query, user }) => {
    const tab = Number(need(query, 'guaranteeStatus').guaranteeStatus)
    // tabOf and stepOf differ after a refusal: everyone the guarantee has reached finds it under
    // the refused tab, also those who signed, though their own status stays guaranteed.
    const rows = guarantees.current.filter(guarantee => tabOf(guarantee, placeOf(user!)) === tab)
    return paged(rows.map(({ id, customerName, guaranteeAmount, orderNo }) => ({ id, customerName, guaranteeAmount, orderNo })), query)
  },
  'GET /query/balance/whitebar/guarantee-detail': ({ query, user }) => {
    const guarantee = needGuarantee(need(query, 'id').id, user!)
    const { customerName, orderNo, createTime, guaranteeAmount, signed, refusal } = guarantee
    const place = placeOf(user!)
    // The share is applied with Big to keep binary fractions out of the amount: 30 percent of
    // 12,345.678 is 3,703.7034, which isn't rounded here.
    const share = posts[place]![1]
    // The counter stops at the post that refused, so signed is its place.
    const refuser = refusal && posts[signed]![0]
    return ok({
      guaranteeDetails: posts.map(([postName], at) => ({ postName, guaranteeStatus: stepOf(guarantee, at) })),
      whiteBarGuaranteeInfo: {
        divisionName: '基层医疗事业部', customerName, orderNo, createTime, guaranteeAmount,
        myGuaranteeAmount: new Big(guaranteeAmount).times(share).div(100).toNumber(), interestRatio: share,
      },
      guaranteeResult: {
        guaranteeStatus: refusal ? Status.refused : signed === posts.length ? Status.guaranteed : Status.waiting,
        myGuaranteeStatus: stepOf(guarantee, place),
        myGuaranteeLevel: place + 1,
        ...(refuser && refuser !== '事业部总' && { postName: refuser, salesmanName: holderOf(refuser).name, remark: refusal }),
      },
    })
  },

  'POST /usecase/balance/e-sign/security-agreement-doc': ({ body, user }) => {
    // The turn is checked here too, before any message is given. No messages means that the check
    // is passed, and the guarantee isn't changed.
    const { messages = [] } = needSigning(body, user!).guarantee
    return ok({ isPass: !messages.length, messages })
  },
  'GET /query/balance/esign/security-agreement-url': call => {
    const ticket = crypto.randomUUID()
    // needSigning runs before set, so a refused request leaves no ticket behind.
    tickets.current.set(ticket, needSigning(call.query, call.user!))
    return ok({ shortUrl: `${originOf(call)}/outside/signing?ticket=${ticket}` })
  },
  'GET /query/balance/esign/security-agreement-fall-download': call => {
    const { signed, orderNo } = needGuarantee(need(call.query, 'orderId').orderId, call.user!)
    // The address of the paper is given only after the last post has signed.
    return signed === posts.length ? ok(`${originOf(call)}/papers/guarantee.pdf?orderNo=${orderNo}`) : fail('协议尚未签署完成')
  },
  'GET /papers/guarantee.pdf': ({ query }) => ({ type: 'application/pdf', body: billPdf(String(query.orderNo)) }),

  'GET /outside/signing': () =>
    plainPage('担保协议签署', `<form method="post">
<button name="end" value="sign">签署</button><button name="end" value="refuse">拒绝签署</button><button name="end" value="later">暂不签署</button>
</form>`),
  'POST /outside/signing': ({ query, body }) => {
    // No user is asked for here: the ticket alone brings back the guarantee, the signer's place
    // and the way back.
    const signing = tickets.current.get(String(query.ticket))
    if (!signing) return plainPage('链接已失效', '')
    const { guarantee, place, route } = signing
    // The turn is checked again, because the guarantee may have moved on since the ticket was
    // made. Then end is false and the page merely returns, so sending the form twice signs once.
    // Choosing later changes nothing either, and the same ticket can still be used. With four
    // posts, a signature at place 1 sets signed to 2, and one at place 2 sets it to 4.
    const end = isTurnOf(guarantee, place) && need(body, 'end').end
    if (end === 'refuse') guarantee.refusal = '不同意担保'
    // The division head signs at once.
    if (end === 'sign') guarantee.signed = place === posts.length - 2 ? posts.length : place + 1
    // JSON.stringify turns the route into a script string. Each < is written as an escape, since a
    // closing script tag within the route would otherwise end the block early.
    return plainPage('正在返回', `<script>location.replace(${JSON.stringify(route).replaceAll('<', '\\u003c')})</script>`)
  },
  'GET /website/callbackRiDudovIze.html': () =>
    plainPage('请返回应用', `<script>window.phoneShell?.send(new URLSearchParams(location.search).get('closeXSD'))</script>`),
}
