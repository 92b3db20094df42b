import { endpoints } from '@/core/requests/endpoints'

export const launchEndpoints = endpoints({
  ADVERTISING_PAGE: '/api_basedata/HomePage/GetAdvertisingPage',
})
