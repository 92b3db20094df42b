import { need, ok, type Routes } from '../service'
import { DAYS_OF_RIGHT } from '../stores/controlGroups'

/** Values that the platform's staff can change without a new app, by their code. */
const values: Record<string, string> = {
  /** Megabytes of messages that a phone keeps. */
  MsgMaxSize: '1',
  /** Above so many megabytes pictures are compressed, to this part of their size. */
  CompressRatioSize: '1',
  CompressRatio: '0.3',
  /** Phones of those who review the app for the app stores: they see no customer service. */
  AuditAccount: '13800000008',
  Acu_back: String(DAYS_OF_RIGHT),
  /** The sister project's page, which runs the price match. */
  LMRH5JumpAddress: '/outside/priceMatch',
  PriceTagMachineWeChatAppId: 'gh_price_tag',
}

/** The same for a division. The demo's divisions have all set them alike. */
const divisionValues: Record<string, string> = {
  /** Reprinted bills in one envelope. */
  ReplenishPrintOutboundPostageMaxCount: '20',
}

export const routes: Routes = {
  'GET /query/system/config/division-config-by-code': ({ query }) => ok(divisionValues[need(query, 'code', 'divisionId').code] ?? null),
  'GET /query/system/config/dispose-by-code': ({ query }) => ok(values[need(query, 'code').code] ?? null),
}
