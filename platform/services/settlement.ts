/*
 * Turns a cart into an order in two steps. settle prices the cart, compares the total with the
 * app's and keeps a settlement under a new id; submit finds that id, prices the cart afresh and
 * adds the order only if stock and total still hold. The settlements map carries the granted
 * activities, and later the order id, from one step to the other, so a settlement route must come
 * before its submit route. Customer carts and material carts share this path and differ in the
 * buyer and the destination.
 */
import { couponRow } from '../cart/coupons'
import { canBeBought } from '../cart/lines'
import { hasChanged, priceCart, type Buyer, type PricedLine } from '../cart/pricing'
import { deliveryTo, receiversOf } from '../cart/receiving'
import { amountOf, lineOf, total, type LineTerms } from '../orders/lines'
import { BuyerType, OrderType } from '../orders/order'
import { longId, records } from '../records'
import { need, ok, Refusal, type Fields, type Routes } from '../service'
import { addressesOf } from '../stores/addresses'
import { PaidBy } from '../stores/bills'
import { areaNameOf, customerById, needCustomer, qualificationTypeOf } from '../stores/customers'
import { goodsById } from '../stores/goods'
import { addOrder, toOwnAddress, type NewOrder } from '../stores/orders'

/** By the id of each settlement, the activities that it granted and the order that it has become. Submitted again, it answers that one. */
const settlements = records(() => new Map<string, { activities: unknown; orderId?: string }>())

function settle(buyer: Buyer, body: unknown) {
  const { preview, result } = priceCart(buyer, body)
  // Either of two figures will do: with a preview of 100 and a result of 90, the app may send 100
  // or 90, but 95 is refused. Text that isn't a number becomes NaN, which equals neither.
  const sent = Number(need(body, 'orderAmountSum').orderAmountSum)
  // After a shortage the app sends the platform's own figure back.
  if (sent !== preview && sent !== result.orderAmountSum) throw hasChanged()
  // Entries are never deleted from the map, so its size plus one doesn't repeat a number while the
  // map lives.
  const id = longId(78, settlements.current.size + 1)
  settlements.current.set(id, { activities: result.activities })
  return ok({ id, ...result })
}

/** A delivery that is named must be the one that goes there. An app that couldn't ask for it names none. */
function deliveryIn(body: unknown, areaId: unknown) {
  const delivery = deliveryTo(areaId)
  // The default applies only when the field is left out. Then the delivery is compared with itself
  // and passes, whereas a null that is sent is compared as it stands.
  const { logisticsDocmentId = delivery.id } = body as Fields
  if (logisticsDocmentId !== delivery.id) throw new Refusal('配送方式与收货地址不符')
  return delivery
}

/** The store that is named must be one of the customer's. */
function shipmentIn(body: unknown) {
  const { customerId, receivingCustomerId } = need(body, 'customerId', 'receivingCustomerId')
  const receiver = receiversOf(needCustomer(customerId)).find(({ id }) => id === receivingCustomerId)
  if (!receiver) throw new Refusal('收货门店不存在')
  // The cart stays that of customerId even when the goods go to another of its stores, so the
  // delivery is chosen by the receiver's area and not the owner's.
  return { ownerId: customerId, receiver, delivery: deliveryIn(body, receiver.area.id) }
}

/** Makes the order of a settlement, once. `addressed` says whose cart it takes, and where it goes. */
function submit(body: unknown, addressed: () => [Buyer, Omit<NewOrder, 'lines'>]) {
  const { id, orderAmountSum } = need(body, 'id', 'orderAmountSum')
  const settlement = settlements.current.get(id)
  if (!settlement) throw new Refusal('结算信息已失效，请重新结算')
  // Answered before anything is priced, because the first submission has already taken the bought
  // goods out of the cart.
  if (settlement.orderId) return ok({ id: settlement.orderId })

  // Called only now, so that the address is checked just for a settlement that still has to become
  // an order.
  const [buyer, particulars] = addressed()
  // A material cart falls back on the activities kept at settlement when the body names none.
  // Other carts are priced from the body as sent.
  const claimed = buyer.isMaterial ? { activities: settlement.activities, ...(body as Fields) } : body
  const { cart, bought, exchanged, gifts, reduction, isIntention, coupon, result } = priceCart(buyer, claimed)
  if (result.isCommodityUnderstock) throw new Refusal('商品库存不足')
  // Unlike a shortage of the bought goods, this is answered as a success carrying the priced
  // result. No order is made and the settlement stays open, so it can be submitted again.
  if (result.isExchangeCommodityUnderstock || result.isFreebieCommodityUnderstock) return ok(result)
  // Only the fresh total counts here, not the preview that settle also accepts. A cart or price
  // that has moved since then stops the order.
  if (Number(orderAmountSum) !== result.orderAmountSum) throw hasChanged()

  const lines = (priced: PricedLine[], list: LineTerms['list']) => priced.map(({ goods, count, price }) => lineOf(goods, count, { list, actualPrice: price }))
  const [goodsLines, giftLines] = [lines(bought, 'goodsList'), lines(gifts, 'giftList')]
  // Exchange lines are left out, so their price cut doesn't enter dealersOfferAmount below.
  const discounted = [...goodsLines, ...giftLines]
  // These join the reduction and the price cuts in one figure. If the lines come to 120 at
  // payablePrice and to 100 by amountOf's default, with a reduction of 5 and preferentials of 3
  // and 2, dealersOfferAmount is 120 - 100 + 5 + 3 + 2 = 30.
  const { customerPreferential, couponPreferential } = result
  // Later keys win over the particulars, so buyerType is fixed here whatever the caller passes.
  // Spreading a false isIntention adds no keys, which leaves orderType and orderPayType unset for
  // ordinary orders.
  const order = addOrder({
    ...particulars,
    buyerType: BuyerType.salesman,
    ...(isIntention && { orderType: OrderType.intention, orderPayType: PaidBy.transfer }),
    lines: [...goodsLines, ...lines(exchanged, 'exchangeList'), ...giftLines],
    fee: {
      // A salesman's order tells all that was taken off, but for exchange goods, under this one name.
      dealersOfferAmount: total([amountOf(discounted, 'payablePrice'), -amountOf(discounted), reduction, customerPreferential, couponPreferential]),
      payableFreight: result.isFreeShipping ? 0 : result.payableFreight,
      actualAmount: result.orderAmountSum,
    },
    coupons: coupon && [couponRow(coupon)],
    returnedCoupons: result.activityReturnCoupons.map(({ issueName, issueNumber }) => ({ couponName: issueName, number: issueNumber })),
  })
  // The cart is emptied only after addOrder has returned, so a failure before that keeps it whole.
  // Goods in it that weren't bought stay.
  for (const { goods } of bought) cart.delete(goods.id)
  coupon?.orderIds.push(order.id)
  // From here on, a repeated submission gets this order's id.
  settlement.orderId = order.id
  return ok({ id: order.id })
}

export const routes: Routes = {
  'POST /query/order/order/check-order-commodity': ({ body }) => {
    const { customerId } = need(body, 'customerId', 'businessType', 'commodityIds')
    const goods = (body as { commodityIds: string[] }).commodityIds.map(goodsById)
    const customer = customerById(customerId)
    // Ids that match no goods count as expired too. Returning here also means that the lines below
    // can rely on every entry being present.
    if (goods.some(one => !one || !canBeBought(one, customerId))) return ok({ isOk: false, code: 1, msg: '部分商品已失效' })
    if (!customer || qualificationTypeOf(customer) !== '资质过期') return ok({ isOk: true, code: 0, msg: '' })
    const orderFailCommoditys = goods.map(one => ({ commodityName: one!.name, specifications: one!.specifications }))
    return ok({ isOk: false, code: 0, msg: '客户的经营许可证已过期，请重新提交首营资料。', orderFailCommoditys })
  },

  'POST /query/order/confirm/settlement': ({ body }) => {
    const customer = needCustomer(need(body, 'customerId').customerId)
    if (!customer.isEnable) throw new Refusal('该客户已被禁用', 40_000)
    return settle({ ownerId: customer.id, receiver: customer }, body)
  },
  'POST /query/order/confirm/wl/settlement': ({ body }) => {
    const { customerId } = need(body, 'customerId', 'businessType')
    // The area may still be missing at this step, whereas wl-submit demands it.
    return settle({ ownerId: customerId, isMaterial: true, areaId: (body as { receivingAreaId?: string }).receivingAreaId }, body)
  },
  'POST /query/order/confirm': ({ body }) => settle(shipmentIn(body), body),

  'GET /query/person/customer/get-order-customers-saleman': ({ query }) => {
    const customer = needCustomer(query.customerId)
    const stores = receiversOf(customer)
    // isMain is set only where there is a choice: of three stores, those without a head office get
    // true and the others false, while a lone store gets undefined. isDefault compares the records
    // themselves, so it relies on receiversOf handing back the same object as needCustomer.
    return ok(stores.map(store => ({
      customerId: store.id,
      customerName: store.name,
      isMain: stores.length > 1 ? !store.headOfficeId : undefined,
      areaId: store.area.id,
      areaName: areaNameOf(store),
      address: store.street,
      receivingMan: store.contact,
      phone: store.phone,
      isDefault: store === customer,
      isLastLogistics: false,
    })))
  },
  'GET /query/aftersale/logistics/salesman/logistics-docment': ({ query }) => ok(deliveryTo(need(query, 'areaId').areaId)),

  'POST /usecase/order/submit': ({ body, user }) => submit(body, () => {
    const { ownerId, receiver, delivery } = shipmentIn(body)
    // An app that sends no invoice fields gets type 0, made out to the customer who owns the cart.
    const { invoiceType = 0, invoiceCustomerId = ownerId } = body as Fields
    return [{ ownerId, receiver }, {
      customerId: ownerId,
      salesmanId: user!.id,
      invoiceType: Number(invoiceType),
      invoiceCustomerId: String(invoiceCustomerId),
      receiver: { name: receiver.contact, phone: receiver.phone, areaName: areaNameOf(receiver), street: receiver.street },
      expressCompanyName: delivery.logistics,
    }]
  }),
  'POST /usecase/order/submit/wl-submit': ({ body, user }) => submit(body, () => {
    const { receivingAreaId: areaId, receivingAddress } = need(body, 'receivingAreaId', 'receivingAreaName', 'receivingAddress')
    // Area and address text must both match one of the user's own addresses, so free text can't
    // become a destination.
    const address = addressesOf(user!).find(own => own.areaId === areaId && own.address === receivingAddress)
    if (!address) throw new Refusal('收货地址不存在')
    // The cart is kept under the salesman's userId here, not under a customer's id.
    return [{ ownerId: user!.userId, isMaterial: true, areaId }, { ...toOwnAddress(address), expressCompanyName: deliveryIn(body, areaId).logistics }]
  }),
}
