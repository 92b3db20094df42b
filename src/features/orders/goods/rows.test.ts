/*
 * Checks the rows drawn for ordinary goods, gifts and materials. `read` joins the visible parts of
 * a row into one string in a fixed order, so a case shows both what is there and what is left out.
 * Pictures aren't part of that string; the label on a material's picture has its own cases at the
 * end.
 */
import { expect, it } from 'vitest'
import type { MaterialGoodsLine } from './records'
import { giftRow, materialPicture, materialRow, orderRow, type Row } from './rows'

/**
 * Four different prices, so that the text betrays which one was used: 14 paid, 16 payable, 18
 * original, 20 retail.
 */
const line = (more: Partial<MaterialGoodsLine> = {}): MaterialGoodsLine => ({
  id: '1', commodityId: '1', commodityName: '药', specifications: '10片', unit: '盒', buyCount: 3,
  actualPrice: 14, payablePrice: 16, originalPrice: 18, retailPrice: 20, ...more,
})

/**
 * Empty parts are dropped, so an empty string and undefined read the same here.
 */
const read = ({ marks, name, facts, sealTxt, tags, isFlashSale, price, struck, end, retail, subtotal }: Row) =>
  [...marks, name, ...facts, sealTxt, ...tags.map(({ text }) => `[${text}]`), isFlashSale && '秒杀价', price, struck && `~${struck}`, end, retail, subtotal]
    .filter(Boolean)
    .join(' ')

const flash = { activityType: 5, activityTypeName: '秒杀' }
const gift = { id: '1', skuName: '赠', count: 3, specifications: '10片', unit: '盒', retailPrice: 9 }

// The rows are built while the table is, so an error thrown in one stops the whole file from being
// collected. The margin of 30% is (20 - 14) / 20. The long price is cut to 12.3456, not rounded,
// while its subtotal of 37.037 becomes 37.04. In a flash sale the salesman's row strikes out 16,
// the material's 18. A part of a package shows its count but no subtotal.
it.each<[string, Row, string]>([
  ['a customer’s', orderRow(line(), { buyerType: 1 }), '药 10片/盒 ￥14 x3 最低零售价20 | 毛利率30% 小计：¥42'],
  ['a salesman’s flash sale', orderRow(line(flash), { buyerType: 2 }), '药 10片/盒 [秒杀] 秒杀价 ￥14 ~￥16 x3 最低零售价20 小计：¥42'],
  ['a long price', orderRow(line({ actualPrice: 12.345678, retailPrice: 0 }), { buyerType: 1 }), '药 10片/盒 ￥12.3456 x3 最低零售价0.00 | 毛利率0% 小计：¥37.04'],
  [
    'tags',
    orderRow(line({
      activityType: 2, activityTypeName: '满减', activityMarketingType: 2, otcFlag: 3, commodityHealthCareType: 1, commodityHealthCareTypeName: '非医保',
    }), {}),
    '药 10片/盒 [未购进品满减] [甲类OTC] [乙类OTC] ￥14 x3 最低零售价20 小计：¥42',
  ],
  [
    'a free gift',
    orderRow(line({ activityType: 3, activityTypeName: '满赠', goodsType: 2, actualPrice: 0, isMedicalBaseDrug: true }), { isGift: true, buyerType: 1 }),
    '药 数量：3 10片/盒 [基药] ￥0.00 ~￥18 小计：¥0.00',
  ],
  ['one without a unit', orderRow(line({ unit: null }), { isGift: true }), '药 数量：3 10片 ￥14 小计：¥42'],
  ['one without either', orderRow(line({ specifications: null, unit: null }), { isGift: true }), '药 数量：3 ￥14 小计：¥42'],
  ['a gift at its payable price', orderRow(line(), { isGift: true, isSalesman: true }), '药 数量：3 10片/盒 ￥16 小计：¥48'],
  ['a part of a package', orderRow(line({ otcFlag: 1 }), { isGift: true, isSeal: true, sealTxt: '药1盒;' }), '套餐 药 药1盒; ￥14 ~￥18 x3'],
  ['a prescription’s gift', giftRow({ ...gift, amout: 0.01, medicalTypeName: '甲类', countryCode: '1' }), '赠 数量：3 10片/盒 [国家码] ￥0.01 ~￥9 小计：¥0.03'],
  ['one without a price, as if bought', giftRow({ ...gift, isNewProduct: true }, false), '新品 赠 10片/盒 ￥0.00 ~￥9 x3 小计：¥0.00'],
  ['a material', materialRow(line({ ...flash, isOverallPlanning: true })), '药 10片/盒 [统筹] [秒杀] 秒杀价 ￥14 ~￥18 x3 小计：¥42'],
  ['a material in exchange', materialRow(line({ activityType: 7, activityTypeName: '换购', goodsType: 1 }), true), '药 数量：3 10片/盒 ￥14 ~￥18 小计：¥42'],
])('%s', (_, row, text) => expect(read(row)).toBe(text))

// Type 0 needs `isGift` for its label, whereas type 2 gets 赠品 from the activity alone.
it.each<[Partial<MaterialGoodsLine>, string | undefined]>([
  [{ commodityType: 0, isGift: true, activityType: 7 }, '换购'],
  [{ commodityType: 0, activityType: 7 }, undefined],
  [{ commodityType: 2, activityType: 3 }, '赠品'],
  [{ commodityType: 0, activityType: 3 }, undefined],
])('labels the picture of the material %j', (more, label) => expect(materialPicture(line(more)).tagName).toBe(label))
