import { lang } from '@/core/texts'
import { openFiling } from '../buying/filing'
import type { Offer } from './offer'

export interface PurchaseAction {
  /** Without a text there is no button, and without a deed it is off. */
  text?: string
  does?: 'add' | 'file'
  /** The goods can't be had at all. The bar then always has the cart, with its plain count. */
  isClosed?: boolean
}

export function purchaseAction({ goods, IsShowPrice }: Pick<Offer, 'goods' | 'IsShowPrice'>, isJm: boolean): PurchaseAction {
  if (goods.isPutaway === false) return { text: '已下架', isClosed: true }
  if (!IsShowPrice) return { text: '无法购买', isClosed: true }
  if (goods.isSoldOut) return { text: '补货中' }
  if (goods.isOutBusinessScope) return {}
  const filing = openFiling(goods)
  if (filing) return { text: filing.bar, does: filing.mayApply ? 'file' : undefined }
  return { text: isJm ? '加入意向单' : lang.Goods.Operation_AddCart, does: goods.maxNumber === 0 ? undefined : 'add' }
}
