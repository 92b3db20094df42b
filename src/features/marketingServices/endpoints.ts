/**
 * Maps names to bare paths for three queries and two commits; the strings carry neither method nor
 * types, so a caller has to supply both.
 */
export const marketingServiceEndpoints = {
  QUERY_CUSTOMER_LIST: '/query/commodity/purchased/saleseman-customers-infos',
  COMMIT_CASE_PRESCRIPTION: '/usecase/expandbusiness/marketing-services/add-case-prescription-collection',
  QUERY_UPLOAD_RECORD_LIST: '/query/expandbusiness/marketing-services/record-list',
  QUERY_UPLOAD_RECORD_DETAIL: '/query/expandbusiness/marketing-services/details',
  COMMIT_EXPERT_SIT_IN: '/usecase/expandbusiness/marketing-services/add-expert-consultation-activities',
}
