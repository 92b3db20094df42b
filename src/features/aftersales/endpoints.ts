/*
 * Maps names to addresses for claims and recalls in one untyped table: neither what is sent nor
 * what comes back is described here. The six recall addresses also stand, with types, in
 * `recallEndpoints`, so a change to one of them has to be made in both places.
 */
import { endpoints } from '@/core/requests/endpoints'

/**
 * The names follow no single pattern, so go by the address. The three under `/usecase` change
 * something: cancelling a claim, applying for one, and submitting a recall. The others, under
 * `/query`, read.
 */
export const aftersalesEndpoints = endpoints({
  DAMAGE_COMPENSATION_DETAIL: '/query/aftersale/damagecompensation/damage-compensation-detail',
  DAMAGECOMPENSATION_CANCEL_APPLY: '/usecase/aftersale/damagecompensation/cancel-apply',
  SALESMAN_APPLY_RECORD_COUNT: '/query/aftersale/damagecompensation/salesman-apply-record-count',
  SALESMAN_APPLY_RECORD_LIST: '/query/aftersale/damagecompensation/salesman-apply-record',
  AFTERSALE_DAMAGECOMPENSATIONSEARCH_ORDER_COMMODITS: '/query/aftersale/damagecompensation/search-order-commodits',
  USECASE_DAMAGE_COMPENSATION_APPLY: '/usecase/aftersale/damagecompensation/damage-compensation-apply',
  ORDER_ISSETTLEMENT_OF_CLAIMS: '/query/aftersale/damagecompensation/order-issettlement-of-claims',
  ORDER_ISBANKTRANSFER: '/query/aftersale/damagecompensation/order-isbanktransfer',
  DAMAGE_COMPENSATION_ORDER_LIST: '/query/order/orderapp/damage-compensation-order-list',
  PERSON_GET_MY_CUSTOMER_PINYIN: '/query/person/customer/get-my-customer-pinyin',
  RECALL_ORDER_SUBMIT: '/usecase/aftersale/recallorder',
  RECALL_ANNOUNCEMENT_CONTENT_GET: '/query/aftersale/recallannouncement/view-announcement-context',
  RECALL_ORDER_DETAIL: '/query/aftersale/recallorder/details',
  RECALL_REFUND_INFO_GET: '/query/aftersale/recallorder/app-refund-info',
  RECALL_ORDER_STATUS_COUNT_GET: '/query/aftersale/recallorder/status-statics',
  RECALL_ORDER_LIST_GET: '/query/aftersale/recallorder/list',
})
