export const customerEndpoints = {
  COMMERCIAL_COMPANY_LIST: '/query/person/commercial-binding/commercial-company-list',
  BINDING_STORE_LIST: '/query/person/commercial-binding/binding-store-list',
  BINDING_STORE_BIND: '/usecase/person/commercial-binding/bind-post-audit',
  MULT_REL_CUSTOMER_ID: '/query/person/customer/mult-rel-customerid',
  MULT_REL_ALL: '/query/person/customer/mult-rel-all',
  CHAIN_LIST: '/query/person/store/chain-list',
  CHAIN_CLIST_DETAILS: '/query/person/store/chain-list-details',
  CHAIN_BIND: '/usecase/person/customer/chain/bind',
  BIND_AUDIT_INFO: '/query/person/customer/chain/bind-audit-info',
  CHAIN_UNBIND: '/usecase/person/customer/chain/unbind',
  CUSTOMER_CAN_BIND: '/query/person/customer/can-bind',
  BIND_MULT_REL: '/usecase/person/customer/bind-mult-rel',
}
