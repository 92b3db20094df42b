/*
 * Traces a box of a drug by its code, behind a captcha. A captcha must be fetched first, because
 * the lookup accepts only ids that were handed out and kept in captchaIds. The drug found is then
 * joined with a completed order that sold it.
 */
import dayjs from 'dayjs'
import { captchaPicture } from '../captchaPicture'
import { records } from '../records'
import { fail, ok, type Routes } from '../service'
import { OrderStatus } from '../orders/order'
import { needCustomer, salesmanOfCustomer, typeNameOf } from '../stores/customers'
import { goods, type Goods } from '../stores/goods'
import { orders } from '../stores/orders'
import { DAY, inDays } from '../times'

const CAPTCHA_TEXT = '2468'
const captchaIds = records((): string[] => [])

/** One box of each drug can be traced. */
const traceCodeOf = ({ barCodes }: Goods) => `8100000${barCodes}`

/**
 * The dosage form is read from the name: 感冒灵颗粒 gives 颗粒剂, and a name without a known form gives
 * 其他. The validity is counted in whole months from manufacture to expiry.
 */
function traceOf(drug: Goods) {
  // The first completed order with a line of this drug, whoever sold it. If there is none, buyer
  // stays undefined and orders is null.
  const sale = orders.current.find(({ status, lines }) => status === OrderStatus.completed && lines.some(({ commodityId }) => commodityId === drug.id))
  const buyer = sale && needCustomer(sale.customerId)
  return {
    code: traceCodeOf(drug),
    productLogoUrl: drug.logo,
    productName: drug.name,
    productType: drug.businessScope,
    packingSpecs: drug.specifications,
    preparationType: /颗粒|胶囊|片|丸|散/.exec(drug.name)?.[0].concat('剂') ?? '其他',
    validityDate: dayjs(drug.expiryDate).diff(drug.manufactureTime, 'month'),
    approvalNumber: drug.approvalNumber,
    approvalNumberDate: `${inDays(900)} 00:00:00`,
    approvalNumberDateString: inDays(900),
    manufacturer: drug.manufacturerName,
    holderName: drug.manufacturerName,
    manufactureDateName: dayjs(drug.manufactureTime).format(DAY),
    manufactureValidityDateName: drug.expiryDate,
    batchNo: dayjs(drug.manufactureTime).format('YYMMDD01'),
    companyName: '贝索林医药供应链管理（成都）有限公司',
    orders: buyer
      ? [{
        orderTime: sale.createTime, orderCode: sale.orderNo, customerName: buyer.name, customerType: typeNameOf(buyer),
        salesmanName: salesmanOfCustomer(buyer).name,
      }]
      : null,
  }
}

export const routes: Routes = {
  'GET /query/person/customer-register/captcha': () => {
    // Ids are only added, so the length plus one is a new number, starting with captcha-1. It also
    // goes into the drawing of the picture.
    const number = captchaIds.current.length + 1
    const captchaId = `captcha-${number}`
    captchaIds.current.push(captchaId)
    return ok({ captchaId, captchaBase64: captchaPicture(CAPTCHA_TEXT, number).toString('base64') })
  },

  'GET /query/order/TraceCode/find-by-captcha': ({ query }) => {
    // Both must fit: an id handed out before, and the text that was drawn.
    if (!captchaIds.current.includes(String(query.captchaId)) || query.captchaCode !== CAPTCHA_TEXT) return fail('请输入正确的验证码', 412)
    // Goods without a businessScope are passed over. A code that fits no drug is answered with
    // null, not with a failure, which is kept for the captcha.
    const drug = goods.current.find(one => one.businessScope && traceCodeOf(one) === query.code)
    return ok(drug ? traceOf(drug) : null)
  },
}
