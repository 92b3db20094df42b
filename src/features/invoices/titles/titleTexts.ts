/** What is said wherever a title is edited. */
export const titleTexts = {
  exempt: '您为非营利性机构可不填',
  fixedAddress: '根据相关规定，发票地址不能随意修改。如需修改，请联系客服人员。',
  electronic: '平台默认开具电子发票。开票后请到客户订单-[查看发票]中查询。',
}
