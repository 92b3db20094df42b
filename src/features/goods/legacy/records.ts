import { _showProductTitle } from '@/core/values/shorten'
import type { ListedGoods, MarketControlInfo } from '../records'
import type { Promotion } from './promotions'

export interface PurchaseAgreement {
  StepLengthNumber?: number
  MaxNumber?: number
  PurchaseNumber?: number
}

/** Goods as the older gateway tells of them. `img`, `name` and `cartNum` are added by their lists. */
export interface LegacyGoods extends Pick<ListedGoods, 'SourceGoodsSkuId' | 'RuleText' | 'isAccord'> {
  Id: string
  img?: string
  Logo?: string
  name?: string
  SkuName?: string
  OperationName?: string
  Specifications?: string
  Unit?: string
  CommodityListProperties?: { Id?: string; AttributeName?: string; Abbreviation?: string; Value: string | number }[] | null
  NewProductTime?: string
  GoodsTags?: { Img: string }[]
  ActivityTags?: { TagImage: string }[]
  OutLabelDtos?: { Name: string }[] | null
  Tags?: string[] | null

  PriceActivity?: number
  PriceLimit?: number
  RetailPrice?: number
  IsShowOriginalPrice?: boolean
  /** How much the price has fallen since the goods were collected. */
  differencePrice?: number

  Stock?: number
  IsSoldOut?: boolean
  EstimatedTime?: string
  IsOutBusinessScope?: boolean
  BusinessScope?: string
  IsAddShoppingCart?: boolean
  /** In a zone: its conditions are met. Unlike `isAccord`, a missing one says that they aren't. */
  IsAccord?: boolean | null
  LimitPerOrder?: number
  OutPurchaseAgreementDto?: PurchaseAgreement | null
  ShoppingCartCount?: number
  cartNum?: number
  MarketControlInfo?: MarketControlInfo | null
  hasActivatingGoods?: boolean

  IsCoupon?: boolean
  IsFullReduction?: boolean
  IsFullGift?: boolean
  IsBuyAndGet?: boolean
  IsReturnableCoupon?: boolean
  SalesPromotions?: Promotion[]
  CommodityCouponPackages?: { Name: string }[]
  ActivityPresentList?: { Type: number; ConditionType?: number }[]

  /** The subscription to the notice of their arrival; false for none. */
  subId?: string | false
  ArrivalNotice?: boolean
  ArrivalNotices?: boolean
  checkBoxShow?: boolean
}

/** A line of an older order or cart. */
export interface LegacyLine {
  Logo?: string
  SkuName: string
  Specifications?: string
  Validity?: string
  IsNewProduct?: boolean
  ActivityCode?: number
  ActivityRule?: string
  /** 1 exchange goods, 2 a gift. */
  goodsType?: number
  MedicalType?: number
  CountryCode?: string
  PriceLimit?: number
  Price?: number
  RetailPrice?: number
  Count: number
}

export const _showProductPicture = (picture?: string, fallback?: string) => picture || fallback || ''

/** The same goods as stepper and sheet read them. */
export const asCurrent = (goods: LegacyGoods, agreement = goods.OutPurchaseAgreementDto): ListedGoods => ({
  id: goods.Id,
  name: goods.name || goods.OperationName || goods.SkuName,
  logo: _showProductPicture(goods.img, goods.Logo),
  specifications: goods.Specifications,
  unit: goods.Unit,
  price: goods.PriceLimit,
  stock: goods.Stock,
  maxNumber: goods.LimitPerOrder || null,
  stepNumber: agreement?.StepLengthNumber,
  purchaseNumber: agreement?.PurchaseNumber,
  buyCount: goods.ShoppingCartCount,
  MarketControlInfo: goods.MarketControlInfo,
  isAccord: goods.isAccord,
  RuleText: goods.RuleText,
})

export const canBeAdded = ({ Id, Stock = 0, IsSoldOut, IsOutBusinessScope }: LegacyGoods) => !!Id && Stock > 0 && !IsSoldOut && !IsOutBusinessScope

/** The goods of a list's item, as the sheet takes them. */
export function _itemToGoods(item: LegacyGoods | { Goods: LegacyGoods; ItemImage?: string }): LegacyGoods {
  const [goods, picture] = 'Goods' in item ? [item.Goods, item.ItemImage] : [item]
  return { ...goods, cartNum: 0, img: _showProductPicture(picture, goods.Logo), name: _showProductTitle(goods.SkuName, goods.OperationName) }
}

/** The first of each value of the key, or how many these are. No screen uses it. */
export function removeDuplicateObj<T extends object>(list: readonly T[], asList: boolean, key = 'commodityId' as keyof T) {
  const keys = list.map(one => String(one[key]))
  const kept = list.filter((_, place) => keys.indexOf(keys[place]!) === place)
  return asList ? kept : kept.length
}
