/*
 * Handles filings, the applications that let a customer buy goods marked isPurchaseRequired. One
 * group of requests lists customers, the goods already applied for and the goods still open, with
 * goodsRow giving goods the same shape throughout. Submitting checks the customer, photos,
 * certificates and each of the goods before it replaces filings.current in one assignment. A
 * filing belongs to a pair of customer and goods, which is why lookups and replacement use both
 * ids.
 */
import { holdsWord, needTexts, textsOf } from '../fields'
import { need, ok, paged, Refusal, type Fields, type Routes } from '../service'
import { activityOf } from '../stores/activities'
import { addressOf, customersOf, needCustomer } from '../stores/customers'
import { fileOf } from '../stores/files'
import { filingOf, filings, FilingStatus, type Filing } from '../stores/filings'
import { goods, goodsById, type Goods } from '../stores/goods'

/**
 * Keyed by the filing's status. There are two rejections: 3 invites the user to edit the filing, 5
 * sends him to the sales assistant.
 */
const statusTexts: Record<number, string> = { 1: '审核中', 2: '审核通过', 3: '审核驳回，点击修改', 4: '已失效，点击重新申请', 5: '审核驳回，请联系事业部销售助理' }
/** How the first-business file numbers its licences. */
const xtypes: Record<string, number> = { 营业执照: 1, 药品经营许可证: 2, 医疗机构执业许可证: 4 }

/**
 * activityInfo is null for goods without an activity, so a client can test that one field.
 */
function goodsRow(one: Goods) {
  const { id, logo, name, specifications, unit, healthCareType, countryCode } = one
  const activity = activityOf(one)
  return { id, logo, name, specifications, unit, healthCareType, countryCode, activityInfo: activity ? { type: activity.activityType } : null }
}

/**
 * Unknown goods and goods that need no filing are refused with the same message, so callers get
 * back only goods that require one.
 */
function needFiledGoods(id: string) {
  const found = goodsById(id)
  if (!found?.isPurchaseRequired) throw new Refusal('该商品无需备案')
  return found
}

/**
 * The entry comes unchecked from the request body, so need tests its four fields first. The type
 * becomes a number and the day gets a time: 2026-01-31 turns into 2026-01-31 00:00:00.
 */
function certificateIn(entry: unknown) {
  const fields = need(entry, 'certificateType', 'certificatePhotoUrl', 'certificateNumber', 'certificateExpiryDay')
  return { ...fields, certificateType: Number(fields.certificateType), certificateExpiryDay: `${fields.certificateExpiryDay} 00:00:00` }
}

/** Applications for goods that a customer must be filed for. */
export const routes: Routes = {
  'GET /query/commodity/purchased/saleseman-customers-infos': ({ query, user }) => {
    const found = customersOf(user!).filter(({ name, isEnable }) => isEnable && holdsWord(query.QueryValue, name))
    return paged(found.map(customer => ({ customerId: customer.id, customerName: customer.name, address: addressOf(customer) })), query)
  },

  'GET /query/commodity/purchased/apply-commodity': ({ query }) => {
    const { id, name } = needCustomer(query.customerId)
    const commoditySimOutDtos = filings.current
      .filter(({ customerId }) => customerId === id)
      .map(({ commodityId, status }) => ({ ...goodsRow(goodsById(commodityId)!), purchaseAuditStatus: status, purchaseAuditStatusTxt: statusTexts[status] }))
    return ok({ customerName: name, commoditySimOutDtos })
  },

  'GET /query/commodity/purchased/notapply-commodity': ({ query }) => {
    const customer = needCustomer(query.customerId)
    // Ids arrive as one comma-separated text, so 'a,b' leaves out a and b. A missing parameter
    // becomes the text 'undefined', which simply matches no ordinary id.
    const leftOut = String(query.NotApplyCommodityIds).split(',')
    // Goods with a filing in whatever status are left out here, even a rejected one, since the
    // apply-commodity list shows those.
    return ok(goods.current.filter(({ id, isPurchaseRequired }) => isPurchaseRequired && !filingOf(id, customer.id) && !leftOut.includes(id)).map(goodsRow))
  },

  'GET /query/commodity/purchased/commodity-infos': ({ query }) => ok(needTexts(query, 'commodityIds').map(needFiledGoods).map(goodsRow)),

  'GET /query/commodity/purchased/detail': ({ query }) => {
    const { commodityId, customerId } = need(query, 'commodityId', 'customerId')
    const filing = filingOf(commodityId, customerId)
    if (!filing) throw new Refusal('备案申请不存在')
    return ok({ ...filing, commoditySimInfos: [goodsRow(needFiledGoods(commodityId))] })
  },

  'GET /query/person/customer/customer-by-id': ({ query }) => {
    const { id, name, type, businessNature } = needCustomer(query.customerId)
    return ok({ id, customerName: name, customerType: type, businessNature })
  },

  'GET /query/person/customer-business-information/autofill': ({ query }) =>
    ok({ zzInfos: fileOf(needCustomer(query.customerId)).zzInfos.map(licence => ({ ...licence, xtype: xtypes[licence.name] ?? 0 })) }),

  'POST /usecase/commodity/customer-commodity-purchase/submit-audit': ({ body }) => {
    const { id: customerId } = needCustomer(need(body, 'customerId', 'customerType', 'terminalType').customerId)
    const doorHeadPhotos = needTexts(body, 'doorHeadPhotos')
    // Accepts no certificate, a single one or a list. A missing value becomes an empty list, one
    // object c becomes [c], and [a, b] stays [a, b] after flat.
    const certifications = [(body as Fields).purchaseCertificates ?? []].flat().map(certificateIn)
    // The new filings are all built before the store is touched, so a refusal on the third goods
    // also keeps the first two from being saved.
    const added = needTexts(body, 'commodityIds').map(needFiledGoods).map(({ id: commodityId, name }): Filing => {
      const before = filingOf(commodityId, customerId)?.status
      // Without an earlier filing before is undefined and the goods pass. A rejected or expired
      // filing may be applied for again; any other status blocks the whole submission.
      if (before && before !== FilingStatus.rejected && before !== FilingStatus.expired) throw new Refusal(`${name}已有备案申请，请勿重复提交`)
      return { customerId, commodityId, status: FilingStatus.underReview, remark: '', doorHeadPhotos, certifications }
    })
    const ids = textsOf((body as Fields).commodityIds)
    // Earlier filings of this customer for the submitted goods are dropped and the new ones placed
    // in front. Both conditions are needed: testing the goods alone would delete other customers'
    // filings.
    filings.current = [...added, ...filings.current.filter(other => other.customerId !== customerId || !ids.includes(other.commodityId))]
    return ok()
  },
}
