/*
 * Turns the server's detail of a material into the shapes that the shared goods screens take: an
 * offer, a list of pictures and rows of attributes. The three functions are independent of each
 * other and keep no state.
 */
import { present } from '@/core/values/present'
import { attributeRows, mediaOf } from '@/features/goods/detail/attributes'
import type { Offer } from '@/features/goods/detail/offer'
import { MediaType, type CommodityDetail, type CommodityInfomation } from '@/features/goods/records'

/** A material is offered at the price that the server names, without activity, ladder, labels or filing. */
export function materialOffer({ commodityInfomation: info, stock }: CommodityDetail): Offer {
  const { id, name, logo, specifications, unit, commodityType, isNewProduct, price, priceLimit, buyCount } = info
  const { isPutaway, isSoldOut, estimatedTimeOfArrival, purchaseNumber, stepNumber, maxNumber } = info
  // `priceLimit` falls back to the price and then to 0, so a limit of 0 with a price of 30 gives
  // 30. `IsShowPrice` turns false only if the goods are out of business scope and the detail's own
  // `stock` is truthy; that is not `info.stock`, which goes into the goods.
  return {
    goods: {
      id, name, logo, specifications, unit, commodityType, isNewProduct, price, buyCount,
      isPutaway, isSoldOut, estimatedTimeOfArrival, purchaseNumber, stepNumber, maxNumber,
      stock: info.stock,
      priceLimit: priceLimit || price || 0,
    },
    ladder: [], toggleActivityList: [], activity: undefined, type: 0, label: undefined, discountVal: 0, schedule: undefined,
    IsShowPrice: !(info.isOutBusinessScope && stock),
  }
}

/** All of them are pictures, whatever their type says. */
export const picturesOf = ({ commodityPreview }: CommodityDetail) =>
  mediaOf({ commodityPreview: commodityPreview?.map(picture => ({ ...picture, type: MediaType.picture })) })

/**
 * A missing classification or package quantity passes as undefined instead of throwing.
 */
export const materialAttributes = (goods: CommodityInfomation) =>
  attributeRows({
    生产企业: goods.manufacturerName,
    品牌: goods.brandName,
    产地: goods.origin,
    商品分类: present(goods.operationalClassifyName?.parentName, goods.operationalClassifyName?.name).join('>'),
    件装数量: goods.packageQuantity?.toString(),
    批准文号: goods.approvalNumber,
    条形编码: goods.barCodes,
    最小包装单位: goods.unit,
  })
