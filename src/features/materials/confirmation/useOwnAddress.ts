import { reactive, ref } from 'vue'
import { explain } from '@/core/requests/results'
import { useAction } from '@/core/screen/useAction'
import { useHost } from '@/core/screen/useHost'
import { readsCatchUp } from '@/core/screen/useUpToDate'
import { isEqual } from '@/core/values/isEqual'
import type { useConfirmation } from '@/features/cart/confirmation/useConfirmation'
import { wlAddr } from '@/features/delivery/addresses/picked'
import type { SalesmanAddress } from '@/features/delivery/addresses/records'
import { materialEndpoints } from '../endpoints'

type Draft = ReturnType<typeof useConfirmation<SalesmanAddress | undefined>>

/** Keeps an order at the address that he picked last, or else at his first, as the server's list has it now. */
export function useOwnAddress(draft: Draft, customerId?: string) {
  const host = useHost()
  /** Address, delivery and figures belong together, and the address is still written so. */
  const holds = ref(false)
  const hasAny = ref(false)
  /** The list that is being read may be older than a correction. */
  let isOutdated = false
  const load = useAction(async () => {
    do {
      holds.value = false
      // He may order to the address that he has just corrected.
      if (isOutdated) await readsCatchUp()
      isOutdated = false
      await setDefaultAddressList()
    } while (isOutdated && host.isOnTop())
  })

  // Whatever way he comes back by, he may have corrected an address; its answer may come later still.
  host.onUncover(readAgain)
  host.on('ownAddressesChanged', readAgain)

  return reactive({ holds, hasAny, load })

  function readAgain() {
    if (!host.isOnTop() || draft.keepsStore || draft.isFixed) return
    isOutdated = true
    void load.run()
  }

  async function setDefaultAddressList() {
    const answer = await host.ask(materialEndpoints.ADDRESSES, { customerId })
    if (!answer.success) return explain(answer)
    const list = answer.data ?? []
    hasAny.value = list.length > 0
    const wanted = list.find(({ id }) => id === wlAddr.currentPickAddr?.id) ?? list[0]
    const isSentTo = (address?: SalesmanAddress) => draft.isAddressed && isEqual(draft.receiver, address)
    if (!isSentTo(wanted)) await draft.sendTo.run(wanted)
    // Only its delivery couldn't be had.
    else if (wanted && !draft.delivery) await draft.sendTo.run(draft.receiver)

    holds.value = isSentTo(wanted) || list.some(isSentTo)
    // The former address stands, and so the pick is his no more.
    if (holds.value && !isSentTo(wanted)) wlAddr.currentPickAddr = draft.receiver
  }
}
