export const goodsEndpoints = {
  QUERY_ACTIVITY_VERSION: '/query/person/customer/customer-version',
  QUERY_SYSTEM_MATCH_ACTIVITY: '/query/activity/salesman-area-activity-infos',
  QUERY_COMMODITY_ACTIVITY: '/query/order/customer-shoppingcart/query-activity',
  QUERY_ACTIVITY_WITH_COMMODITYID_AND_ACTIVITYID: '/query/commodity/commodity-activity',
}
