/*
 * Has approved reprints of delivery papers sent by post, against postage. An application names the
 * reprints and an address, is stored as unpaid and can be cancelled only while it is unpaid. The
 * reprints carry a status of their own that must move along with the application, so that none is
 * mailed twice. Each salesman sees and changes only his own applications.
 */
import dayjs from 'dayjs'
import { needTexts } from '../fields'
import { fail, need, ok, paged, Refusal, type Routes } from '../service'
import { needAddress } from '../stores/addresses'
import { areaById } from '../stores/areas'
import { closeBill, PayType } from '../stores/bills'
import {
  addMailOrder, mailOrders, MailStatus, mailStatusNames, needOwn, reprints, reprintsIn, ReprintStatus, rowOf, setStatusOf, type MailOrder,
} from '../stores/reprints'
import { now } from '../times'

/** Less within the warehouse's own province. */
function postageTo(areaId: string): number {
  // Throws for an unknown area instead of returning a failure, because the callers expect a
  // number. Within 浙江省 the postage is 8, anywhere else 12.
  const area = areaById(areaId)
  if (!area) throw new Refusal('收货地区不存在')
  return area.province === '浙江省' ? 8 : 12
}

/**
 * The number shown to the salesman is YJ, six digits for the day and the last four characters of
 * the id. It is derived on each request and not stored.
 */
const mailRowOf = ({ id, createTime, status, reprintIds, postage, logisticsNo, reason }: MailOrder) => ({
  id,
  postApplyNo: `YJ${dayjs(createTime).format('YYMMDD')}${id.slice(-4)}`,
  orderStatus: status,
  orderStatusText: mailStatusNames[status],
  orderCount: reprintIds.length,
  createTime,
  actualAmount: postage,
  logisticsNo,
  reason,
})

export const routes: Routes = {
  'GET /api/outsourcing/supplemental-print-delivery-order/postage': ({ query }) => ok(postageTo(need(query, 'divisionId', 'areaId').areaId)),
  'GET /query/aftersale/replenishpostapplyorder/list': ({ query, user }) =>
    paged(mailOrders.current.filter(({ salesmanId }) => salesmanId === user!.id).map(mailRowOf), query),
  'GET /query/aftersale/replenishpostapplyorder/detail': ({ query, user }) => {
    const mail = needOwn(mailOrders, user!, need(query, 'id').id)
    // The address comes first in the spread, so where it shares a field name with the row, such as
    // id, the mail order's value wins.
    return ok({ ...mail.to, ...mailRowOf(mail), replenishPostApplyOrders: reprintsIn(mail).map(rowOf) })
  },

  'POST /usecase/aftersale/replenishpostapplyorder/create': ({ body, user }) => {
    // The id is chosen by the caller. Sending the same application twice is therefore noticed
    // below and refused.
    const { id, receiveAddressId, actualAmount } = need(body, 'id', 'receiveAddressId', 'actualAmount')
    const reprintIds = needTexts(body, 'replenishPrintOutboundOrderIdList')
    // A copy, so that fields set later on the salesman's stored address do not change where this
    // order goes.
    const to = { ...needAddress(user!, receiveAddressId) }
    const postage = postageTo(to.areaId)
    if (mailOrders.current.some(mail => mail.id === id)) return fail('申请已提交，请勿重复提交')
    // Each reprint must belong to the salesman and still be approved. One that is already part of
    // another application has left that status.
    if (reprintIds.some(id => needOwn(reprints, user!, id).status !== ReprintStatus.approved)) return fail('所选出库单已申请邮寄')
    // The amount the app showed must equal the postage worked out here: for an address in 浙江省 only
    // 8 is accepted.
    if (Number(actualAmount) !== postage) return fail('运费有误')
    addMailOrder({ id, salesmanId: user!.id, createTime: now(), status: MailStatus.unpaid, reprintIds, to, postage })
    return ok(id)
  },
  'POST /usecase/aftersale/replenishpostapplyorder/close': ({ body, user }) => {
    const mail = needOwn(mailOrders, user!, need(body, 'id').id)
    if (mail.status !== MailStatus.unpaid) return fail('该申请已不能取消')
    mail.status = MailStatus.cancelled
    // Makes the reprints free for a new application, as create accepts approved ones only. The
    // bill is closed as well, since the cancelled order should no longer be paid.
    setStatusOf(mail, ReprintStatus.approved)
    closeBill(PayType.postage, mail.id)
    return ok()
  },
}
