import type { Host } from '@/core/screen/host'
import { customerCart, expectQuantities } from '@/features/goods/buying/quantities'
import { zoneEndpoints } from './endpoints'

/** The detail of zone goods. It tells how much of them the cart holds, which is how that is learnt after a lost answer too. */
export async function askDetail(host: Host, id: string) {
  const note = expectQuantities(customerCart(''))
  const answer = await host.ask(zoneEndpoints.DETAIL, { id })
  const buyCount = answer.success ? answer.data?.ShoppingCartCount : undefined
  if (typeof buyCount === 'number') note([{ id, buyCount }])
  return answer
}
