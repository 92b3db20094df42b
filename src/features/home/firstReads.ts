import { read, type Endpoint } from '@/core/requests/endpoints'
import { askFromMain } from '@/core/requests/mainRequests'
import type { ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { BUSINESS_MENU } from '@/core/session/businessMenu'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import { settings } from '@/core/settings'
import type { SalesmanBasicInfo } from './records'

const SALESMAN_BASIC_INFO = read<void, SalesmanBasicInfo | null>('/query/person/salesman/salesman-basic-info')

/** What was asked before the home screen's code was there. Each answer serves once. */
const early = new Map<string, Promise<ApiResult>>()
beforeSessionEnds(() => early.clear())

const askEarly = (endpoint: Endpoint<never>, input?: object) => early.set(String(endpoint.path), askFromMain(endpoint, input))

function taken<Answer>({ path }: Endpoint<never, Answer>) {
  const answer = early.get(String(path))
  early.delete(String(path))
  return answer as Promise<ApiResult<Answer>> | undefined
}

/** Where a session is stored, its first reads needn't wait for code. */
export function readAhead() {
  askEarly(SALESMAN_BASIC_INFO)
  askEarly(BUSINESS_MENU, { version: settings.version })
}

export const askSalesman = (host: Host) => taken(SALESMAN_BASIC_INFO) ?? host.ask(SALESMAN_BASIC_INFO)
export const askMenu = (host: Host) => taken(BUSINESS_MENU) ?? host.ask(BUSINESS_MENU, { version: settings.version })
