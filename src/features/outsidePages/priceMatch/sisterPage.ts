import { outsideAddress } from '@/core/outside/outsideAddress'
import { DISPOSE_BY_CODE } from '@/core/requests/endpoints'
import { mapResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'

/** The address of the sister project's page, which runs the price match; undefined where the server knows none. */
export const askSisterPage = async (host: Host, query: object) =>
  mapResult(await host.ask(DISPOSE_BY_CODE, { code: 'LMRH5JumpAddress' }), address => outsideAddress(address, query))
