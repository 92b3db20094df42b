import { useHost } from '@/core/screen/useHost'
import type { ListedGoods } from '../records'

/** Goods of an activity zone open the zone's own detail; a tap on any others is their list's business. */
export function useZoneTap(otherwise: () => void) {
  const host = useHost()
  return ({ SourceGoodsSkuId, Id, RuleText }: Pick<ListedGoods, 'SourceGoodsSkuId' | 'Id' | 'RuleText'>) =>
    SourceGoodsSkuId && Id ? host.open('PrefectureDetails', { goodsId: Id, ConfigType: 1, RuleText }) : otherwise()
}
