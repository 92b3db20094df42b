import { pathIn } from '@/core/requests/endpoints'
import type { Host } from '@/core/screen/host'
import { pause } from '@/core/screen/pause'
import { goodsEndpoints } from '../endpoints'
import type { LazyGoodsRecord } from '../records'
import { activityOf, withAreaActivities } from './cache'

const { AREA_GOODS_ACTIVITY, CUSTOMER_GOODS_ACTIVITY, LABELS } = goodsEndpoints

/** Once the prices are known, the goods wait no longer than this for their labels. */
const LABELS_WAIT_MS = 1_000

/** A page of goods with their activities and labels, by two requests for all of them. What fails is left out. */
export async function attachGoodsActivity(host: Host, goods: LazyGoodsRecord[], { customerId, areaId }: { customerId?: string; areaId?: string }) {
  if (!goods.length) return goods
  const ids = goods.map(({ id }) => id)
  const endpoint = customerId ? CUSTOMER_GOODS_ACTIVITY : AREA_GOODS_ACTIVITY
  const query = { url: pathIn(host.app, endpoint), commodities: ids.map(commodityId => ({ commodityId })), customerId, areaId }
  const asked = host.ask(LABELS, { ids })
  const rows = await withAreaActivities(host, host.ask(endpoint, query))
  const labels = await Promise.race([asked, pause(LABELS_WAIT_MS)])
  return goods.map((one): LazyGoodsRecord => {
    const isItsOwn = ({ commodityId }: { commodityId?: string }) => String(commodityId) === String(one.id)
    const { otcFlag, isConsistentPraise } = (labels?.success && labels.data?.find(isItsOwn)) || one
    return { ...one, otcFlag, isConsistentPraise, _metaActivity: activityOf(rows.find(isItsOwn)) }
  })
}
