import type { Host } from '../screen/host'
import { outsideAddress, viewerAddress } from './outsideAddress'
import type { Params } from '../pages/screens'
import { _openWEB } from '../phone/webPages'
import { toast } from '../feedback/toast'

/** Page codes that are not themselves the name of a screen. What follows a "/" says how the goods list is filtered. */
export const Enum_LinkTypeCode: Record<string, string> = {
  Goods: 'ProductDetails',
  GoodDetail: 'ProductDetails',
  GoodsList: 'ProductList',
  Category: 'ProductList/Category',
  OperatingClassify: 'ProductList/OperatingClassify',
  DtoProductList: 'ProductList/DtoProductList',
  BrandProductList: 'ProductList/BrandProductList',
  ConfirmOrderConfirmOrder: 'ConfirmOrder',
  Seckill: 'SecKillActivity',
  Manufactor: 'FactoryList',
  Manufactor_Detail: 'FactoryMoreList',
  Brand_Detail: 'BrandMoreList',
}

/** Screens that a link may name by a number instead. */
export const Enum_LinkType = { Home: 1, MyCustomer: 2, MyOrder: 6, OrderDetails: 18, RegisterCustomerInfo: 20, CustomerInfo: 21 }

/** The screen behind such a number, for `_jump`; empty where there is none. No screen uses it. */
export const _getTurnUrl = (linkType: number | string) =>
  Object.entries(Enum_LinkType).find(([, number]) => number === Number(linkType))?.[0] ?? ''

/** What a link's value means where it is not an id. */
const paramsOf: Record<string, (value: string) => Params> = {
  ProductDetails: value => ({ goodsId: value.toLowerCase() }),
  ProductList: value => ({ keyword: value }),
  'ProductList/Category': value => ({ category: value.toLowerCase() }),
  'ProductList/OperatingClassify': value => ({ category: value.toLowerCase(), keyword: '' }),
  'ProductList/DtoProductList': storedFilter,
  'ProductList/BrandProductList': storedFilter,
}

/** Follows a link that names a page by its code. */
export function _jump(host: Host, code: string, value = '') {
  const target = Enum_LinkTypeCode[code] ?? code
  const [screen] = target.split('/')
  if (!screen) return
  if (screen === 'AlwaysBuysList') return host.announce('homeChangeTab', { activeTab: 2 })
  host.follow(screen, paramsOf[target]?.(value) ?? (value ? { id: value } : {}))
}

function storedFilter(value: string): Params {
  const none = { category: null, keyword: '', isHasStock: false, isHasActivity: false, brandId: null }
  try {
    return (JSON.parse(value) as Params | null) ?? none
  } catch {
    return none
  }
}

/** Where a banner or another picture of the platform leads. */
export interface ContentLink {
  id: string
  /** 1 a screen of the app, 2 a page outside. */
  linkType: number
  innerLinkType?: number | null
  moreLinkItemId?: string | null
  secKillActivityId?: string | null
  /** For the inner link type 4: which of the special lists. */
  moreLinkItemSpecialType?: number | null
  outLinkValue?: string | null
  /** 1 where the outside page needs to know the user. */
  externalLinkType?: number | null
}

const own = ({ id }: ContentLink) => id
const linked = ({ moreLinkItemId, secKillActivityId }: ContentLink) => moreLinkItemId || secKillActivityId

/** Inner link types: the screen, and the record that it shows. */
const innerLinks: Record<number, [screen: string, source: (link: ContentLink) => unknown]> = {
  1: ['ProductList', own],
  2: ['ProductDetails', linked],
  3: ['PromotionProductList', linked],
  5: ['PromotionCollection', own],
  6: ['ActivetityInfo', own],
  7: ['SecKillActivity', linked],
}
const SPECIAL_LIST = 4
const specialLists: Record<number, string> = { 1: 'NewProductList', 2: 'BrandList', 3: 'FactoryList', 4: 'HotZone', 5: 'HotZone', 6: 'HotZone' }

/** Follows a link of the platform's pictures. `type` tells the opened screen where its user comes from. */
export function _jumpTo(host: Host, link: ContentLink, type: number) {
  if (link.linkType === 2) return openOutside(link)
  if (link.linkType !== 1) return
  if (link.innerLinkType === SPECIAL_LIST) {
    const hotType = link.moreLinkItemSpecialType ?? 0
    const list = specialLists[hotType]
    if (list) host.follow(list, list === 'HotZone' ? { hotType } : {})
    return
  }
  const [screen, source] = innerLinks[link.innerLinkType ?? 0] ?? []
  if (screen) host.follow(screen, { type, sourceId: source?.(link) })
}

function openOutside({ outLinkValue, externalLinkType }: ContentLink) {
  const address = externalLinkType === 1 ? viewerAddress(outLinkValue) : outsideAddress(outLinkValue)
  if (address) _openWEB('详情', address)
  else toast('链接无法打开')
}
