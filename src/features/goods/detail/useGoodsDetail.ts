/*
 * Loads the goods detail for a customer, for an area or for neither, as four separate records. The
 * product joins the goods with the activity found for them, and its failure is the one that
 * `useLeaveOnFailure` watches. A changed filing of the same customer loads the product and the
 * recommendations anew.
 */
import { explain, mapResult } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useLeaveOnFailure } from '@/core/screen/useLeaveOnFailure'
import { useRecord } from '@/core/screen/useRecord'
import { toast } from '@/core/feedback/toast'
import { activityOf, withAreaActivities } from '../activities/cache'
import { customerCart, expectQuantities } from '../buying/quantities'
import { goodsEndpoints, withGoods } from '../endpoints'
import type { DetailQuery } from '../records'

const { AREA_GOODS_ACTIVITY, DESCRIPTION, DETAIL, LABELS, RECOMMENDED } = goodsEndpoints

/** All that the detail shows, asked for side by side. The goods wait for their activity, so that no wrong price flashes up. */
export function useGoodsDetail(commodityId: string, customerId?: string, areaId?: string) {
  const host = useHost()
  // A customer takes precedence over an area. With neither, only the goods' id is sent.
  const requestParams: DetailQuery = {
    commodityId,
    ...(customerId ? { customerId, commodityUseDestination: 2 } : areaId && { areaId, commodityUseDestination: 1 }),
  }

  const product = useRecord(getProduct)
  const recommended = useRecord(() => host.ask(RECOMMENDED, requestParams))
  useLeaveOnFailure(product)
  host.on('filingChanged', filing => filing.customerId === customerId && Promise.all([product.reload(), recommended.reload()]))
  return {
    product,
    description: useRecord(() => host.ask(DESCRIPTION, requestParams)),
    labels: useRecord(() => host.ask(LABELS, { ids: [commodityId] })),
    recommended,
  }

  async function getProduct() {
    // Called before the request goes out; the function it returns is given the goods once they
    // have arrived.
    const noteQuantities = customerId ? expectQuantities(customerCart(customerId)) : undefined
    // Not awaited here, so that this request and the one for the goods run at the same time.
    const activity = getCommodityActivity()
    const answer = withGoods(await host.ask(DETAIL, requestParams))
    if (!answer.success) {
      explain(answer)
      return answer
    }
    const goods = answer.data.commodityInfomation
    noteQuantities?.([goods])
    const found = await activity
    if (goods.isOutBusinessScope && host.isOnTop()) toast('该商品已超出您的经营范围\n无法购买')
    return mapResult(answer, detail => ({ detail, found }))
  }

  // Only one commodity is asked about, so the first row is the answer. For a customer a failed
  // request merely means no activity, and the goods are still shown.
  async function getCommodityActivity() {
    const asked = host.ask(AREA_GOODS_ACTIVITY, { commodities: [{ commodityId }], areaId, customerId: '' })
    if (!customerId) return activityOf((await withAreaActivities(host, asked))[0])
    // A customer's price doesn't depend on it.
    const answer = await asked
    return answer.success ? activityOf(answer.data?.[0]) : undefined
  }
}
