/*
 * Shapes the server's goods detail into what the screen lists: labelled attribute rows,
 * introduction markup, sorted media and the quantity ranges of a price ladder. The functions share
 * no state and leave their input unchanged.
 */
import { healthCareNames, MediaType, type CommodityDetail, type CommodityInfomation, type LadderTier } from '../records'

const COPYABLE = ['批准文号', '条形编码', '生产企业', '产地', '医保代码']

/** The rows of "规格参数". The server writes "/" for what goods don't have. */
export const attributeRows = (rows: Record<string, string | undefined>) =>
  Object.entries(rows).map(([label, value]) => {
    const val = value === '/' ? '' : (value ?? '')
    return { label, val, isCopyable: !!val && COPYABLE.includes(label) }
  })

/**
 * A row without a value stays in the list with an empty `val`; only the country code's row is left
 * out altogether. A health care type of 0 is looked up as 1, a missing one as 0.
 */
export const baseAttributes = (goods: CommodityInfomation) =>
  attributeRows({
    商品名称: goods.name,
    商品分类: goods.operationalClassifyParents?.map(({ name }) => name).join('>'),
    包装规格: goods.specifications,
    件装数量: goods.packageQuantity?.toString(),
    批准文号: goods.approvalNumber,
    条形编码: goods.barCodes,
    生产日期: goods.manufactureTime?.split(' ')[0],
    效期优于: goods.expiryDate,
    生产企业: goods.manufacturerName,
    产地: goods.origin,
    医保类型: healthCareNames[goods.healthCareType === 0 ? 1 : (goods.healthCareType ?? 0)],
    医保代码: goods.medicalInsuranceCode,
    经营范围: goods.businessScope?.join(','),
    ...(goods.countryCode && { 国家码: goods.countryCode }),
  })

/**
 * The list is copied first, because `sort` works in place and would reorder the server's answer.
 */
export const extendedAttributes = ({ commodityIntroduction }: Pick<CommodityDetail, 'commodityIntroduction'>) =>
  [...(commodityIntroduction ?? [])]
    .sort((a, b) => a.sort - b.sort)
    .map(({ propertyName, propertyValue }) => ({ propertyName, markup: (propertyValue ?? '').replace(/\r?\n/g, '<br>') }))

/** Videos first. */
export const mediaOf = ({ commodityPreview }: Pick<CommodityDetail, 'commodityPreview'>) =>
  (commodityPreview ?? []).filter(({ type, icon }) => type === MediaType.picture || icon).sort((a, b) => b.type - a.type || a.sort - b.sort)

/** The quantities for which a tier of the ladder holds. */
export function rangeOf(ladder: readonly LadderTier[], place: number, unit: string) {
  // With steps of 10, 20 and 30, place 0 has nothing below it and gives 1-10, place 1 gives 11-20,
  // and the last is open and names the step below, 20. A ladder of one step starts at 1.
  const below = ladder[place - 1]?.count
  return place === ladder.length - 1 ? `${below ?? 1}${unit}以上` : `${(below ?? 0) + 1}-${ladder[place]!.count}${unit}`
}
