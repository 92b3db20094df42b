/** Where bank transfers go. */
export const companyBankAccountInfo = {
  receiver: '贝索林医药供应链管理（成都）有限公司',
  bank: '中国建设银行',
  bankName: '中国建设银行股份有限公司成都高新技术产业开发区支行',
  cardNo: '5105 0140 6137 0000 1286',
}
