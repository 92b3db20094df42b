/*
 * Lists, details, creates and cancels applications for goods documents, on paper or electronic.
 * Reading and cancelling go through applicationsOf, which keeps to applications of the calling
 * user's customers. summaryOf gives the fields common to the list and the detail, and
 * awaitsPayment decides both the shown status and how fits treats it. A new application passes its
 * checks before addApplication stores it: an electronic one is stored as done at once, while a
 * paper one first needs an area, a contact and a fee that still holds.
 */
import dayjs from 'dayjs'
import { fail, need, ok, paged, Refusal, type Fields, type Routes } from '../service'
import { areaById } from '../stores/areas'
import { customersOf, needCustomer } from '../stores/customers'
import {
  addApplication, amountOf, applications, ApplyType, awaitsPayment, closeApplication, feeOf, fees, HandleStatus, type Application,
} from '../stores/documents'
import { goodsById } from '../stores/goods'
import type { Salesman } from '../stores/salesmen'
import { TIME } from '../times'

/**
 * The largest number accepted in one application: 200 ids pass and 201 are refused. The ids are
 * counted as sent, so a repeated one counts twice.
 */
const MOST_VARIETIES = 200
const documentTypes = ['商品基础资料', '生产厂家资料', '药品注册批件', '质量标准', '包装与说明书']
/**
 * Indexed by payment.paidBy. The first entry occupies index 0, so that 1 gives 微信支付 and 3 gives
 * 银行转账.
 */
const payMethods = ['', '微信支付', '支付宝', '银行转账']

/**
 * The customer ids go into a Set so that the store is filtered in one pass without searching the
 * customer list for each application.
 */
function applicationsOf(user: Salesman) {
  const his = new Set(customersOf(user).map(({ id }) => id))
  return applications.current.filter(({ customerId }) => his.has(customerId))
}

/**
 * Searches the user's own applications, so the id of someone else's is refused with the same
 * message as an id that does not exist.
 */
function needApplication(user: Salesman, id: string) {
  const application = applicationsOf(user).find(application => application.id === id)
  if (!application) throw new Refusal('申请不存在')
  return application
}

/**
 * Waiting for payment takes precedence over handleStatus in the shown text. Otherwise handleStatus
 * is the index into the four names, so their order must follow the numbers of HandleStatus.
 */
const summaryOf = (application: Application) => ({
  id: application.id,
  applyType: application.applyType,
  applyTypeStr: application.applyType === ApplyType.paper ? '纸质' : '电子',
  customerName: needCustomer(application.customerId).name,
  showStatusStr: awaitsPayment(application) ? '待支付' : ['待处理', '处理中', '已处理', '已关闭'][application.handleStatus],
  applyNumber: application.applyNumber,
  paidAmount: amountOf(application),
})

/**
 * Goods that can no longer be found are dropped by flatMap: three ids with one unknown give two
 * entries.
 */
const varietiesOf = ({ commodityIds }: Application) =>
  commodityIds.flatMap(id => goodsById(id) ?? []).map(({ id, name, logo, specifications, expiryDate, price }) =>
    ({ id, commodityName: name, icon: logo, specifications, expiryDate, originalPrice: price }))

function detailOf(application: Application) {
  const { time, packageWay, packageDataTypes, varietyAmount, logisticsAmount, handleStatus, payment, isRefunded, applyNumber } = application
  // The amount is worked out once and used for both payInfo and refundInfo, so the two agree. The
  // refund number replaces the first two characters of applyNumber with TK, so AB123 would become
  // TK123.
  const amount = amountOf(application)
  const refund = { refundStatus: 5, refundAmount: amount, refundAccountTypeStr: '原路退回', createTime: time, refundNo: `TK${applyNumber.slice(2)}` }
  // A refunded application may still carry its payment, so isRefunded is tested first and gives 5
  // where the payment alone would give 3. packageWay counts from 1, hence the minus one, and an
  // application without it keeps the field undefined.
  return {
    ...summaryOf(application),
    createTime: time,
    packageWayStr: packageWay && ['按商品打包', '按资料类型打包'][packageWay - 1],
    packageDataType: packageDataTypes?.join(','),
    varietyAmount,
    logisticsAmount,
    payStatus: isRefunded ? 5 : payment ? 3 : 1,
    handleStatus,
    payInfo: payment && { amount, payMethodStr: payMethods[payment.paidBy], createTime: dayjs(payment.time).format(TIME), serialNumber: payment.number },
    refundInfo: isRefunded ? refund : null,
  }
}

/**
 * A filter that is not given lets everything through. Times are compared as text, which gives the
 * right order only while both sides use the same format running from year down to second. An
 * application awaiting payment is kept out of a handleStatus search, in line with the 待支付 it shows
 * in the list.
 */
const fits = (application: Application, { startTime, endTime, applyType, handleStatus, payStatus }: Fields) =>
  (!startTime || application.time >= String(startTime)) &&
  (!endTime || application.time <= String(endTime)) &&
  (!applyType || application.applyType === Number(applyType)) &&
  (!handleStatus || (application.handleStatus === Number(handleStatus) && !awaitsPayment(application))) &&
  (!payStatus || awaitsPayment(application))

/** One-time applications for the papers of some goods. */
export const routes: Routes = {
  'GET /query/aftersale/papertempfirstauth/info': ({ query, user }) => {
    const found = applicationsOf(user!).filter(application => fits(application, query))
    return paged(found.map(application => ({ ...summaryOf(application), applyTime: application.time, commodityInfos: varietiesOf(application) })), query)
  },
  'GET /query/aftersale/papertempfirstauth/details': ({ query, user }) =>
    ok(detailOf(needApplication(user!, need(query, 'paperTempFirstAuthId').paperTempFirstAuthId))),
  'GET /query/aftersale/papertempfirstauth/feeinfo': () => ok(fees),
  'GET /query/aftersale/papertempfirstauth/packagedatatype-list': () => ok(documentTypes),

  'POST /usecase/aftersale/papertempfirstauth/apply-new': ({ body }) => {
    const given = need(body, 'customerId', 'applyType', 'commodityIds')
    const { commodityIds, packageDataTypes, amount } = body as { commodityIds: string[]; packageDataTypes?: string[]; amount?: string }
    const draft = { customerId: needCustomer(given.customerId).id, applyType: Number(given.applyType), commodityIds }
    if (commodityIds.length > MOST_VARIETIES) return fail(`单次最多申请${MOST_VARIETIES}个品种`)

    // Electronic applications return from this branch, so the area, contact and fee checks below
    // apply to the other kind. They are stored with HandleStatus.done and need a package way and
    // data types instead.
    if (draft.applyType === ApplyType.electronic) {
      const packageWay = Number(need(body, 'packageWay', 'packageDataTypes').packageWay)
      return ok({ id: addApplication({ ...draft, packageWay, packageDataTypes, handleStatus: HandleStatus.done }).id })
    }
    if (!areaById(need(body, 'areaFullName', 'areaId', 'contactName', 'contactPhone').areaId)) return fail('地区不存在')
    // The client may send the amount it showed. It is compared with the fee for the current number
    // of goods, so an application shown at 30 is refused if the fee now comes to 35. Without an
    // amount the comparison is skipped.
    if (amount && Number(amount) !== amountOf(feeOf(draft.applyType, commodityIds.length))) return fail('费用已变化，请重新申请')
    return ok({ id: addApplication(draft).id })
  },
  'POST /usecase/pay/order/apply-refund-pager-temp-first': ({ body, user }) => {
    const application = needApplication(user!, need(body, 'id').id)
    // Cancelling is possible only while the application is still waiting. The test must stay ahead
    // of closeApplication, which would otherwise also run on applications already being handled.
    if (application.handleStatus !== HandleStatus.waiting) return fail('该申请当前不能取消')
    closeApplication(application)
    return ok()
  },
}
