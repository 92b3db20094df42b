import { computed, reactive, ref, type Ref } from 'vue'
import { useHost } from '@/core/screen/useHost'
import { claimEndpoints } from '../endpoints'
import type { Draft } from './draft'

/** Asks whether the draft's order was paid by bank transfer, and writes the answer into the draft. An earlier answer is enough. */
export function useBankTransfer(draft: Ref<Draft>) {
  const host = useHost()
  const underWay = ref(0)
  const isKnown = () => draft.value.checkMeans.upLoaderData.isBankTransfer !== undefined
  let asked: Promise<void> | undefined

  async function ask() {
    // By the time of the answer the wizard may hold another draft.
    const { checkOrder: { orderId }, checkMeans } = draft.value
    underWay.value++
    const answer = await host.ask(claimEndpoints.ORDER_ISBANKTRANSFER, { orderId })
    underWay.value--
    if (answer.success) checkMeans.upLoaderData.isBankTransfer = !!answer.data
  }

  return reactive({
    hasFailed: computed(() => !underWay.value && !isKnown()),
    ask: () => (asked = ask()),
    /** Ends once it is known, or the question has failed. */
    answered: async () => void (isKnown() || (await asked)),
  })
}
