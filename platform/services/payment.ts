/*
 * Takes a bill from checkout to payment. The info route hands out the amount and the paySign,
 * which a pay request has to send back unchanged; begin then stores an open attempt and gives a
 * link with its number. The payer's page behind that link ends the attempt as paid or failed, and
 * a paid one is booked on the bill. Questions about the status read the attempt and its bill. Bank
 * transfers pass the same check but leave no attempt.
 */
import { records } from '../records'
import { need, ok, page, Refusal, type Call, type Fields, type Routes } from '../service'
import { amountDue, findBill, isSettled, PaidBy, payBill, PayType, USUAL_PLATFORM, type Bill } from '../stores/bills'
import { companyBankAccountInfo } from '../payment/companyAccount'
import { patternOf } from '../payment/pattern'
import { payerPage } from '../payment/payerPage'

const Status = { open: 1, paid: 2, failed: 3 }
/** The pay type under which a package's checkout asks for the platform, before there is a bill. */
const COUPON_PACKAGE = '4'

/** A payment that was begun and waits for its payer. */
interface Attempt {
  number: string
  bill: Bill
  paidBy: PaidBy
  /**
   * 0 pays the whole amount due; from 1 on it is the number of an instalment, found at index sort
   * - 1.
   */
  sort: number
  amount: number
  status: number
}

const attempts = records((): Attempt[] => [])

/** The bill that a request names, whatever the letter case of its fields; an order where it names no pay type. */
function billIn(fields: unknown): Bill {
  // The field PayType is renamed because the imported PayType is needed below.
  const { orderId, OrderId, payType, PayType: given } = fields as Fields
  const { id } = need({ id: orderId ?? OrderId }, 'id')
  // A missing pay type turns into NaN, and both NaN and 0 fall back to an order.
  const bill = findBill(Number(payType ?? given) || PayType.order, id)
  if (!bill) throw new Refusal('订单不存在')
  return bill
}

function openBillIn(fields: unknown): Bill {
  const bill = billIn(fields)
  if (bill.whyClosed) throw new Refusal(bill.whyClosed)
  if (isSettled(bill)) throw new Refusal('订单支付完成，请勿重复支付')
  return bill
}

/** What a pay request asks to pay. Sign and amount must be the bill's own. */
function claimIn(body: unknown) {
  const bill = openBillIn(body)
  // The checkout of coupon packages spells its fields small, and knows no instalments.
  const { amount: Amount, payType: PayType } = body as Fields
  // need looks for the capital spelling, so the small fields are copied to it. The added sort of 0
  // makes such a request pay the whole amount.
  const given = need(Amount === undefined ? body : { ...(body as Fields), Amount, PayType, sort: 0 }, 'Amount', 'openId', 'paySign', 'PayType', 'sort')
  const sort = Number(given.sort)
  // A sort of 0 reads index -1, which is undefined, so the check for completion lets it pass.
  const instalment = bill.instalments[sort - 1]
  if (instalment?.isComplete) throw new Refusal('该笔款项已支付')
  // A sort beyond the last instalment leaves this undefined, which no number equals, so the next
  // line refuses it.
  const amount = sort ? instalment?.amount : amountDue(bill)
  // The amount sent is only compared, through Number because it may arrive as text; what goes on
  // into the attempt is the bill's own.
  if (given.paySign !== bill.paySign || Number(given.Amount) !== amount) throw new Refusal('支付信息有误，请重新进入收银台')
  return { bill, sort, amount }
}

function begin({ body, headers }: Call, paidBy: PaidBy) {
  const claim = claimIn(body)
  // Only an explicit false forbids it; a bill that says nothing allows online payment, just as the
  // info route reports.
  if (claim.bill.allowsThirdPay === false) throw new Refusal('该订单不支持在线支付')
  // The number comes from the count of attempts, so the third is MO0000000003. Attempts are never
  // taken out here; doing so would hand out a number twice.
  const attempt = { ...claim, paidBy, number: `MO${String(attempts.current.length + 1).padStart(10, '0')}`, status: Status.open }
  attempts.current.push(attempt)
  // The caller gets a copy with the link; later changes of status happen on the stored attempt.
  return { ...attempt, link: `http://${headers.host}/outside/pay?number=${attempt.number}` }
}

function askFriend(call: Call, paidBy: PaidBy) {
  const { number, link } = begin(call, paidBy)
  return ok({ merOrderId: number, url: link })
}

/** The status of one payment by its number, or of a bill's newest one by the bill's sign. */
function statusOf(number: string) {
  // One bill can have several attempts under the same paySign, and the last one stored is the
  // newest.
  const attempt = attempts.current.filter(attempt => [attempt.number, attempt.bill.paySign].includes(number)).at(-1)
  // A settled bill counts as paid even if its newest attempt failed, since another one may have
  // paid it. Where nothing was begun, the answer is open.
  return attempt && isSettled(attempt.bill) ? Status.paid : (attempt?.status ?? Status.open)
}

function attemptIn(fields: unknown): Attempt {
  const { number } = need(fields, 'number')
  const attempt = attempts.current.find(attempt => attempt.number === number)
  if (!attempt) throw new Refusal('支付单不存在')
  return attempt
}

export const routes: Routes = {
  'GET /query/pay/order/info': ({ query }) => {
    const bill = openBillIn(query)
    return ok({
      amount: amountDue(bill),
      paySign: bill.paySign,
      payRecords: bill.payments.map(({ amount, sort }) => ({ amount, sort })),
      customerPayMode: {
        isAllowThirdPay: bill.allowsThirdPay ?? true,
        isInstallment: bill.instalments.length > 0,
        isAllowBankTransfery: bill.allowsTransfer ?? true,
        companyBankAccountInfo,
      },
    })
  },
  'GET /usecase/pay/order/order-ledger': ({ query }) => ok(billIn(query).instalments),
  'POST /usecase/pay/order/get-payment-platform': ({ body }) => {
    const { orderId, payType } = need(body, 'orderId', 'payMethod', 'payType')
    // A package's checkout asks before its order exists, so there is no bill to look up, and the
    // usual platform is answered.
    const isBeforeOrder = orderId === '0' && payType === COUPON_PACKAGE
    return ok({
      enumPaymentPlatform: isBeforeOrder ? USUAL_PLATFORM : openBillIn(body).platform, weChatAppletId: 'gh_payment', aliAppletId: '2021000000000000',
    })
  },

  'POST /usecase/pay/order/alipay-new': call => {
    const { bill, number, amount, link } = begin(call, PaidBy.alipay)
    // Platform 3 gets the link to the payer's page, the others a parameter string with the number
    // and amount.
    return ok({ payParameter: bill.platform === 3 ? link : `out_trade_no=${number}&total_amount=${amount}&sign=local` })
  },
  'POST /usecase/pay/order/wechatpay-new': call => {
    const { number: prepayid } = begin(call, PaidBy.weChat)
    // The time is in whole seconds: 1700000000999 milliseconds give 1700000000.
    const signed = { noncestr: prepayid, timestamp: String(Math.floor(Date.now() / 1_000)), package: 'Sign=WXPay', sign: 'local' }
    return ok({ payParameter: JSON.stringify({ appid: 'wx0000000000000000', partnerid: '1900000000', prepayid, ...signed }) })
  },
  'POST /usecase/pay/order/bank-transfery': ({ body }) => {
    const { bill } = claimIn(body)
    if (bill.allowsTransfer === false) throw new Refusal('该订单不支持银行转账')
    // No money is booked here; a bill that wants to know of the transfer brings its own handler.
    bill.onTransfer?.()
    return ok()
  },

  'POST /usecase/pay/order/alipay-qrcode-new': call => askFriend(call, PaidBy.alipay),
  'POST /usecase/pay/order/wechatpay-qrcode-new': call => askFriend(call, PaidBy.weChat),
  'GET /api/basics/qr-code': ({ query }) => ok(patternOf(need(query, 'text').text)),
  'POST /usecase/pay/order/info': ({ body }) => {
    const bill = openBillIn(body)
    return ok({ title: '好友代付', description: '请帮我付款', orderId: bill.id, amount: amountDue(bill), paySign: bill.paySign })
  },

  'GET /query/pay/check-success': ({ query }) => ok(statusOf(need(query, 'expenseApplicationNo').expenseApplicationNo)),
  'GET /query/pay/pay-gradation-ledger-status': ({ query }) => {
    // The question names no pay type: the id alone finds the bill.
    const { orderId, sort } = need(query, 'orderId', 'sort')
    const bill = Object.values(PayType).map(payType => findBill(payType, orderId)).find(bill => bill?.instalments.length)
    // Sort 1 is the first instalment. If no bill with instalments is found, the answer carries no
    // data.
    return ok(bill?.instalments[Number(sort) - 1])
  },

  /** Stands in for the payer's app. */
  'GET /outside/pay': ({ query }) => page(payerPage(attemptIn(query))),
  'POST /outside/pay': ({ query, body }) => {
    const attempt = attemptIn(query)
    const { bill, sort } = attempt
    // Looked at again when the payer acts, because the bill may have been closed, or paid through
    // another attempt, since this one was begun.
    const isOwed = !bill.whyClosed && !isSettled(bill) && !bill.instalments[sort - 1]?.isComplete
    // An attempt ends once: sending the form again just shows the page and doesn't pay twice.
    if (attempt.status === Status.open) {
      // If nothing is owed any more, the attempt fails whatever the payer chose.
      attempt.status = isOwed && need(body, 'outcome').outcome === 'paid' ? Status.paid : Status.failed
      if (attempt.status === Status.paid) payBill(bill, attempt.paidBy, sort)
    }
    return page(payerPage(attempt))
  },
}
