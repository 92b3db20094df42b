import { endpoints } from '@/core/endpoints'

export const launchEndpoints = endpoints({
  ADVERTISING_PAGE: '/api_basedata/HomePage/GetAdvertisingPage',
})
