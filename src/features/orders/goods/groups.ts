/*
 * Sorts the goods of an order or refund into sections and lays each out as a run of blocks.
 * `groupGoods` splits what the server sends, `goodsBlocks` gives the groups their headings and
 * terms, and `section` puts the heading on the first block. Rows are made only when a block's
 * `rows` is called. Orders of materials skip the grouping and go through `materialBlocks`.
 */
import { div } from '@/core/values/money'
import { BuyerType } from '../records'
import { GoodsType, WHOLE_ORDER, type LineLabels, type OrderGoods, type OrderGoodsLine } from './records'
import { materialRow, orderRow, type Row, type RowTerms } from './rows'

export type OrderGoodsGroups = ReturnType<typeof groupGoods>

/** The goods whose labels are asked for, each once. Packages show none. */
export const labelledIds = ({ goodsList, exchangeList, giftList }: OrderGoods) => [
  ...new Set([goodsList, exchangeList, giftList].flatMap(lines => lines ?? []).map(line => line.commodityId)),
]

export function groupGoods(goods: OrderGoods) {
  // Copies each line, so the server's record stays unmarked. The mark matters later: `orderRow`
  // strikes out a former price for any line with a `goodsType`.
  const marked = (lines: OrderGoodsLine[] | null | undefined, goodsType: number) => (lines ?? []).map((line): OrderGoodsLine => ({ ...line, goodsType }))
  const exchanges = marked(goods.exchangeList, GoodsType.exchange)
  const gifts = marked(goods.giftList, GoodsType.gift)
  const isOfOrder = (line: OrderGoodsLine) => line.activityMethod === WHOLE_ORDER
  return {
    goodsList: goods.goodsList ?? [],
    setMealList: goods.setMealList ?? [],
    exchangeList: exchanges.filter(line => !isOfOrder(line)),
    giftList: gifts.filter(line => !isOfOrder(line)),
    orderExchangeCommodities: exchanges.filter(isOfOrder),
    orderFreebieCommodities: gifts.filter(isOfOrder),
  }
}

/** What one package holds. */
export const getSealTxt = (lines: OrderGoodsLine[]) =>
  lines.map(({ commodityName, buyCount, setMealCount, unit }) => `${commodityName ?? ''}${div(buyCount, setMealCount || 1)}${unit ?? ''};`).join('')

/** A list of goods is a run of these: a line, or the lines of one package. The first of a section bears its heading. */
export interface Block {
  heading?: { text: string; count?: number }
  /** Worked out when it comes near: an order holds up to 450 lines. */
  rows: () => Row[]
}

/** An empty section has its heading alone. */
export function section(heading: Block['heading'], blocks: Block['rows'][]): Block[] {
  // Without blocks the heading still needs a block to stand on, hence the default that yields no
  // rows. Two blocks a and b become a heading with a, then b alone.
  const [first = () => [], ...rest] = blocks
  return [{ heading, rows: first }, ...rest.map(rows => ({ rows }))]
}

/**
 * The sequence here is the sequence on the page. The second word of a pair is the tag on the
 * picture, and may differ between an order and a refund.
 */
const sections: [group: keyof OrderGoodsGroups, inOrder: [heading: string, tagName?: string], inRefund: [heading: string, tagName?: string]][] = [
  ['goodsList', ['商品'], ['已购商品']],
  ['setMealList', ['套餐'], ['套餐商品']],
  ['exchangeList', ['换购品', '换购'], ['换购商品', '换购']],
  ['giftList', ['赠品', '赠品'], ['赠送商品', '赠品']],
  ['orderExchangeCommodities', ['订单换购品', '订单换购'], ['订单换购品', '订单换购品']],
  ['orderFreebieCommodities', ['订单赠品', '订单赠品'], ['订单赠品', '订单赠品']],
]

export function goodsBlocks(groups: OrderGoodsGroups, of: 'order' | 'refund', buyerType: number, labels: LineLabels[] = []): Block[] {
  // Label fields replace those of the line. A line without labels is copied unchanged, since
  // spreading undefined adds nothing.
  const labelled = (line: OrderGoodsLine) => ({ ...line, ...labels.find(({ commodityId }) => commodityId === line.commodityId) })
  return sections.flatMap(([group, inOrder, inRefund]) => {
    const lines = groups[group]
    const isBought = group === 'goodsList'
    // Empty sections disappear, except the bought goods of a refund, whose heading stays with a
    // count of 0.
    if (!lines.length && !(isBought && of === 'refund')) return []
    const [text, tagName] = of === 'order' ? inOrder : inRefund
    // Only for such gifts in a salesman's order does the row tell the payable price instead of the
    // paid one.
    const isSalesman = of === 'order' && group === 'orderFreebieCommodities' && buyerType === BuyerType.salesman
    const terms = { buyerType, tagName, isSalesman, isGift: !isBought }
    // Packages go without labels, in step with `labelledIds`, which doesn't ask for theirs.
    const blocks = group === 'setMealList' ? packages(lines, terms) : lines.map(line => () => [orderRow(labelled(line), terms)])
    return section({ text, count: of === 'order' || isBought ? lines.length : undefined }, blocks)
  })
}

const packages = (lines: OrderGoodsLine[], terms: RowTerms) =>
  [...new Set(lines.map(line => line.setMealId))].map(id => {
    // The parts are picked out at once, the rows later. Each row of a package bears the text of
    // the whole package, where 4 pieces over a `setMealCount` of 2 read as 2; a count of 0 or none
    // divides by 1.
    const parts = lines.filter(line => line.setMealId === id)
    return () => parts.map(line => orderRow(line, { ...terms, isSeal: true, sealTxt: getSealTxt(parts) }))
  })

/**
 * Two lines of the same goods count once, and null gives 0.
 */
export const varietiesOf = (lines: readonly OrderGoodsLine[] | null) => new Set(lines?.map(line => line.commodityId)).size

/** An order of materials knows no packages, and counts its sections by their varieties. */
export function materialBlocks({ goodsList, exchangeList, giftList, materialList }: OrderGoods): Block[] {
  // The given `goodsType` overwrites that of the line even when undefined, so bought goods and 物料
  // are never drawn as gifts. An empty list leaves no heading.
  const part = (text: string, lines?: OrderGoodsLine[] | null, goodsType?: number) =>
    lines?.length ? section({ text, count: varietiesOf(lines) }, lines.map(line => () => [materialRow({ ...line, goodsType }, !!goodsType)])) : []
  return [part('商品', goodsList), part('换购品', exchangeList, GoodsType.exchange), part('赠品', giftList, GoodsType.gift), part('物料', materialList)].flat()
}
