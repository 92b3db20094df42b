/*
 * Sorts the record of a refund into guidance, refund, account, voucher and order details for its
 * screen. The wording of the status and the way of payment decide, each on its own, which lines
 * appear. The order section doesn't depend on the status.
 */
import { filled } from '@/core/values/filled'
import { facts } from '../blocks/facts'
import { BuyerType } from '../records'
import type { RefundDetailRecord } from './records'

/** What the detail of a refund tells, section by section. */
export function refundSections(refund: RefundDetailRecord, namesBuyer = true) {
  const state = refund.orderPayStatusName
  const isRefunded = state === '已退款'
  // Covers a refund that is under way or done. A failed one, or one with another wording, gets
  // neither the buyer line nor the refund section.
  const goesWell = isRefunded || state === '退款中'
  // Looks at the way of payment alone, so a failed transfer still shows the account it was meant
  // for. The voucher needs a finished refund as well.
  const isTransfer = refund.orderPayTypeName === '银行转账'
  return {
    guidance: [
      isRefunded && (refund.isJuhuasuan ? '您的聚划算优惠已退还成功！' : '您的订单已退款成功！'),
      goesWell && namesBuyer && (refund.buyerType === BuyerType.salesman ? '（经销商优惠）' : '（客户下单）'),
      state === '退款失败' && refund.reason,
    ].flatMap(line => line || []),
    refund: facts(
      goesWell && [
        { label: '退款类型', value: refund.refundTypeName },
        { label: '退款金额', value: `￥${refund.refundAmount ?? 0}`, look: 'price' },
        { label: '退款路径', value: refund.orderPayTypeName },
      ],
    ),
    account: facts(
      isTransfer && [
        { label: '账户名称', value: refund.receiver },
        { label: '银行卡号', value: refund.cardNo },
        { label: '开户行名称', value: refund.bankName },
      ],
      isRefunded && [
        { label: '退款时间', value: refund.createTime },
        { label: '退款编号', value: refund.refundNo },
      ],
    ),
    hasVoucher: isRefunded && isTransfer,
    order: facts(
      { label: '支付金额', value: filled`￥${refund.actualAmount}` },
      { label: '支付方式', value: refund.orderPayTypeName },
      { label: '订单编号', value: refund.orderNo, copy: true },
      { label: '订单时间', value: refund.orderCreateTime },
    ),
  }
}
