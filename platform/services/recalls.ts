/*
 * Runs the recall of goods from a salesman's customers: counts and lists the cases, shows one with
 * its announcement, and takes the customer's answer. Cases are reached through `casesOf`, which
 * limits them to the user's customers. The answer moves a case to saved, sent or finished by
 * changing the stored object in place, and `rowOf` later reads its dates and number from the
 * history written there.
 */
import { billPdf } from '../delivery/outboundBill'
import { holdsWord, isAmong, isYes } from '../fields'
import { fail, need, ok, originOf, paged, Refusal, type Fields, type Routes } from '../service'
import { customersOf, needCustomer } from '../stores/customers'
import { goods } from '../stores/goods'
import { announcements, recallCases, RecallStatus, type RecallCase } from '../stores/recalls'
import type { Salesman } from '../stores/salesmen'
import { now } from '../times'

const warehouse = { receivingAddress: '浙江省杭州市余杭区仁和街道物流路88号 退货仓', receivingConsignee: '退货组', receivingPhone: '0571-88886666' }

function casesOf(user: Salesman) {
  const customerIds = new Set(customersOf(user).map(({ id }) => id))
  return recallCases.current.filter(({ customerId }) => customerIds.has(customerId))
}

function needCase(fields: unknown, user: Salesman) {
  const { customerId, recallAnnouncementId } = need(fields, 'customerId', 'recallAnnouncementId')
  const found = casesOf(user).find(one => one.customerId === customerId && one.announcementId === recallAnnouncementId)
  if (!found) throw new Refusal('召回单不存在')
  return found
}

function needAnnouncement(id: string) {
  const announcement = announcements.current.find(one => one.id === id)
  if (!announcement) throw new Refusal('召回公告不存在')
  return announcement
}

function productOf({ announcementId }: RecallCase) {
  // The announcement links a case to its goods. The goods must exist in the store, since the
  // lookup is asserted and would throw here otherwise.
  const { logo, name, specifications, manufacturerName } = goods.current.find(({ id }) => id === needAnnouncement(announcementId).goodsId)!
  return { commodityLogo: logo, erpCommodityName: name, specifications, manufacturer: manufacturerName }
}

function rowOf(one: RecallCase) {
  const { id, customerId, announcementId, batches, history } = one
  // The first history entry marks the start, so an unanswered case with no history has neither
  // recall number nor creation time. One begun on 2024-05-06 whose id ends in 1234 gets
  // ZH202405061234.
  const begun = history[0]?.createTime
  return {
    id,
    customerId,
    customerName: needCustomer(customerId).name,
    recallAnnouncementId: announcementId,
    ...productOf(one),
    quantity: batches.reduce((boxes, batch) => boxes + batch.ableReturnQuantity, 0),
    batchNo: batches.map(({ batchNo }) => batchNo).join('，'),
    recallNo: begun ? `ZH${begun.slice(0, 10).replaceAll('-', '')}${id.slice(-4)}` : null,
    createTime: begun ?? null,
    submitTime: history.find(({ orderStatus }) => orderStatus === RecallStatus.sent)?.createTime ?? null,
    endTime: needAnnouncement(announcementId).endTime,
  }
}

/** Recalls. Nobody signs for a parcel here, or pays a refund out. */
export const routes: Routes = {
  'GET /query/aftersale/recallorder/status-statics': ({ user }) => {
    const statuses = casesOf(user!).map(({ status }) => status)
    // A status without cases is left out rather than given a count of 0.
    return ok([...new Set(statuses)].map(orderStatus => ({ orderStatus, count: statuses.filter(status => status === orderStatus).length })))
  },
  'GET /query/aftersale/recallorder/list': ({ query, user }) => {
    const { status } = need(query, 'status')
    const found = casesOf(user!).filter(one => {
      const { name, type } = needCustomer(one.customerId)
      return isAmong(status, one.status) && holdsWord(query.customerName, name) && isAmong(query.customerType, type)
    })
    return paged(found.map(rowOf), query)
  },
  'GET /query/aftersale/recallorder/details': ({ query, user }) => {
    const found = needCase(query, user!)
    if (!isAmong(query.recallOrderId, found.id)) return fail('召回单不存在')
    return ok({
      orderStatus: found.status,
      recallOrderId: found.status === RecallStatus.unanswered ? null : found.id,
      ...productOf(found),
      batchInfo: found.batches,
      ...warehouse,
      ...(found.courier ?? { logisticsName: null, logisticsNo: null, logisticsNoUrl: null }),
      statusInfos: found.history,
    })
  },
  'GET /query/aftersale/recallorder/app-refund-info': ({ query, user }) => {
    const { id } = need(query, 'id')
    return ok(casesOf(user!).find(one => one.id === id)?.refunds ?? [])
  },
  'GET /query/aftersale/recallannouncement/view-announcement-context': call => {
    // An announcement with its own text is sent inline as type 2; one without becomes type 1, with
    // the address of a PDF on the same origin.
    const { id, name, text } = needAnnouncement(need(call.query, 'id').id)
    return ok({ announcementName: name, announcementType: text ? 2 : 1, announcementContext: text ?? `${originOf(call)}/papers/recall.pdf?id=${id}` })
  },
  'GET /papers/recall.pdf': ({ query }) => ({ type: 'application/pdf', body: billPdf(`Recall_${String(query.id)}`) }),

  'POST /usecase/aftersale/recallorder': ({ body, user }) => {
    const found = needCase(body, user!)
    const { recallOrderDetail = [], ...given } = body as Fields & { recallOrderDetail?: Fields[] }
    const batches = found.batches.map(batch => {
      const quantity = recallOrderDetail.find(({ batchNo }) => batchNo === batch.batchNo)?.quantity ?? ''
      // Null means the batch wasn't filled in, while 0 is an answer: nothing goes back. The checks
      // below depend on telling them apart.
      return { ...batch, quantity: quantity === '' ? null : Number(quantity) }
    })
    const isNothing = batches.every(({ quantity }) => !quantity)
    // With nothing to return the case finishes at once, and `isSave` isn't even asked for.
    // Otherwise it decides between a draft and a final answer.
    const status = isNothing ? RecallStatus.finished : isYes(need(body, 'isSave').isSave) ? RecallStatus.saved : RecallStatus.sent

    // The same answer again, after one that was lost on its way back.
    const isRepeated = found.status === status && batches.every(({ quantity }, at) => quantity === found.batches[at]!.quantity)
    // Relies on the numeric order of `RecallStatus`: whatever lies above saved has been submitted
    // and can't change. It must come before the deadline check, so that a repeated answer still
    // succeeds when the time has run out in between.
    if (found.status > RecallStatus.saved) return isRepeated ? ok(true) : fail('该召回单已提交，请刷新后查看')
    // The times are compared as text, so both must keep the same format, largest unit first.
    if (needAnnouncement(found.announcementId).endTime < now()) return fail('已超过返回截止时间')
    // At least one batch needs a number. Quantities of 0 and blank pass and finish the case; two
    // blanks are refused here.
    if (batches.every(({ quantity }) => quantity === null)) return fail('请填写召回数量')
    // Blank counts as 0. Text that isn't a number has become NaN, which fails this comparison.
    if (!batches.every(({ quantity, ableReturnQuantity }) => (quantity ?? 0) <= ableReturnQuantity)) return fail('召回数量超过可退数量')
    // Courier details are needed only when goods are really sent, so a draft may leave them out
    // and stores empty strings.
    if (status === RecallStatus.sent) need(body, 'logisticsName', 'logisticsNo', 'logisticsNoUrl')

    const text = (field: string) => String(given[field] ?? '')
    // A case with nothing to return is logged as sent and finished together, so that `rowOf` still
    // finds a submit time for it.
    const entered = isNothing ? [RecallStatus.sent, status] : [status]
    // Reached only after all checks, so a refused answer leaves the case untouched. `found` is the
    // stored object itself, so this assignment is the save.
    Object.assign(found, {
      status,
      batches,
      courier: isNothing ? null : { logisticsName: text('logisticsName'), logisticsNo: text('logisticsNo'), logisticsNoUrl: text('logisticsNoUrl') },
      // Only the last save counts, and none where nothing goes back.
      history: [...(status === RecallStatus.sent ? found.history : []), ...entered.map(orderStatus => ({ orderStatus, createTime: now() }))],
    })
    return ok(true)
  },
}
