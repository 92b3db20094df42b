/*
 * Answers a salesman's calls about his own prepaid account: its balance and movements, topping it
 * up, closing an unpaid top-up and asking for a refund. A top-up becomes a bill in the prepaid
 * store, while a refund is only filed as a request. Opening either one first passes
 * `needUsableAccount`, which builds on the ownership check that the movement list uses alone. The
 * helpers refuse by throwing `Refusal`, the handlers by returning `fail`.
 */
import dayjs from 'dayjs'
import { isAmong } from '../fields'
import { total } from '../orders/lines'
import { longId } from '../records'
import { fail, need, ok, paged, Refusal, type Fields, type Routes } from '../service'
import { closeBill, isSettled, PayType } from '../stores/bills'
import { addTopUp, balanceOf, movementNames, movements, rechargeRules, refundBank, topUps } from '../stores/prepaid'
import { fileRequest, pendingOf } from '../stores/requests'
import type { Salesman } from '../stores/salesmen'

/** Its staff may ask their money back, but pay no more in. */
const DRUGSTORES = '6970202104975720448'

/**
 * The account id isn't stored but derived from the salesman's id without its first two characters,
 * so the same salesman always gets the same one.
 */
const accountIdOf = ({ id }: Salesman) => longId(42, id.slice(2))

/**
 * A top-up is unfinished while its bill is neither closed nor settled. Both tests are needed, as a
 * closed bill would otherwise block every later top-up.
 */
const unfinishedOf = ({ id }: Salesman) => topUps.current.find(({ salesmanId, bill }) => salesmanId === id && !bill.whyClosed && !isSettled(bill))?.bill

function needOwnAccount(fields: unknown, user: Salesman) {
  const { salesmanAccountAmountId, salesmanId } = need(fields, 'salesmanAccountAmountId', 'salesmanId')
  // Both ids must be the user's own. The refusal is the same whichever one is wrong.
  if (salesmanAccountAmountId !== accountIdOf(user) || salesmanId !== user.id) throw new Refusal('账户不存在')
}

function needUsableAccount(body: unknown, user: Salesman) {
  need(body, 'divisionId')
  needOwnAccount(body, user)
  if (user.isLeaving) throw new Refusal('您的账户已被禁用')
}

export const routes: Routes = {
  'GET /query/balance/salesman-account-amount/get-salesman-account-amount-details': ({ query, user }) => {
    const { salesmanId, divisionId } = need(query, 'salesmanId', 'divisionId')
    if (salesmanId !== user!.id) return fail('账户不存在')
    return ok({
      id: accountIdOf(user!), salesmanId, divisionId, isEnable: !user!.isLeaving,
      totalAmount: balanceOf(salesmanId), availableRechargeAmount: balanceOf(salesmanId, '本金'), returnAmount: balanceOf(salesmanId, '返还'),
    })
  },
  'GET /query/basics/division/division-config': ({ query }) =>
    ok({ isDisplaySalesmanRechargeEntrance: need(query, 'divisionId').divisionId !== DRUGSTORES, isDisplaySalesmanRefundEntrance: true }),

  'GET /query/balance/salesman-account-amount/get-salesman-account-amount-details-list': ({ query, user }) => {
    needOwnAccount(query, user!)
    // Without dates the range is wide open. Comparing by day makes both ends inclusive, so a
    // movement at 23:59 on the last day still counts.
    const [first, last] = [query.createTimeStart ?? '2000-1-1', query.createTimeEnd ?? '2099-12-31'].map(String)
    const rows = movements.current
      .filter(({ salesmanId, createTime }) => salesmanId === user!.id && !dayjs(createTime).isBefore(first, 'day') && !dayjs(createTime).isAfter(last, 'day'))
      .map(movement => ({ ...movement, type: movementNames.indexOf(movement.typeName) + 1 }))
    // `type` is the name's place in `movementNames` counted from one, so reordering that list
    // changes what callers get. It exists only after the mapping, which is why this filter comes
    // last.
    return paged(rows.filter(({ type }) => isAmong(query.type, type)), query)
  },

  'GET /query/balance/salesma-account-amount-orders/no-complete-order': ({ user }) => {
    const bill = unfinishedOf(user!)
    return ok({ isHas: !!bill, orderId: bill?.id ?? null })
  },
  'POST /usecase/pay/order/apply-refund-salesman-account-order': ({ body, user }) => {
    const { id } = need(body, 'id')
    const bill = topUps.current.find(({ salesmanId, bill }) => salesmanId === user!.id && bill.id === id)?.bill
    if (!bill || isSettled(bill)) return fail('充值单不存在或已支付')
    closeBill(PayType.topUp, id)
    return ok(true)
  },
  'GET /query/balance/salesman-recharge-rule/list': () => ok(rechargeRules),
  'POST /usecase/balance/salesma-account-amount-orders/insert-salesman-account-amount-order': ({ body, user }) => {
    needUsableAccount(body, user!)
    need(body, 'orderPayType')
    if (unfinishedOf(user!)) return fail('您有未完成的充值单')
    const { salesmanRechargeRuleId, rechargeAmount } = body as Fields
    const rule = rechargeRules.find(({ id }) => id === salesmanRechargeRuleId)
    // A matching rule sets the amount, whatever the body says; otherwise the typed amount is used.
    // A missing or unreadable one becomes NaN, which fails the test for more than 0.
    const amount = rule?.rechargeAmount ?? Number(rechargeAmount)
    return amount > 0 ? ok(addTopUp(user!.id, amount, rule?.returnAmount).id) : fail('充值金额不正确')
  },

  'GET /query/balance/salesman-account-refund/apply-info': ({ user }) => ok({ ...refundBank, bankNum: user!.bankNum }),
  'POST /usecase/balance/salesman-account-refund/insert-salesman-account-refund': ({ body, user }) => {
    needUsableAccount(body, user!)
    const { applyAmount, refundReason } = need(body, 'applyAmount', 'refundReason')
    const amount = Number(applyAmount)
    const principal = balanceOf(user!.id, '本金')
    // Written as a negation so that NaN is refused too.
    if (!(amount > 0) || amount > principal) return fail('退款金额不能超过本金余额')
    const asked = total(pendingOf('YWYTK').filter(({ applicantId }) => applicantId === user!.id).map(request => request.case.amount))
    // Refunds still pending count against the principal as well. With 500 of principal and 300
    // pending, asking for 250 comes to 550 and is refused, though 250 alone would pass.
    if (total([amount, asked]) > principal) return fail(`已有${asked}元退款在审核中，合计不能超过本金余额`)
    return ok(fileRequest('YWYTK', user!, { amount }, refundReason).id)
  },
}
