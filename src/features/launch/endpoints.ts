/*
 * Describes the request for advertising pictures; the list and each address may be null.
 */
import { read } from '@/core/requests/endpoints'

export const launchEndpoints = {
  ADVERTISING_PAGE: read<{ codes: string; enumTerminalType: string }, { MediaURL: string | null }[] | null>('/api_basedata/HomePage/GetAdvertisingPage'),
}
