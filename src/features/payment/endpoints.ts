import { endpoints } from '@/core/requests/endpoints'

export const paymentEndpoints = endpoints({
  PAY_ORDER_INFO_GET: '/query/pay/order/info',
  PAY_INSTALLMENT_LIST_GET: '/usecase/pay/order/order-ledger',
  PAY_QRCODE_GET: '/api/basics/qr-code',
  PAY_ALIPAY_QRCODE_URL_POST: '/usecase/pay/order/alipay-qrcode-new',
  PAY_WECHAT_QRCODE_URL_POST: '/usecase/pay/order/wechatpay-qrcode-new',
  PAY_INSTALLMENT_STATUS_GET: '/query/pay/pay-gradation-ledger-status',
  PAY_VERIFY_SUCCESS_GET: '/query/pay/check-success',
  PAY_ONLINE_CONFIG_POST: '/usecase/pay/order/get-payment-platform',
  PAY_WECHAT_SHARE_URL_POST: '/usecase/pay/order/info',
  PAY_WECHAT_PAY_POST: '/usecase/pay/order/wechatpay-new',
  PAY_ALIPAY_PAY_POST: '/usecase/pay/order/alipay-new',
  PAY_DIRECT_PAY_POST: '/api_pay/ExpenseApplications/CreatePayCashOnDelivery',
  PAY_SERVICE_PHONE_GET: '/query/person/customer/customer-contact',
  PAY_BANK_TRANSFER_POST: '/usecase/pay/order/bank-transfery',
  PAY_RESULT_BANNER_GET: '/query/content/advertisement/list',
})
