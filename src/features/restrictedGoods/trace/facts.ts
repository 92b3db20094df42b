/*
 * Turns the result for one box into labelled lines: the drug's facts, its way from maker to
 * buyers, and the sections of the older lookup. Both layouts draw on the same small builders, so a
 * change to one of those shows in both. Missing values are passed on in their lines, not dropped.
 */
import type { TracedSale, TraceResult } from './records'

type Lines = [name: string, value: string | null | undefined][]

/**
 * Without a number of months, or with the number 0, there is no text, so the unit never stands
 * alone; 24 gives '24个月'.
 */
const shelfLife = ({ validityDate }: TraceResult) => (validityDate ? `${validityDate}个月` : '')

const productionLines = (box: TraceResult): Lines =>
  [['生产日期', box.manufactureDateName], ['效期优于', box.manufactureValidityDateName], ['生产批号', box.batchNo]]

const saleLines = (sale: TracedSale): Lines =>
  [['下单时间', sale.orderTime], ['订单编号', sale.orderCode], ['买家名称', sale.customerName], ['买家类型', sale.customerType]]

/**
 * The approval's date is read from `approvalNumberDateString` here, but from `approvalNumberDate`
 * in `olderSections`.
 */
export const drugLines = (box: TraceResult): Lines => [
  ['规格', box.packingSpecs], ['剂型', box.preparationType], ['有效期', shelfLife(box)],
  ['批准文号', box.approvalNumber], ['批准文号有效期', box.approvalNumberDateString],
]

/** From the maker through the trading company to each store that has bought it. */
export const flowOf = (box: TraceResult): { name: string; text?: string | null; lines?: Lines }[] => [
  { name: '厂商', lines: [['生产厂家', box.manufacturer], ['上市许可持有人', box.holderName], ...productionLines(box)] },
  { name: '医贸', text: box.companyName },
  ...(box.orders ?? []).map(sale => ({ name: '终端', lines: [...saleLines(sale), ['业务员', sale.salesmanName]] satisfies Lines })),
]

/** The same as the older lookup orders it. */
export const olderSections = (box: TraceResult): Record<string, Lines[]> => ({
  流向信息: (box.orders ?? []).map(saleLines),
  药品信息: [[
    ['药品名称', box.productName], ['剂型', box.preparationType], ['包装规格', box.packingSpecs], ['药品有效期', shelfLife(box)],
    ['药品批准文号', box.approvalNumber], ['药品批准文号有效期', box.approvalNumberDate],
  ]],
  生产信息: [productionLines(box)],
  厂商信息: [[['上市许可持有人', box.holderName], ['生产厂商', box.manufacturer]]],
})
