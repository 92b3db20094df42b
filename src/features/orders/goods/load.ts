import { succeeded } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { goodsEndpoints } from '@/features/goods/endpoints'
import { orderEndpoints } from '../endpoints'
import { goodsBlocks, groupGoods, labelledIds } from './groups'

const LABELS_AT_ONCE = 50

/** It succeeds as soon as the goods are there: their sheet slides in while their labels come. */
export async function loadOrderGoods(host: Host, orderId: string, buyerType: number) {
  const answer = await host.ask(orderEndpoints.QUERY_ORDER_COMMODITYS, { orderId })
  if (!answer.success) return answer
  const goods = answer.data ?? {}
  const groups = groupGoods(goods)
  return succeeded(getGoodsTags(host, labelledIds(goods)).then(labels => goodsBlocks(groups, 'order', buyerType, labels)))
}

/** Labels that don't come are done without. */
async function getGoodsTags(host: Host, all: string[]) {
  const inBatches = Array.from({ length: Math.ceil(all.length / LABELS_AT_ONCE) }, (_, at) => all.slice(at * LABELS_AT_ONCE, (at + 1) * LABELS_AT_ONCE))
  const batches = host.app === 'main' ? [all] : inBatches
  const answers = await Promise.all(batches.map(ids => host.ask(goodsEndpoints.LABELS, { ids })))
  return answers.flatMap(answer => (answer.success && answer.data) || [])
}
