import { DISPOSE_BY_CODE } from '@/core/requests/endpoints'
import type { Host } from '@/core/screen/host'
import { readMenu } from '@/core/session/businessMenu'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import { homeEndpoints } from './endpoints'

type Ask = Host['ask']

/** What the menus wait for. */
const reads = {
  salesman: (ask: Ask) => ask(homeEndpoints.SALESMAN_BASIC_INFO),
  menu: readMenu,
  banners: (ask: Ask) => ask(homeEndpoints.ADVERTISEMENTS, { TerminalType: 2, Position: 1 }),
  reviewAccounts: (ask: Ask) => ask(DISPOSE_BY_CODE, { code: 'AuditAccount' }),
  subscription: (ask: Ask) => ask(homeEndpoints.IS_FILING_SUBSCRIPTION, { isCustomerApp: false }),
}
type Reads = typeof reads

let early: { [Name in keyof Reads]?: ReturnType<Reads[Name]> } = {}
beforeSessionEnds(() => (early = {}))

/** If a session is stored, they needn't wait for the home screen's code. Each answer is used once, and a lost one not at all. */
export function readAhead(ask: Ask) {
  early = Object.fromEntries(Object.entries(reads).map(([name, read]) => [name, read(ask)]))
  for (const name of Object.keys(reads) as (keyof Reads)[]) void early[name]?.then(answer => !answer.success && answer.lost && delete early[name])
}

export function firstRead<Name extends keyof Reads>(name: Name, ask: Ask) {
  const answer = early[name]
  delete early[name]
  return answer ?? (reads[name](ask) as ReturnType<Reads[Name]>)
}
