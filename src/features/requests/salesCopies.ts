/*
 * Builds the sales figures that go along with a regional decision, choosing by audit type which of
 * the request's lists is copied. The result has both keys for any type, with an empty list where
 * nothing applies.
 */
import { RegionalAudit, type RegionalGoods, type RegionalRequest } from './records'

/**
 * Copies each item without the named keys and keeps all others, unknown ones included; a null list
 * becomes empty.
 */
const without = (goods: RegionalGoods[] | null | undefined, ...keys: string[]) =>
  (goods ?? []).map(one => Object.fromEntries(Object.entries(one).filter(([key]) => !keys.includes(key))))

/** A decision on regional exclusive sales keeps the sales figures on which it was made. */
export function salesCopiesOf({ auditType, applyList, relieveList, commodityInfo }: Partial<RegionalRequest>) {
  const goods: Partial<Record<number, object[]>> = {
    [RegionalAudit.opening]: without(applyList, 'storeList', 'name', 'specifications'),
    [RegionalAudit.goods]: without(commodityInfo?.commodityList, 'name', 'specifications'),
  }
  // Each store gives one line under its commodity, so goods with two stores give two lines and
  // goods without stores give none.
  const released = auditType === RegionalAudit.release ? (relieveList ?? []) : []
  return {
    goodsSalesCopyInDtos: goods[Number(auditType)] ?? [],
    relieveGoodsSalesCopyInDtos: released.flatMap(({ commodityId, storeList }) =>
      (storeList ?? []).map(({ id, lastMonthBuyNum }) => ({ commodityId, customerId: id, lastMonthBuyNum })),
    ),
  }
}
