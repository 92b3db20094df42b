/*
 * Loads the goods of a zone or an activity page by page. An answer serves twice: its cart
 * quantities are noted for the steppers, and its rows go to the list stamped with their time of
 * arrival.
 */
import type { Endpoint } from '@/core/requests/endpoints'
import { explained, mapResult } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { usePagedList, type PagedListOptions } from '@/core/screen/usePagedList'
import { customerCart, expectQuantities } from '@/features/goods/buying/quantities'
import { asCurrent } from '@/features/goods/legacy/records'
import type { GoodsPageRequest } from '../endpoints'
import type { ZoneGoods } from '../records'

/** The goods of the zone or the activity with this id. What the cart holds of them goes to where all steppers read it. */
export function useZoneGoods<Query>(
  endpoint: Endpoint<GoodsPageRequest & Query, ZoneGoods[] | null>,
  Id: string,
  options: Pick<PagedListOptions<ZoneGoods, Query>, 'query' | 'immediate'>,
) {
  const host = useHost()
  return usePagedList<ZoneGoods, Query>({
    ...options,
    id: goods => goods.Id,
    async load({ pageIndex, pageSize }, query) {
      // Taken before the request goes out, as in `askDetail`, and used only if the answer is a
      // success.
      const note = expectQuantities(customerCart(''))
      // `query` is spread last, so a key in it named like the id or the paging would replace them.
      const answer = await host.ask(endpoint, { Id, PageNo: pageIndex, PageSize: pageSize, ...query }).then(explained())
      if (answer.success) note((answer.data ?? []).map(goods => asCurrent(goods)))
      // `clockOf` needs this time to take off what has passed since the answer.
      return mapResult(answer, rows => (rows ?? []).map(goods => ({ ...goods, answeredAt: Date.now() })))
    },
  })
}
