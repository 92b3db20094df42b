/** For how many days a variety is granted: what is configured, or 180. */
export const daysOfRight = (configured: unknown) => Number(configured) || 180

/** The two rules that stand before the one about those days. */
export const groupRules = [
  '1、推广经理根据区域的距离情况，将同一区域内的多家门店客户拉群。',
  '2、群组内的客户，将不能采购其他客户专销清单中的商品，从而形成品种专销。',
]
